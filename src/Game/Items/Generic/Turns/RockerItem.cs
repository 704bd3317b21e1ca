namespace Brambletown.Game;

/// <summary>
/// A lever that leans to the side where the finger is, and springs back. "scriptParams" may have the angles to the left and to the
/// right, and degrees a second. Its row wants "lockCamera", or the view pans along.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROCKER), Needs("Model/Rocker")]
public class RockerItem : BaseItem
{
    Node rocker = null!;
    float leftAngle = 10, rightAngle = -10, moveSpeed = 100;
    float rockerAngle, targetRockerAngle;
    bool isTouchRocker;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rocker = Child("Rocker");
        if (Params.Ints() is [var left, var right, var speed]) (leftAngle, rightAngle, moveSpeed) = (left, right, speed);
    }

    public void SetRockerAngle(float val) => rocker.SetLocalRotationZ(rockerAngle = val);

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        isTouchRocker = true;
        Sound(AudioConst.BTN_1);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (isTouchRocker) targetRockerAngle = touchEventData.curPos.X <= rocker.Position.X ? leftAngle : rightAngle;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        (isTouchRocker, targetRockerAngle) = (false, 0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (rockerAngle != targetRockerAngle) SetRockerAngle(MathUtil.Toward(rockerAngle, targetRockerAngle, moveSpeed * Clock.FrameTime));
    }
}
