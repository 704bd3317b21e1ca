namespace Brambletown.Game;

/// <summary>A telescope. Each tap tilts its tube a step further: from the sky to the horizon, down to the street, and back again.</summary>
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1), Needs("Model/Pole")]
public class TelescopeItem : BaseItem
{
    const float TiltTime = 0.25f;

    static readonly int[] angles = [15, 0, -15];

    Node pole = null!;
    Tween? tilt;

    public int state { get => archiveData.state; private set => archiveData.state = value; }

    /// <summary>It is on its way back to the sky.</summary>
    public bool turnDown { get => archiveData.intParam1 == 1; private set => archiveData.intParam1 = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = Child("Pole");
        SetState(data.state);
    }

    public void SetState(int val)
    {
        state = CheckedIndex(val, angles.Length);
        pole.SetLocalRotationZ(angles[state]);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (tilt?.IsRunning == true) return;
        if (state == (turnDown ? 0 : angles.Length - 1)) turnDown = !turnDown;
        state += turnDown ? -1 : 1;
        tilt = Tween.LocalRotation(pole, angles[state], TiltTime, ease: Ease.Linear);
    }
}
