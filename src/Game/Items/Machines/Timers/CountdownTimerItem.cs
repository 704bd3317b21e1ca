namespace Brambletown.Game;

/// <summary>A dial that each tap turns to the next of the angles in <c>scriptParams</c>, the shorter way.</summary>
[Saves(AttributeName.STATE)]
public class CountdownTimerItem : BaseItem
{
    const float TurnTime = 0.25f;

    int[] angles = [];
    Tween? turn;

    public int state { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        angles = Params.Ints();
        if (angles.Length == 0) LogBadData("scriptParams should be the angles to turn to", text: " 未配置旋转参数");
        else SetState(state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (turn is { IsRunning: true } || angles.Length < 2) return;
        state = (state + 1) % angles.Length;
        turn = Tween.LocalRotation(Child(""), angles[state], TurnTime, ease: Ease.Linear);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Turns to one of the angles at once.</summary>
    public void SetState(int val)
    {
        state = CheckedIndex(val, angles.Length);
        Child("").SetLocalRotationZ(angles[state]);
    }
}
