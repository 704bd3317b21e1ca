namespace Brambletown.Game;

/// <summary>
/// A cabin whose two doors slide apart. The scriptParams are "v" or "h", then closed and open for the left door, counted
/// leftward, and for the right one. The model, "Open" and "Close" each have a box for either door.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_D), Needs("Model/Front/LeftDoor", "Model/Front/RightDoor")]
public class ContainerDItem : MovingDoorItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        AddDoor("LeftDoor", SlidingWay, at: 1, sign: -1);
        AddDoor("RightDoor", SlidingWay, at: 3);
        if (modelColls.Length != 2 || BoxesOn(open).Length != 2 || BoxesOn(close).Length != 2)
            LogBadData("the model, \"Open\" and \"Close\" should each have two rects as guides");
    }

    protected override void TakeShape(Node? template)
    {
        foreach (var (own, box) in modelColls.Zip(BoxesOn(template))) (own.Size, own.Offset) = (box.Size, box.Offset);
    }

    static BoxCollider[] BoxesOn(Node? template) => template == null ? [] : [.. template.GetComponents<BoxCollider>()];
}
