namespace Brambletown.Game;

/// <summary>
/// A tap turns the whole model to another of the angles in "scriptParams", the shorter way, while the row's drag sound runs.
/// The first "parmsVal" is the speed, in turns a second. What is to stand still is drawn beside "Model".
/// </summary>
[Silent(Hook.PlayClickSound | Hook.DragSound)]
public abstract class AngleStepperItem : BaseItem
{
    const float UsualSpeed = 4;

    int[] angles = [];
    float rotateSpeed, originalVal;
    Countdown turn;

    /// <summary>The index of the angle that it shows, or is turning to.</summary>
    public virtual int state { get => archiveData.state; protected set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        angles = Params.Ints();
        if (angles.Length == 0) LogBadData("scriptParams should list its angles", text: " 未配置旋转参数");
        rotateSpeed = Params.KeyAt(0).Number(or: UsualSpeed);
        SetState(state);
    }

    /// <summary>Shows that one of its angles at once.</summary>
    public void SetState(int val)
    {
        if (angles.Length == 0) return;
        state = CheckedIndex(val, angles.Length);
        model.SetLocalRotationZ(angles[state]);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (turn.IsRunning || angles.Length < 2) return;
        originalVal = model.GetLocalRotationZ();
        state = NextState(angles.Length);
        turn.Start(1 / rotateSpeed);
        Hum(itemData.dragSound, on: true);
        Sound(itemData.clickSound, or: AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!turn.IsRunning) return;
        if (turn.Ends()) Hum(itemData.dragSound, on: false);
        model.SetLocalRotationZ(originalVal + Angles.Between(originalVal, angles[state]) * turn.Progress);
    }

    /// <summary>Where a tap takes it among so many angles, which are at least two.</summary>
    protected abstract int NextState(int count);
}
