namespace Brambletown.Game;

/// <summary>
/// A spoon for pots and bowls of the type "FOOD_SPOON_AREA", which never run out. Their <c>scriptParams</c> ("1,3") number the
/// pieces of "State" that it may bring up. It is empty after loading.
/// </summary>
[ScriptType(ItemScriptTypeConst.FOOD_SPOON)]
public class FoodSpoonItem : SpoonItem
{
    /// <summary>The pots that it touches, in the order in which it met them.</summary>
    readonly List<BaseItem> targetItems = [];

    protected override BaseItem? Food => targetItems.Find(static pot => pot.IsAlive());

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetShowFood(0);
    }

    public override void SetShowFood(int val)
    {
        state = Math.Clamp(val, 0, stateTrans.ChildCount);
        stateTrans.Active = HasFood;
        for (var i = 0; i < stateTrans.ChildCount; i++) stateTrans.Children[i].Active = i + 1 == state;
    }

    protected override void OnLift()
    {
        var pieces = new List<int>();
        foreach (var entry in Food!.itemData.scriptParams.Split(','))
            if (int.TryParse(entry, out var piece)) pieces.Add(piece);
        if (pieces.Count > 0) SetShowFood(Chance.Pick(pieces));
    }

    protected override void ForgetContacts() => targetItems.Clear();

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        var pot = collData.item;
        if (HasFood || pot.itemData is not { type: ItemTypeConst.FOOD_SPOON_AREA, scriptParams: not "" }) return;
        if (!targetItems.Contains(pot)) targetItems.Add(pot);
        stayTimer = 0;
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        targetItems.Remove(collData.item);
    }
}
