namespace Brambletown.Game;

// On a rink a thing glides on when it is let go, turns back at the edges and comes to rest.
public partial class BaseItem
{
    const float SKATING_A = 1.5f, MaxSkateSpeed = 8;

    /// <summary>Slower than this it stands.</summary>
    const float SkateEnd = 0.2f;

    /// <summary>What an edge leaves of the speed.</summary>
    const float EdgeShare = 0.8f;

    /// <summary>How far people reach to each side, as a share of their box.</summary>
    const float SkaterShare = 0.45f;

    public ISkatingRink? skatingRinkItem;

    /// <summary>Put down on a rink, but not off yet.</summary>
    public bool waitSkateAnim;

    /// <summary>Degrees, 0 up and 90 to the right; and units a second.</summary>
    public float skateAngle, skateV;

    public float skateTimer, skateLeftRange, skateRightRange;

    public bool IsWaitShate { get => waitSkateAnim; set => waitSkateAnim = value; }

    /// <summary>
    /// Called by the rink for an item that waits on it, and when it is pushed. It glides as <see cref="SetSkatingParms"/> has
    /// said.
    /// </summary>
    public virtual void StartSkating(ISkatingRink item)
    {
        waitSkateAnim = false;
        skatingRinkItem = item;
        SetMoveAnimType(MoveAnimType.Skating);
        AudioManager.Instance.PlaySound(AudioConst.SKATING_RINK_1);
    }

    /// <summary>Called when the glide has come to rest, and by a rink that releases the item: it forgets the rink.</summary>
    public virtual void StopSkating() => skatingRinkItem = null;

    /// <summary>Sets it off from rest.</summary>
    public void SetSkatingParms(float v, float angle)
    {
        skateV = Math.Clamp(v, 0, MaxSkateSpeed);
        skateAngle = angle;
        skateTimer = 0;
        (skateLeftRange, skateRightRange) = CalculateLeftAndRightRange();
        if (!IsScriptType(ItemScriptTypeConst.CHARACTER)) return;
        skateLeftRange *= SkaterShare;
        skateRightRange *= SkaterShare;
    }

    /// <summary>Pushes it while it glides.</summary>
    public void AddSkatingParms(float v, float angle)
    {
        skateV = Math.Clamp(skateV + v, 0, MaxSkateSpeed);
        skateAngle = angle;
    }

    /// <summary>Somebody is dragged against another thing on a rink, which glides off.</summary>
    public void HitOtherItem(BaseItem item)
    {
        if (PushOnRink(item)) AudioManager.Instance.PlaySound(AudioConst.HIT_ITEM + Chance.Range(1, 4));
    }

    /// <summary>Gives an item on a rink the speed and heading of the finger on this one. False without such a rink or finger.</summary>
    protected bool PushOnRink(BaseItem item)
    {
        if (lastTouchEvtData is not { } touch || item.parentItem is not ISkatingRink rink) return false;
        skateV = 3 * Vector2.Distance(touch.followPoint, touch.curPos);
        skateAngle = MathUtil.CalTwoPointAngle(touch.followPoint, touch.curPos);
        if (item.moveAnimType == MoveAnimType.Skating) item.AddSkatingParms(skateV, skateAngle);
        else if (item.IsStatic())
        {
            item.SetSkatingParms(skateV, skateAngle);
            item.StartSkating(rink);
        }
        return true;
    }

    /// <summary>How far it reaches to the left and right of its origin. What lies is as wide as it is high.</summary>
    (float Left, float Right) CalculateLeftAndRightRange()
    {
        if (coll == null) return default;
        var (half, offset) = targetModelAngle == 0 ? (coll.Size.X / 2, originalModelOffsetX) : (coll.Size.Y / 2, targetModelOffsetY);
        return (half - offset, half + offset);
    }

    void Skate()
    {
        if (skatingRinkItem is not { } rink)
        {
            StopMoveAnim();
            StopSkating();
            return;
        }
        if (skateV > 0) Skate(rink);
        else
        {
            StopMoveAnim();
            StopSkating();
        }
        NoteLocalPosition();
    }

    void Skate(ISkatingRink rink)
    {
        var position = GetLocalPosition().XY;
        skateTimer += Clock.FrameTime;
        // In short steps: a slow frame would carry it far beyond the edge.
        do
        {
            var time = MathF.Min(skateTimer, GameConst.MAX_FRAME_INTERVAL);
            skateTimer -= time;
            var (sin, cos) = MathF.SinCos(skateAngle * MathF.PI / 180);
            position += new Vector2(sin, cos) * (skateV * time - SKATING_A * time * time / 2);
            if (!HitEdge(rink, ref position)) skateV -= SKATING_A * time;
            if (skateV <= SkateEnd) skateV = 0;
        }
        while (skateTimer > 0 && skateV > 0);
        Node.SetLocalXY(position);
    }

    /// <summary>Turns it back at the edge of the rink; false if it is inside.</summary>
    bool HitEdge(ISkatingRink rink, ref Vector2 position)
    {
        var across = rink.CalculateXRange(position.X, position.Y, skateLeftRange, skateRightRange);
        if (position.X <= across.X || position.X >= across.Y)
        {
            position.X = position.X <= across.X ? across.X : across.Y;
            position.Y = rink.CalculateY(position.X, position.Y, skateLeftRange, skateRightRange);
            skateAngle = 360 - skateAngle;
        }
        else
        {
            var along = rink.CalculateYRange(position.X, position.Y, skateLeftRange, skateRightRange);
            if (position.Y > along.X && position.Y < along.Y) return false;
            position.Y = position.Y <= along.X ? along.X : along.Y;
            across = rink.CalculateXRange(position.X, position.Y, skateLeftRange, skateRightRange);
            position.X = MathF.Max(across.X, MathF.Min(position.X, across.Y));
            skateAngle = 180 - skateAngle;
        }
        skateV *= EdgeShare;
        return true;
    }
}
