namespace Brambletown.Game;

/// <summary>
/// A roundabout: its children of the class <typeparamref name="TSeat"/> go round an ellipse, each ahead of the machine's phase
/// by its row's <c>state</c>, in degrees. The speed is in half turns a second. Children are sorted by their height, so the seats
/// pass before and behind a pole that is attached at the middle of the ellipse.
/// </summary>
[Saves(AttributeName.FLOAT_PARAM_1)]
public abstract class OrbitRideItem<TSeat>(SeatRideItem.Drive drive) : SeatRideItem(drive) where TSeat : BaseItem
{
    /// <summary>The middle of the ellipse, and its half axes with their signs.</summary>
    protected Vector2 original, range;

    /// <summary>The phase, in radians.</summary>
    public float curVal { get => archiveData.floatParam1; private set => archiveData.floatParam1 = value; }

    /// <summary>1 or -1.</summary>
    protected virtual int Direction => 1;

    /// <summary>Called in every frame of the ride, for what a seat does besides going round.</summary>
    protected virtual void MoveSeat(TSeat seat, float angle) { }

    protected virtual void PlaceSeat(TSeat seat, Vector2 at) => seat.SetLocalPosition(at.X, at.Y);

    /// <summary>In the base from <c>scriptParams</c>: x and y of the middle, then of the half axes.</summary>
    protected virtual void ReadEllipse()
    {
        if (Params.Count == 4) (original, range) = (Params.Point(0), Params.Point(2));
        else LogBadData("scriptParams should be four numbers");
    }

    protected float AngleOf(TSeat seat) => float.DegreesToRadians(seat.itemData.state) + curVal;

    public override void ResetState()
    {
        base.ResetState();
        ReadEllipse();
        PlaceSeats(isMoving: false);
    }

    protected override void MoveSeats()
    {
        // Kept within one turn: after hours of riding a float would be too coarse for a frame's step.
        curVal = (curVal + Direction * MathF.PI * curSpeed * Clock.FrameTime) % MathF.Tau;
        PlaceSeats(isMoving: true);
    }

    protected override void OnSpeedChange()
    {
        foreach (var child in childItems)
            if (child is TSeat and RideSeatItem seat) seat.NeedChangeFace(IsFast);
    }

    void PlaceSeats(bool isMoving)
    {
        foreach (var child in childItems)
        {
            if (child is not TSeat seat) continue;
            var angle = AngleOf(seat);
            PlaceSeat(seat, original + range * new Vector2(MathF.Sin(angle), MathF.Cos(angle)));
            seat.ResetArchiveDataPosition();
            if (isMoving) MoveSeat(seat, angle);
        }
        depthSystem.SortSelf(true);
    }
}
