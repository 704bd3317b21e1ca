namespace Brambletown.Game;

/// <summary>
/// A pan or a hot stone: it sizzles and smokes under whatever is laid on it, and food browns. With the key "b" it only smokes,
/// and with "of" only food makes it hot. <c>scriptParams</c> "1" has the smoke rise before the food.
/// </summary>
[ScriptType(ItemScriptTypeConst.BURN)]
public class BurnItem : CookerItem
{
    bool canBurn, onlyFood;

    protected override bool IsSmokeInFront => itemData.scriptParams == "1";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (canBurn, onlyFood) = (!Params.Key("b").Exists, Params.Key("of").Exists);
    }

    // A holder on it begins to count when it is filled, and ends to when it is emptied.
    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        CheckState();
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        if (IsHot) CheckState();
    }

    protected override bool Counts(BaseItem item) => base.Counts(item) && (!onlyFood || item.CanEat());

    protected override void BeginCooking(BaseItem item) => StartCooking(item);

    protected override void LateUpdateChildItems()
    {
        if (IsHot && canBurn) BurnChildren(Clock.FrameTime);
    }

    protected override void ShowHeat()
    {
        base.ShowHeat();
        if (canBurn) Sizzle(IsHot);
    }
}
