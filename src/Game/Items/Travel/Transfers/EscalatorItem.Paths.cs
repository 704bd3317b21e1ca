using static Brambletown.Game.EscalatorItem.EscalatorNum;

namespace Brambletown.Game;

// How riders and steps move, in units from the 0,0 of "Platform" and in seconds.
public partial class EscalatorItem
{
    /// <summary>A frame is cut into slices of at most this length, so that a slow one doesn't carry a rider far past a bend.</summary>
    const float TIMER_INTERVAL = 0.03f;

    /// <summary>Variant A is a walkway that turns into a slope: its bend, its top, and where its arrivals get off.</summary>
    const float BendX = -0.54f, TopX = -10.54f, TopY = 6.5f, ExitX = -1.72f;

    /// <summary>Everybody is out by then.</summary>
    const float LongestWay = 60;

    const float TimeToStepAside = 0.7f;

    /// <summary>Steps move so many spaces in a second.</summary>
    const float StepSpeed = 1.3f;

    /// <summary>Moves the children of a node like steps. The first of them is drawn where the row ends.</summary>
    public void InitLocalLoopTile(float speed, float intervalX, float intervalY, int moveType, string rootName)
    {
        var root = Child(rootName);
        if (root.GetChildren() is not [var first, ..] || root.GetComponent<LoopMoveObjectC>() != null) return;
        root.AddComponent<LoopMoveObjectC>().SetData(first.LocalPosition.X, first.LocalPosition.Y, speed, intervalX, intervalY, moveType);
    }

    void InitSteps()
    {
        var isEnd = type == EscalatorType.END;
        switch (num)
        {
            case B when isEnd: InitLocalLoopTile(StepSpeed, 0.26f, 0.77f, 0, "Mask/LoopTile"); break;
            case D: Steps(isEnd ? 0.268f : 0.263f, 0.35f, 1); break;
            case E: Steps(isEnd ? 0.263f : 0.268f, 0.35f, 0); break;
            case F when !isEnd: Steps(-0.172f, 0.548f, 1); break;
            case G when isEnd: Steps(-0.172f, 0.548f, 0); break;
            case H: Steps(isEnd ? 0.3118f : 0.3157f, 0.502f, 1); break;
            case I: Steps(isEnd ? 0.3157f : 0.3118f, 0.502f, 0); break;
            case K1 when !isEnd: Steps(0.223f, 0.502f, 1, icons: new(0.446f, 1.004f)); break;
            case K2 when isEnd: Steps(0.223f, 0.502f, 0, icons: new(0.446f, 1.004f)); break;
            case K3 when !isEnd: Steps(0.15f, 0.502f, 1, icons: new(0.44f, 1.004f)); break;
            case K4 when isEnd: Steps(-0.143f, 0.48f, 0, icons: new(-0.44f, 0.96f)); break;
        }

        void Steps(float intervalX, float intervalY, int moveType, Vector2? icons = null)
        {
            InitLocalLoopTile(StepSpeed, intervalX, intervalY, moveType, "LoopTile");
            if (icons is { } space) InitLocalLoopTile(StepSpeed / 2, space.X, space.Y, moveType, "LoopIcon");
        }
    }

    /// <summary>The way of those who leave, for a rider at that height.</summary>
    Flight? StartFlight(float y) => num switch
    {
        B => new(y >= -0.76f ? -0.7522f : -0.495f, -1),
        D => new(0.3457f, 0.46f, 10),
        E => new(-0.3522f, -0.46f, -4),
        F => new(-0.22704f, 0.72336f, 12),
        G => y >= 0.27f ? new(0.554f, -0.5f) : new(0.26194f, -0.7f),
        H => new(0.40634f, 0.6526f, 9),
        I => new(-0.40534f, -0.6526f, -5),
        K1 => new(0.2936f, 0.6526f, 8),
        K2 => new(-0.2936f, -0.6526f, -6),
        K3 => new(0.2936f, 0.6526f, 5.5f),
        K4 => new(0.2936f, -0.6526f, -6),
        _ => null,
    };

