/*
 * The saved state picks a row of steps, whose speed sets the pace of the belt animation, the sway
 * and the slimming alike. Attaching starts the motion through Run, and the release that empties
 * the machine stops it. In between, LateTick moves the platform and counts towards thinning the
 * first child. A tap changes only the step, so it also works while the machine is empty.
 */
namespace Brambletown.Game;

/// <summary>
/// A treadmill for pets, with three speeds. While something stands on it the belt runs and the platform sways, and an animal
/// gets thin. No script type selects it.
/// </summary>
[Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Anim", "Model/Num")]
public class TreadmillItem : BaseItem
{
    public enum State { A, B, C }

    const float Sway = 0.1f, SlimTime = 2;

    static readonly (float Speed, int Shown)[] steps = [(0.4f, 40), (0.8f, 80), (1, 120)];

    FrameAnimation trackAnim = null!;
    FrameAnimation? displayAnim;
    Digits digits = null!;
    Jitter platform;
    /// <summary>
    /// trackAnimOriginalSpeed holds the animation's interval as the model gives it, so a smaller
    /// value is faster.
    /// </summary>
    float trackAnimOriginalSpeed, curDifX, stayTimer;
    bool isMoveRight;

    public State state => (State)archiveData.state;

    float speed => steps[(int)state].Speed;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        trackAnim = Child<FrameAnimation>("Anim");
        trackAnimOriginalSpeed = trackAnim.interval;
        displayAnim = model?.Find("DisplayAnim")?.GetComponent<FrameAnimation>();
        digits = DigitsOn("Num");
        platform = new(GetPlatform());
        // SetState divides the stored interval and writes to the digits, so both must be set by
        // now.
        SetState((State)CheckedIndex(data.state, steps.Length));
    }

    void SetState(State val)
    {
        archiveData.state = (int)val;
        // Always worked out from the stored interval, so repeated taps don't compound: at 0.4 the
        // interval is 2.5 times as long, at 1 unchanged.
        trackAnim.interval = trackAnimOriginalSpeed / speed;
        UpdateNumber();
    }

    void UpdateNumber() => digits.Show(IsNull() ? 0 : steps[(int)state].Shown);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetState(state == State.C ? State.A : state + 1);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        Run(true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        // Checked after the base has let the item go; while another is still on, the belt keeps
        // running.
        if (IsNull()) Run(false);
    }

    /// <summary>
    /// Starting and stopping both clear the sway and the slimming count, so a newcomer restarts
    /// them for whoever is already there.
    /// </summary>
    void Run(bool on)
    {
        trackAnim.isPlaying = on;
        displayAnim?.isPlaying = on;
        (curDifX, stayTimer, isMoveRight) = (0, 0, true);
        platform.Rest();
        UpdateNumber();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (IsNull()) return;
        var (step, goal) = (speed * Clock.FrameTime, isMoveRight ? Sway : -Sway);
        curDifX = MathUtil.Toward(curDifX, goal, step);
        // The exact comparison needs Toward to land on the goal, not pass it.
        if (curDifX == goal) isMoveRight = !isMoveRight;
        platform.Shift(new(curDifX, 0));
        // The count grows by the scaled step, so thinning takes 2 / 0.4 = 5 seconds on the slowest
        // step and 2 on the fastest.
        if ((stayTimer += step) < SlimTime) return;
        stayTimer = 0;
        GameUtil.TurnToThin(childItems[0]);
    }
}
