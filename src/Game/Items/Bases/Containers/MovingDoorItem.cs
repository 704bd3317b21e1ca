namespace Brambletown.Game;

/// <summary>
/// A container whose doors are nodes that slide or turn between two values of its scriptParams. The state changes at the tap;
/// the doors are only a picture that follows, and until they have arrived it takes no further tap.
/// </summary>
[Silent(Hook.DragSound), Needs("Model/Open", "Model/Close")]
public abstract class MovingDoorItem : OpenableItem
{
    /// <summary>Whole moves in a second.</summary>
    protected float doorOCSpeed = 0.5f;

    protected string[] platformIds = [];

    readonly List<Door> doors = [];
    Countdown move;

    protected enum Way { Vertical, Horizontal, Turning }

    public bool isPlayAnim => move.IsRunning;

    /// <summary>For those whose scriptParams begin with "v" or "h".</summary>
    protected Way SlidingWay => Params.Text(or: "") == "v" ? Way.Vertical : Way.Horizontal;

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        move.Ends();
        PlaceDoors(move.Progress);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim || !YieldsToTap()) return;
        MoveTo(OtherState);
        Sound(AudioConst.BTN_1);
    }

    public bool IsPlayAnim() => isPlayAnim;

    /// <summary>Callers wait while <see cref="isPlayAnim"/>, or the door jumps.</summary>
    public void Open() => MoveTo(State.Open);

    /// <inheritdoc cref="Open"/>
    public void Close() => MoveTo(State.Close);

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        if (update) PlaceDoors(progress: 1);
    }

    /// <summary>Asked once for each tap while the doors rest. False leaves them as they are.</summary>
    protected virtual bool YieldsToTap() => true;

    /// <summary>Declares a door, in Init. Without values in the row both are 0.</summary>
    /// <param name="name">A child of "Front".</param>
    /// <param name="way">What its values are: its local y or x, or degrees.</param>
    /// <param name="at">Where its closed value stands in scriptParams. The open one follows.</param>
    /// <param name="sign">-1 for a door that stands at the negated values.</param>
    protected void AddDoor(string name, Way way, int at, int sign = 1)
    {
        var values = Params.Count > 1 ? Params.Point(at) * sign : Vector2.Zero;
        AddDoor(name, way, closeVal: values.X, openVal: values.Y);
    }

    /// <summary>The same for a door whose values are the class's own.</summary>
    protected void AddDoor(string name, Way way, float closeVal, float openVal)
    {
        doors.Add(new(Child("Front/" + name), way, closeVal, openVal));
        PlaceDoors(progress: 1);
    }

    /// <summary>Reads the parameter "s", and the platform items' ids, joined by "|", if they are the last value.</summary>
    protected void ReadSpeedAndPlatformIds(int at)
    {
        var speed = Params.Key("s").Number(or: doorOCSpeed);
        if (speed > 0) doorOCSpeed = speed;
        else LogBadData("the parameter \"s\" should be above 0");
        if (Params.Count == at + 1) platformIds = Params.Piece(at, '|').Texts();
    }

    protected override IEnumerable<BaseItem> FindPlatformItems() => platformIds.Select(Partner<BaseItem>).OfType<BaseItem>();

    void MoveTo(State goal)
    {
        if (goal == state) return;
        SetState(goal, update: false);
        PlayOCSound(opening: !IsShut);
        move.Start(1 / doorOCSpeed);
    }

    void PlaceDoors(float progress)
    {
        foreach (var door in doors) door.Place(openness: IsShut ? 1 - progress : progress);
    }

    readonly record struct Door(Node Node, Way Way, float CloseVal, float OpenVal)
    {
        public void Place(float openness)
        {
            var value = float.Lerp(CloseVal, OpenVal, openness);
            if (Way == Way.Vertical) Node.SetLocalY(value);
            else if (Way == Way.Horizontal) Node.SetLocalX(value);
            else Node.SetLocalRotationZ(value);
        }
    }
}
