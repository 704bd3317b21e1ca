namespace Brambletown.Game;

// Motions along a slide, on a rink and down a slope. The ride knows the way.
public partial class BaseItem
{
    const float SKATING_A = 1.5f;

    public BaseItem? slideItem;
    public ISkiRun? skiRunItem;
    public ISkatingRink? skatingRinkItem;

    /// <summary>Placed there, but not off yet.</summary>
    public bool isWaitSlide, isWaitSki, waitSkateAnim;

    public float startSlideX, startSlideY;
    public int skiRunNum;

    /// <summary>Degrees, 0 up and 90 to the right; and units a second.</summary>
    public float skateAngle, skateV;
    public float skateTimer, skateLeftRange, skateRightRange;

    public bool IsWaitSlide { get => isWaitSlide; set => isWaitSlide = value; }

    public bool IsWaitSki { get => isWaitSki; set => isWaitSki = value; }

    public bool IsWaitShate { get => waitSkateAnim; set => waitSkateAnim = value; }

    public void StartSlide(Vector2 targetPoint, float startX, float startY, BaseItem slideItem)
    {
    }

    /// <summary>Where on the slide somebody is after that time.</summary>
    public virtual Vector2 GetSlidePoint(float startMoveX, float startMoveY, Vector2 targetPoint, float startSlideX, float startSlideY, float moveTime) => targetPoint;

    public virtual void StartSkating(ISkatingRink item)
    {
    }

    public virtual void StopSkating()
    {
    }

    public void SetSkatingParms(float v, float angle)
    {
    }

    public void AddSkatingParms(float v, float angle)
    {
    }

    public void HitOtherItem(BaseItem item)
    {
    }

    public void StartSki(int skiRunNum, ISkiRun skiRunItem, bool needRandomFaceState)
    {
    }

    public virtual void StopSki()
    {
    }
}
