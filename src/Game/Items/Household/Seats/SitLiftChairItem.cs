namespace Brambletown.Game;

/// <summary>
/// A chair that lifts whoever sits on it. Its parameters are the low y, the high y and the speed; with two more, a distance and
/// radians a second, it floats up and down once it is up.
/// </summary>
[ScriptType(ItemScriptTypeConst.SIT_LIFT_CHAIR)]
public class SitLiftChairItem : LiftingSeatItem
{
    float floatTimer, floatVal, floatSpeed;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var values = Params;
        if (values.Count is 3 or 5) (downY, upY, liftSpeed) = (values.Number(0), values.Number(1), values.Number(2));
        else LogBadData("scriptParams should be three or five numbers");
        if (values.Count == 5) (floatVal, floatSpeed) = (values.Number(3), values.Number(4));
        curY = targetY = downY;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (curY == targetY) Hover();
        else if (floatTimer == 0) StepLift();
        // It sets off from where the floating has left it.
        else (floatTimer, curY) = (0, model?.LocalPosition.Y ?? curY);
    }

    public override void SetY(float val)
    {
        curY = val;
        SetModelHeight(val + MathF.Sin(floatTimer) * floatVal);
    }

    protected override float? HeightFor(BaseItem sitter) => upY;

    void Hover()
    {
        if (floatSpeed == 0 || curY != upY) return;
        floatTimer = (floatTimer + floatSpeed * Clock.FrameTime) % MathF.Tau;
        SetY(curY);
    }
}
