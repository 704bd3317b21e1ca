namespace Brambletown.Game;

// An item moves by itself, in one way at a time.
public partial class BaseItem
{
    public enum MoveAnimType { Static, MoveToLocalPoint, MoveToTransform, FreeFallLocalPoint, Bounce, Slide, Skating, Ski }

    /// <summary>A glide ends this near to its goal.</summary>
    const float GlideEnd = 0.03f;

    public MoveAnimType moveAnimType;

    /// <summary>Swallowed by a ride: it stays as it is.</summary>
    public bool stopMoveAnim;

    /// <summary>Where the motion ends: in the world on a slide and on the way to a node, otherwise seen from the parent.</summary>
    public Vector2 moveEndPoint;

    /// <summary>The node that it goes to; after a drop, the part of a body that has taken it.</summary>
    public Node? moveToTrans;

    /// <summary>Since the motion began, or since the last turn of a fall.</summary>
    float moveTime;

    void LateUpdateMoveAnim()
    {
        if (stopMoveAnim) return;
        if (moveAnimType == MoveAnimType.Static)
        {
            LateUpdateFloat();
            return;
        }
        UpdateDIYModelY();
        moveTime += Clock.FrameTime;
        switch (moveAnimType)
        {
            case MoveAnimType.MoveToLocalPoint:
                Glide();
                break;
            case MoveAnimType.MoveToTransform:
                Follow();
                break;
            case MoveAnimType.FreeFallLocalPoint or MoveAnimType.Bounce when isDown:
                Fall();
                break;
            case MoveAnimType.FreeFallLocalPoint or MoveAnimType.Bounce:
                Rise();
                break;
            case MoveAnimType.Slide:
                Slide();
                break;
            case MoveAnimType.Skating:
                Skate();
                break;
            case MoveAnimType.Ski:
                Ski();
                break;
        }
        OnMove();
    }

    /// <summary>Begins a glide that brakes toward its end. It takes a second at most.</summary>
    /// <param name="x">The goal, seen from the parent.</param>
    /// <param name="y">The goal, seen from the parent.</param>
    /// <param name="speed">Has no effect; those who call it say it all the same.</param>
    /// <param name="needInverse">The goal is a point of the world instead.</param>
    public void MoveToLocalPosition(float x, float y, float speed, bool needInverse)
    {
        moveEndPoint = needInverse ? SeenFromParent(new(x, y)) : new(x, y);
        SetArchiveDataPosition(moveEndPoint.X, moveEndPoint.Y);
        SetMoveAnimType(MoveAnimType.MoveToLocalPoint);
    }

    void Glide()
    {
        var position = GetLocalPosition().XY;
        var isThere = moveTime >= 1 || Vector2.Distance(position, moveEndPoint) <= GlideEnd;
        Node.SetLocalXY(isThere ? moveEndPoint : Vector2.Lerp(position, moveEndPoint, moveTime));
        if (isThere) StopMoveAnim();
    }

    void Follow()
    {
        if (!moveToTrans.IsAlive())
        {
            StopMoveAnim();
            return;
        }
        var share = MathF.Min(4 * moveTime, 1);
        moveEndPoint = moveToTrans.Position.XY;
        var position = Vector2.Lerp(GetPosition().XY, moveEndPoint, share);
        SetPosition(position.X, position.Y);
        if (share < 1) return;
        moveToTrans = null;
        StopMoveAnim();
    }

    public void StopMoveAnim() => SetMoveAnimType(MoveAnimType.Static);

    /// <summary>Ends its fall, so that the next one sees who stands there.</summary>
    internal void LandAtOnce()
    {
        // What falls into water has noted where in the world that is, and not where on the water.
        var end = parentItem != null && IsWaterItem(parentItem.itemData) ? moveEndPoint : new(archiveData.x, archiveData.y);
        StopMoveAnim();
        SetLocalPosition(end.X, end.Y);
        depthSystem.SortBaseNode();
    }

    public MoveAnimType CurMoveAnimType() => moveAnimType;

    public void SetMoveAnimType(MoveAnimType val) => (moveAnimType, moveTime) = (val, 0);

    internal Vector2 SeenFromParent(Vector2 world) => Node.Parent?.PointToLocal(world) ?? world;
}
