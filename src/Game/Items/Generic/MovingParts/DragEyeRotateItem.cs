namespace Brambletown.Game;

/// <summary>It rolls its eyes while it is dragged, and they stay as they are when it is put down.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_EYE_ROTATE)]
[Needs("Model/LeftEye", "Model/RightEye")]
public class DragEyeRotateItem : BaseItem
{
    const float DegreesPerSecond = 180;

    Node leftEye = null!, rightEye = null!;
    float angle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (leftEye, rightEye) = (Child("LeftEye"), Child("RightEye"));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        angle += DegreesPerSecond * Clock.FrameTime;
        leftEye.LocalRotation = rightEye.LocalRotation = angle;
    }
}
