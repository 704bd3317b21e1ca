namespace Brambletown.Game;

// An item moves by itself, in one way at a time.
public partial class BaseItem
{
    public enum MoveAnimType { Static, MoveToLocalPoint, MoveToTransform, FreeFallLocalPoint, Bounce, Slide, Skating, Ski }

    public MoveAnimType moveAnimType;

    /// <summary>Swallowed by a ride: it stays as it is.</summary>
    public bool stopMoveAnim;

    /// <summary>Where the motion ends, and the node that it follows.</summary>
    public Vector2 moveEndPoint;
    public Node? moveToTrans;

    public bool needRebound;
    public float startMoveX, startMoveY, moveTime, moveSpeed, newX, newY;
    public float accSpeed = 30, accSpeedX, accSpeedY, moveYInitV;
    public int reboundNum;
    public bool isDown;

    void LateUpdateMoveAnim()
    {
    }

    public void MoveToLocalPosition(float x, float y, float speed, bool needInverse)
    {
    }

    public void StartBounce(float v)
    {
    }

    /// <summary>A fall has ended.</summary>
    public virtual void FreeFallComplete() { }

    public void StopMoveAnim()
    {
    }

    public MoveAnimType CurMoveAnimType() => moveAnimType;

    public void SetMoveAnimType(MoveAnimType val) => moveAnimType = val;

    /// <summary>Everybody on it; who sits on somebody's lap isn't looked for.</summary>
    public List<BaseItem> GetCharacters() => [];
}