    /// <summary>The way of those who arrive.</summary>
    Flight? EndFlight(float y) => num switch
    {
        B => new(-0.3362f, -1, -9.1f),
        D => new(0.3522f, 0.46f, 0.06f),
        E => new(-0.3457f, -0.46f, 0),
        F => y < 0.27f ? new(-0.26194f, 0.7f, 1.05f) : new(-0.554f, 0.5f, 1.05f),
        G => new(0.22704f, -0.72336f, 0),
        H => new(0.40534f, 0.6526f, 0),
        I => new(-0.40634f, -0.6526f, 0),
        K1 => new(0.2936f, 0.6526f, 0.73f),
        K2 => new(-0.2936f, -0.6526f, -0.1f),
        K3 => new(-0.2936f, 0.6526f, 0.345f),
        K4 => new(0.2936f, -0.624f, 0),
        _ => null,
    };

    /// <summary>The next one gets off when the last one has stepped aside.</summary>
    Countdown stepAside;

    bool HasWayOut => num == A || EndFlight(0) != null;

    void CarryOff(BaseItem rider)
    {
        if (rider.moveAnimType != MoveAnimType.Static) return;
        var at = rider.GetLocalPosition().XY;
        switch (num)
        {
            case A:
                at.X -= Clock.FrameTime;
                at = at.X < TopX ? new(TopX, TopY) : at with { Y = -0.05f + 0.5833f * MathF.Max(BendX - at.X, 0) };
                break;
            case C:
                at.X += Clock.FrameTime;
                at.Y = -0.11f - 1.393f * MathF.Max(at.X, 0);
                break;
            default:
                Follow(ref at, Clock.FrameTime);
                break;
        }
        rider.SetLocalPosition(at.X, at.Y);
        rider.ResetArchiveDataPosition();
    }

    void WalkOut()
    {
        if (!HasWayOut) return;
        var hasMoved = false;
        foreach (var rider in childItems)
        {
            if (rider.moveAnimType != MoveAnimType.Static || num is >= B and <= H && !CanPlaceInEscalator(rider)) continue;
            WalkOut(rider, Clock.FrameTime);
            hasMoved = true;
        }
        if (hasMoved) depthSystem.SortBaseNode();
    }

    void WalkOut(BaseItem rider, float time)
    {
        var at = rider.GetLocalPosition().XY;
        if (num == A) at.X = MathF.Max(at.X - time, ExitX);
        var isThere = num == A ? at.X == ExitX : Follow(ref at, time);
        rider.SetLocalPosition(at.X, at.Y);
        if (isThere && !stepAside.IsRunning)
        {
            SetDown(rider, num is B or (>= K1 and <= K4) ? FindPlatform() : null);
            stepAside.Start(TimeToStepAside);
        }
        else rider.ResetArchiveDataPosition();
    }

    /// <summary>Both ends have one container. Who is still on the way out would be found at the other end, if the player went back there.</summary>
    public override void LetRidersOff()
    {
        if (isPlayAnim || type != EscalatorType.END || !HasWayOut) return;
        foreach (var rider in childItems)
        {
            stepAside.Stop();
            WalkOut(rider, LongestWay);
            if (rider.parentItem == null) rider.LandAtOnce();
        }
    }

    /// <summary>Goes on for so long along the flights of this end. True at their limit.</summary>
    bool Follow(ref Vector2 at, float time)
    {
        for (var left = time; left > 0; left -= TIMER_INTERVAL)
        {
            if ((type == EscalatorType.START ? StartFlight(at.Y) : EndFlight(at.Y)) is not { } flight) break;
            if (flight.LimitY is { } limit && (flight.SpeedY > 0 ? at.Y >= limit : at.Y <= limit))
            {
                at.Y = limit;
                return true;
            }
            at += new Vector2(flight.SpeedX, flight.SpeedY) * MathF.Min(left, TIMER_INTERVAL);
        }
        return false;
    }

    /// <summary>A straight stretch, and the height at which the way ends, if it does.</summary>
    readonly record struct Flight(float SpeedX, float SpeedY, float? LimitY = null);
}
