namespace Brambletown.Game;

// Down a slide and down a slope. The ride knows the way, and ends it.
public partial class BaseItem
{
    public ISlide? slideItem;
    public ISkiRun? skiRunItem;

    /// <summary>Placed there, but not off yet.</summary>
    public bool isWaitSlide, isWaitSki;

    float startSlideX, startSlideY;
    int skiRunNum;

    public bool IsWaitSlide { get => isWaitSlide; set => isWaitSlide = value; }

    public bool IsWaitSki { get => isWaitSki; set => isWaitSki = value; }

    /// <param name="targetPoint">Where the slide ends, in the world.</param>
    /// <param name="startX">What the slide wants to hear again when it is asked for the way.</param>
    /// <param name="startY">The same.</param>
    /// <param name="slideItem">The slide.</param>
    public void StartSlide(Vector2 targetPoint, float startX, float startY, ISlide slideItem)
    {
        isWaitSlide = false;
        this.slideItem = slideItem;
        (startSlideX, startSlideY) = (startX, startY);
        startMove = GetPosition().XY;
        moveEndPoint = targetPoint;
        NoteLocalPosition();
        SetMoveAnimType(MoveAnimType.Slide);
    }

    /// <summary>The way of those who slide down here.</summary>
    public virtual Vector2 GetSlidePoint(float startMoveX, float startMoveY, Vector2 targetPoint, float startSlideX, float startSlideY, float moveTime) => targetPoint;

    void Slide()
    {
        if (slideItem is not { } slide)
        {
            StopMoveAnim();
            return;
        }
        // In short steps: the way goes on beyond the end, and a slow frame would carry it far along that.
        var time = moveTime - Clock.FrameTime;
        Vector2 point;
        bool isThere;
        do
        {
            time = MathF.Min(time + GameConst.MAX_FRAME_INTERVAL, moveTime);
            point = slide.GetSlidePoint(startMove.X, startMove.Y, moveEndPoint, startSlideX, startSlideY, time);
            isThere = slide.IsArrive(point.X, point.Y, moveEndPoint);
        }
        while (!isThere && time < moveTime);
        if (isThere) point = new(slide.ArriveCalculateX(point.X, moveEndPoint), slide.ArriveCalculateY(point.Y, moveEndPoint));
        SetPosition(point.X, point.Y);
        NoteLocalPosition();
        if (!isThere) return;
        StopMoveAnim();
        slide.Arrive(this);
    }

    /// <param name="skiRunNum">Which run of the slope.</param>
    /// <param name="skiRunItem">The slope.</param>
    /// <param name="needRandomFaceState">Has no effect here.</param>
    public void StartSki(int skiRunNum, ISkiRun skiRunItem, bool needRandomFaceState)
    {
        isWaitSki = false;
        (this.skiRunNum, this.skiRunItem) = (skiRunNum, skiRunItem);
        NoteLocalPosition();
        SetMoveAnimType(MoveAnimType.Ski);
    }

    /// <summary>Called when the item has arrived at the end of its run: it forgets the slope.</summary>
    public virtual void StopSki() => skiRunItem = null;

    void Ski()
    {
        var isThere = true;
        if (skiRunItem is { } slope)
        {
            var from = GetPosition().XY;
            var point = slope.GetSkiPoint(from, Clock.FrameTime, skiRunNum);
            isThere = slope.IsArrive(point.X, point.Y);
            SetLocalRotationZ(slope.GetSkiAngle(isThere ? point : from));
            if (isThere) point = new(slope.ArriveCalculateX(point.X), slope.ArriveCalculateY(point.Y));
            SetPosition(point.X, point.Y);
        }
        NoteLocalPosition();
        if (!isThere) return;
        StopMoveAnim();
        var run = skiRunItem;
        StopSki();
        run?.Arrive(this);
    }

    protected void NoteLocalPosition() => SetArchiveDataPosition(GetLocalPosition().X, GetLocalPosition().Y);
}
