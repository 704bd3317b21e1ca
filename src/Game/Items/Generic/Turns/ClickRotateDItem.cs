namespace Brambletown.Game;

/// <summary>
/// A tap tips the seat back, with whoever sits on it, and the next one sets it upright. The seat is drawn in "SitPoint".
/// "scriptParams" has the two angles in the world, and may add a factor for the angle at which a tipped seat is built.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_ROTATE_D), Needs("Model/SitPoint")]
public class ClickRotateDItem : TapSwitchItem
{
    const float Speed = 2;

    Node seat = null!;
    float openAngle = -7, closeAngle;

    public bool isRotating { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        seat = Child("SitPoint");
        var values = Params;
        if (values.Count is 2 or 3) (openAngle, closeAngle) = (values.Number(0), values.Number(1));
        var factor = values.Count == 3 ? values.Int(2, or: 1) : 1;
        seat.Rotation = IsOn ? openAngle * factor : closeAngle;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isRotating) return;
        var goal = IsOn ? openAngle : closeAngle;
        seat.Rotation = Angles.Blend(seat.Rotation, goal, Speed * Clock.FrameTime);
        isRotating = !Angles.AreSame(seat.Rotation, goal);
    }

    protected override void Switch(bool on) => (IsOn, isRotating) = (on, true);
}
