namespace Brambletown.Game;

/// <summary>
/// A baker's oven: what lies in it browns, behind the shut door too, and after three seconds what its <c>scriptParams</c> list
/// turns into one of its <c>changeIds</c>. The picture of "Model" is its shut look.
/// </summary>
[ScriptType(ItemScriptTypeConst.BURN_BOX), Needs("Model/Open")]
public class BurnBoxItem : DoorCookerItem
{
    string[] needChangeFoods = [];
    WaitingChanges waitChangeItems = null!;
    SpriteRenderer modelSprite = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waitChangeItems = new(_ => Chance.Pick(itemData.changeIds!));
        if (itemData.changeIds is { Length: > 0 }) needChangeFoods = Params.Texts();
        else if (Params.Whole is not ("" or "1")) LogBadData("it lists foods, but has no changeIds");
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        waitChangeItems.Remove(item);
    }

    protected override void FindParts() => modelSprite = Child<SpriteRenderer>("");

    protected override void ShowDoor()
    {
        modelSprite.Enabled = !IsOpen;
        smoke.SetVisible(IsOpen);
    }

    protected override void BeginCooking(BaseItem item)
    {
        StartCooking(item);
        if (item.CanBurn() && needChangeFoods.Contains(item.itemData.id)) waitChangeItems.Add(item);
    }

    protected override void LateUpdateChildItems()
    {
        if (!IsHot) return;
        BurnChildren(Clock.FrameTime);
        waitChangeItems.Step();
    }

    protected override void ShowHeat()
    {
        base.ShowHeat();
        Sizzle(IsHot);
    }
}
