namespace Brambletown.Game;

/// <summary>
/// A platform without a bottom: what sinks below "MaxPoint" falls on to the "DropPoint" of the item that <c>scriptParams</c>
/// names. Without that item it stays here.
/// </summary>
[ScriptType(ItemScriptTypeConst.MOVE_TO_OTHER_PLATFORM)]
[Needs("Model/MaxPoint")]
public class MoveToOtherPlatform : BaseItem
{
    Node maxPoint = null!;

    BaseItem? toPlatform => Partner<BaseItem>(itemData.scriptParams);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        maxPoint = Child("MaxPoint");
    }

    public override void LateTick()
    {
        base.LateTick();
        foreach (var child in childItems.LastFirst)
            if (child.GetPosition().Y < maxPoint.Position.Y && toPlatform is { } other) HandOver(child, other);
    }

    void HandOver(BaseItem child, BaseItem other)
    {
        if (other == this || other == child || child.ContainsChild(other)) return;
        if (other.model?.Find("DropPoint") is not { } dropPoint)
        {
            LogBadData("the receiving platform has no \"DropPoint\"");
            return;
        }
        child.ReleaseFromParent();
        child.DropDown(dropPoint.Position.XY, isChosen: false);
        depthSystem.SortBaseNode();
    }
}
