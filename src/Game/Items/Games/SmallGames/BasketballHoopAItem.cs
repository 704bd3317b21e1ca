/*
 * Moves the hoop and passes balls through it, both from LateTick. A tap stores the next state and
 * starts a one-second move, and SetCurY places the parts between the old height and the new one.
 * PassOn handles a ball twice: it first falls to the net's lower end while still a child, and then
 * is released.
 */
namespace Brambletown.Game;

/// <summary>A basketball hoop on a stand, which taps move up, up, down and down. A ball drops through the net before it falls out.</summary>
[ScriptType(ItemScriptTypeConst.BASKETBALL_HOOP_A), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/DownPoint", "Model/Platform", "Model/Front")]
public class BasketballHoopAItem : BaseItem
{
    public enum State { Point1, Point2, Point3, Point4 }

    const float MoveTime = 1;

    /// <summary>The pole is 0.4 long and stretched around its middle: its scale at the lowest, and what a unit of height adds.</summary>
    const float PoleScale = 1.5f, PoleStretch = 2.5f;

    /// <summary>
    /// Indexed by state, so it needs one height for each: from the lowest, four taps give 1, 2, 1
    /// and 0 again.
    /// </summary>
    static readonly float[] heights = [0, 1, 2, 1];

    readonly List<BaseItem> hadDropItems = [];
    (Node Node, float Y)[] raised = [];
    Node downPoint = null!;
    Node? pole;
    HoopNet net = null!;
    FrameAnimation? backAnim;
    Countdown move;
    /// <summary>
    /// curY is the height a move sets out from, not where the hoop is now.
    /// </summary>
    float curY, originalPoleY;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    float targetY => heights[(int)state];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var (frontAnim, frontSpine, back) = (frontMask?.Find("FrontAnim"), frontMask?.Find("FrontSpine"), model?.Find("BackAnim"));
        (downPoint, pole) = (Child("DownPoint"), model?.Find("Pole"));
        (net, backAnim) = (new(frontAnim, frontSpine), back?.GetComponent<FrameAnimation>());
        raised = [.. new[] { Child("Platform"), frontAnim ?? frontSpine, back }.OfType<Node>().Select(node => (node, node.LocalPosition.Y))];
        originalPoleY = pole?.LocalPosition.Y ?? 0;
        state = (State)CheckedIndex(data.state, heights.Length);
        SetCurY(targetY);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (move.IsRunning || childItems.Count > 0)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        Sound(AudioConst.BTN_1);
        // targetY follows the state, so the old height has to be kept before the state changes.
        curY = targetY;
        state = (State)(((int)state + 1) % heights.Length);
        move.Start(MoveTime);
        PlayDragSound();
    }

    /// <summary>
    /// Balls are refused while the hoop moves, and taps while it holds a ball, so a move doesn't
    /// have to carry one along.
    /// </summary>
    public override bool CanPlaceItem(BaseItem? item) => !move.IsRunning && base.CanPlaceItem(item);

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        if (val && move.IsRunning) Arrive();
        base.IsDIYModel(val, resetPlaceResult);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        hadDropItems.Remove(item);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (move.IsRunning)
        {
            if (move.Ends()) Arrive();
            else SetCurY(float.Lerp(curY, targetY, move.Progress));
        }
        foreach (var ball in childItems.LastFirst)
            if (ball.IsStatic()) PassOn(ball);
    }

    /// <summary>
    /// Called when a child has come to rest. hadDropItems tells a ball resting in the hoop from one
    /// that has already fallen to DownPoint.
    /// </summary>
    void PassOn(BaseItem ball)
    {
        if (hadDropItems.Contains(ball))
        {
            ReleaseAttachItem(ball);
            ball.DropDown(ball.GetPosition().XY, isChosen: false);
            return;
        }
        hadDropItems.Add(ball);
        ball.FreeFallLocalPoint(ball.GetPosition().XY, downPoint.Position.XY, rebound: false, needCalEndPoint: true);
        if (!net.Swish()) return;
        Sound(AudioConst.BASKETBALL_HOOP);
        if (net.IsFlipBook) backAnim?.Play(isLoop: false);
    }

    void Arrive()
    {
        move.Stop();
        StopDragSound();
        SetCurY(targetY);
    }

    void SetCurY(float val)
    {
        foreach (var (node, y) in raised) node.SetLocalY(y + val);
        // Half the height moves the middle and the scale makes up the rest, so the foot stays put:
        // at 2 the length goes from 0.6 to 2.6 and the middle rises by 1.
        pole.SetLocalY(originalPoleY + val / 2);
        pole.SetLocalScaleY(PoleScale + PoleStretch * val);
    }
}
