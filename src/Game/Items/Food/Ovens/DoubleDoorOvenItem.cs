namespace Brambletown.Game;

/// <summary>
/// An oven with a left and a right door, which are the model's first two boxes. They take the shapes "OpenLeft" and "OpenRight",
/// or "CloseLeft" and "CloseRight", wherever those nodes are: draw them as groups at 0,0.
/// </summary>
public class DoubleDoorOvenItem : OvenItem
{
    BoxCollider? leftDoorBox, rightDoorBox;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (modelColls is [var left, var right, ..]) (leftDoorBox, rightDoorBox) = (left, right);
        else LogBadData("the model should have two rects as guides", text: "双开门烤箱配置错误！");
    }

    public override void SetOpenColl() => ShapeDoors("OpenLeft", "OpenRight");

    public override void SetCloseColl() => ShapeDoors("CloseLeft", "CloseRight");

    void ShapeDoors(string left, string right)
    {
        Shape(leftDoorBox, left);
        Shape(rightDoorBox, right);
    }

    void Shape(BoxCollider? door, string template)
    {
        if (door != null && BoxOn(model?.Find(template)) is { } shape) (door.Offset, door.Size) = (shape.Offset, shape.Size);
    }
}
