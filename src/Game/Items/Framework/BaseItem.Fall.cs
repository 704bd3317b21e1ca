namespace Brambletown.Game;

// Falls with their rebounds, and jumps on the spot. A thing falls along the way to its end, so also sideways onto a shelf.
public partial class BaseItem
{
    const float FallAcceleration = 30, BounceAcceleration = 10;

    /// <summary>What is left of the speed when it hits the ground.</summary>
    const float ReboundShare = 0.4f;

    /// <summary>After a lower fall than this a thing stays where it is, and after so many rebounds in any case.</summary>
    const float LowestRebound = 0.2f;
    const int MostRebounds = 6;

    /// <summary>It hops this fast when it is put down where it is.</summary>
    const float HopSpeed = 3;

    /// <summary>No way up takes longer, in seconds.</summary>
    const float LongestRise = 0.5f;

    public bool needRebound;
    Vector2 startMove, accSpeed;
    int reboundNum;
    bool isDown;

    /// <summary>How fast it went up last, or would have: what falls into water bobs the faster for it.</summary>
    float moveYInitV;

    /// <summary>Starts a fall.</summary>
    /// <param name="startPoint">A point of the world.</param>
    /// <param name="endPoint">Where it comes to rest, seen from the parent.</param>
    /// <param name="rebound">Whether it bounces there.</param>
    /// <param name="needCalEndPoint">The end is a point of the world, too.</param>
    public void FreeFallLocalPoint(Vector2 startPoint, Vector2 endPoint, bool rebound, bool needCalEndPoint)
    {
        SetMoveAnimType(MoveAnimType.FreeFallLocalPoint);
        startMove = SeenFromParent(startPoint);
        moveEndPoint = needCalEndPoint ? SeenFromParent(endPoint) : endPoint;
        SetArchiveDataPosition(moveEndPoint.X, moveEndPoint.Y);
        (needRebound, reboundNum, isDown, isMuteInWater) = (rebound, 0, true, false);
        accSpeed = Vector2.Zero;
        if (startMove != moveEndPoint) accSpeed = Vector2.Normalize(moveEndPoint - startMove) * FallAcceleration;
        else if (rebound) JumpUp(HopSpeed, FallAcceleration);
    }

    /// <summary>Starts a fall from where it is to a point of its new parent. Clothes hang on a hanger the same way, all of them.</summary>
    public void FreeFallLocalPoint(BaseItem parent, Vector2 pos)
    {
        var hangs = parent.IsType(ItemTypeConst.HANGER) && IsClothingItem();
        FreeFallLocalPoint(GetPosition().XY, hangs ? new(0, COAT_HANGER_Y) : pos, !hangs && parent.LetsRebound, needCalEndPoint: false);
    }

    /// <summary>Begins a jump on the spot.</summary>
    public void StartBounce(float v)
    {
        SetMoveAnimType(MoveAnimType.Bounce);
        moveEndPoint = GetLocalPosition().XY;
        JumpUp(v, BounceAcceleration);
    }

    /// <summary>
    /// Called when a fall without rebound has ended, as into water or onto a hanger. A fall that bounces ends without it,
    /// except after six rebounds.
    /// </summary>
    public virtual void FreeFallComplete() { }

    /// <summary>Whether things bounce when they land here.</summary>
    bool LetsRebound => itemData.placeAnimType != 1;

    void JumpUp(float speed, float acceleration)
    {
        (isDown, moveTime, moveYInitV) = (false, 0, speed);
        accSpeed = new(0, acceleration);
    }

    void Rise()
    {
        var height = moveYInitV * moveTime - accSpeed.Y * moveTime * moveTime / 2;
        startMove.Y = moveEndPoint.Y + MathF.Max(height, 0);
        SetLocalPositionY(startMove.Y);
        if (moveTime <= LongestRise && moveYInitV > accSpeed.Y * moveTime) return;
        accSpeed.Y = -accSpeed.Y;
        (isDown, moveTime) = (true, 0);
    }

    void Fall()
    {
        var position = GetLocalPosition().XY;
        var isThere = FallAlong(startMove.X, accSpeed.X, moveEndPoint.X, ref position.X)
            & FallAlong(startMove.Y, accSpeed.Y, moveEndPoint.Y, ref position.Y);
        Node.SetLocalXY(position);
        if (!isThere) return;
        if (moveAnimType == MoveAnimType.Bounce) StopMoveAnim();
        else Land(startMove.Y - position.Y);
    }

    /// <summary>Where it is on one axis by now. True at the end, or without a way on this axis.</summary>
    bool FallAlong(float start, float acceleration, float end, ref float at)
    {
        if (acceleration == 0) return true;
        at = start + acceleration * moveTime * moveTime / 2;
        if (acceleration > 0 ? at < end : at > end) return false;
        at = end;
        return true;
    }

    void Land(float height)
    {
        PlayLandingSound();
        // A long frame ends long after it has hit the ground, and would throw it over the roof.
        var acceleration = MathF.Abs(accSpeed.Y);
        var fastest = MathF.Sqrt(2 * acceleration * MathF.Abs(height)) + acceleration * GameConst.MAX_FRAME_INTERVAL;
        var speed = MathF.Min(acceleration * moveTime, fastest) * ReboundShare;
        if (needRebound && reboundNum < MostRebounds)
        {
            reboundNum++;
            if (height > LowestRebound) JumpUp(speed, acceleration);
            else StopMoveAnim();
            return;
        }
        moveYInitV = speed;
        StopMoveAnim();
        FreeFallComplete();
    }

    /// <summary>Once in each fall.</summary>
    void PlayLandingSound()
    {
        if (isMuteInWater) return;
        if (inWater && ParentIsWater())
        {
            isMuteInWater = true;
            AudioManager.Instance.PlaySound(AudioConst.FALL_INTO_WATER_1);
            EffectManager.Instance.ShowEffect(waterFallEfc, GetPosition() with { Y = waterHeight, Z = Node.Depth - ZAxisConst.ITEM_INSIDE_EFC }, 3);
        }
        else if (reboundNum == 0) AudioManager.Instance.PlaySound(AudioConst.PUT_DOWN);
    }
}
