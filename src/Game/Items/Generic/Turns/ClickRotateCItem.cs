namespace Brambletown.Game;

/// <summary>
/// A finger that comes down tips a part to the left or the right, by chance, and it rights itself. "scriptParams" has the least and
/// the greatest angle to the left, the same to the right, and degrees a second.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_ROTATE_C), Needs("Model/RotateObj")]
public class ClickRotateCItem : BaseItem
{
    const float NearEnough = 0.1f;

    Node rotateObj = null!;
    float minLeftAngle, maxLeftAngle, minRightAngle, maxRightAngle, speed;
    float curRotateVal, rotateVal;
    bool isBack;

    public bool isPlayAnim { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotateObj = Child("RotateObj");
        if (Params.Numbers() is [var minLeft, var maxLeft, var minRight, var maxRight, var pace])
            (minLeftAngle, maxLeftAngle, minRightAngle, maxRightAngle, speed) = (minLeft, maxLeft, minRight, maxRight, pace);
        else LogBadData("scriptParams should be four angles and a speed", text: " 配置错误！");
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (isPlayAnim) return;
        (isPlayAnim, isBack) = (true, false);
        rotateVal = Chance.Range(0, 2) == 0 ? Chance.Range(minLeftAngle, maxLeftAngle) : Chance.Range(minRightAngle, maxRightAngle);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        var goal = isBack ? 0 : rotateVal;
        var way = Angles.Between(curRotateVal, goal);
        if (MathF.Abs(way) < NearEnough) (curRotateVal, isPlayAnim, isBack) = (goal, !isBack, true);
        else curRotateVal += MathUtil.Toward(0, way, speed * Clock.FrameTime);
        rotateObj.SetLocalRotationZ(curRotateVal);
    }
}
