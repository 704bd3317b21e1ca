namespace Brambletown.Game;

/// <summary>
/// A container that is felt only at its two doors. The model's first box is the left one's and takes the shapes "OpenLeft" and
/// "CloseLeft", its second box takes "OpenRight" and "CloseRight".
/// </summary>
[Needs("Model/OpenLeft", "Model/OpenRight", "Model/CloseLeft", "Model/CloseRight")]
public abstract class TwoDoorItem : ContainerItem
{
    Node openLeft = null!, openRight = null!, closeLeft = null!, closeRight = null!;

    /// <summary>What is logged for a model with fewer than two boxes.</summary>
    protected virtual string NoDoorsText => "双开门柜配置错误！";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (openLeft, openRight) = (Child("OpenLeft"), Child("OpenRight"));
        (closeLeft, closeRight) = (Child("CloseLeft"), Child("CloseRight"));
        if (modelColls.Length < 2) LogBadData("the model should have a rect as a guide for each door", NoDoorsText);
        if (IsShut) SetCloseColl();
        else SetOpenColl();
    }

    public override void SetOpenColl() => ShapeDoors(openLeft, openRight);

    public override void SetCloseColl() => ShapeDoors(closeLeft, closeRight);

    void ShapeDoors(Node left, Node right)
    {
        if (modelColls is not [var leftDoorBox, var rightDoorBox, ..]) return;
        Reshape(leftDoorBox, left);
        Reshape(rightDoorBox, right);
    }
}
