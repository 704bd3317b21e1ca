namespace Brambletown.Game;

/// <summary>Something on springs, which are squeezed by a load and wobble when they are free again.</summary>
[Silent(Hook.DragSound)]
public abstract class SprungItem : BaseItem
{
    Node[] springs = [];
    Node? body;
    float bodyY;
    Countdown wobble;
    float wobbleSize, wobbleSpeed;

    /// <summary>How much of their height the springs lose when they are fully squeezed, and how far the load sinks then.</summary>
    protected float springAddScale = 0.4f, liftUpY = 0.23f;

    /// <summary>The node that the load hangs under.</summary>
    protected Node Seat { get; private set; } = null!;

    protected Vector3 SeatAtRest { get; private set; }

    protected bool IsWobbling => wobble.IsRunning;

    /// <summary>Called in <c>Init</c>. The body is what is drawn on top of the springs.</summary>
    protected void SetParts(Node seat, Node? body, params Node[] springs)
    {
        (Seat, SeatAtRest) = (seat, seat.LocalPosition);
        (this.body, bodyY, this.springs) = (body, body?.LocalPosition.Y ?? 0, springs);
    }

    /// <summary>Whether the row gives so many numbers. Any other count but none is bad data.</summary>
    protected bool HasNumbers(int count)
    {
        if (!Params.IsEmpty && Params.Count != count) LogBadData($"scriptParams should be {count} numbers", text: "配置错误！");
        return Params.Count == count;
    }

    /// <summary>From -1, fully squeezed, over 0 at rest to 1.</summary>
    protected virtual void SetSpringVal(float val, bool changeSitPoint)
    {
        foreach (var spring in springs) spring.SetLocalScaleY(1 + springAddScale * val);
        body?.SetLocalY(bodyY + liftUpY * val);
        if (changeSitPoint) Seat.SetLocalY(SeatAtRest.Y + liftUpY * val);
    }

    /// <summary>So many swings that die down, at a speed in radians a second.</summary>
    protected void StartWobble(float size, int swings, float speed)
    {
        (wobbleSize, wobbleSpeed) = (size, speed);
        wobble.Start(swings * MathF.Tau / speed);
    }

    protected void StopWobble() => wobble.Stop();

    public override void LateTick()
    {
        base.LateTick();
        if (!wobble.IsRunning) return;
        wobble.Ends();
        SetSpringVal(MathF.Sin(wobble.Elapsed * wobbleSpeed) * (1 - wobble.Progress) * wobbleSize, changeSitPoint: false);
    }
}
