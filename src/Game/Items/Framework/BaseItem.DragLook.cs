namespace Brambletown.Game;

// A dragged item is lifted to the finger, grows a little and tilts. A decoration that can't stand anywhere hovers.
public partial class BaseItem
{
    public enum ZoomAnimType { Static, ZoomIn, ZoomOut }

    public enum DragMoveAnimType { Static, MoveUp }

    public enum DragFloatAnimType { Static, Float }

    const float MAX_ZOOM_TIME = 0.14f, ZOOM_IN_SIZE = 0.12f, DRAG_MOVE_UP_ANIM_TIME = 0.2f;

    /// <summary>How far a hovering thing goes up and down, and how fast.</summary>
    const float HoverHeight = 0.1f, HoverSpeed = 1.2f;

    public ZoomAnimType zoomAnimType;
    public float zoomTime, zoomSize = 1;

    public DragMoveAnimType dragMoveAnimType;
    public float dragMoveUpTime;

    public DragFloatAnimType dragFloatAnimType;
    public float dragFloatAnimTimer, dragFloatDifY;

    /// <summary>It hovers no more, but is still sinking back.</summary>
    public bool isStopDragFloatAnim;

    public void ZoomIn() => zoomAnimType = ZoomAnimType.ZoomIn;

    public void ZoomOut() => zoomAnimType = ZoomAnimType.ZoomOut;

    public void ResetDragScale()
    {
        var size = isDrag ? 1 + ZOOM_IN_SIZE : 1;
        SetLocalScale(size, size);
    }

    void LateUpdateZoomAnim()
    {
        if (zoomAnimType == ZoomAnimType.Static) return;
        var (goal, way) = zoomAnimType == ZoomAnimType.ZoomIn ? (MAX_ZOOM_TIME, Clock.FrameTime) : (0, -Clock.FrameTime);
        zoomTime = Math.Clamp(zoomTime + way, 0, MAX_ZOOM_TIME);
        if (zoomTime == goal) zoomAnimType = ZoomAnimType.Static;
        zoomSize = 1 + zoomTime / MAX_ZOOM_TIME * ZOOM_IN_SIZE;
        SetLocalScale(zoomSize, zoomSize);
    }

    /// <summary>Begins to bring it to its place at the finger.</summary>
    public void MoveUp() => (dragMoveAnimType, dragMoveUpTime) = (DragMoveAnimType.MoveUp, 0);

    void LateUpdateDragMoveAnim()
    {
        if (dragMoveAnimType != DragMoveAnimType.MoveUp) return;
        dragMoveUpTime = MathF.Min(dragMoveUpTime + Clock.FrameTime, DRAG_MOVE_UP_ANIM_TIME);
        if (dragMoveUpTime == DRAG_MOVE_UP_ANIM_TIME) dragMoveAnimType = DragMoveAnimType.Static;
        var share = dragMoveUpTime / DRAG_MOVE_UP_ANIM_TIME;
        // How much of the place where it was taken is kept: nothing, all of it, or only how far to the side.
        if (itemData.dragType == 0) originalDifValX *= 1 - share;
        if (itemData.dragType is 0 or 2) originalDifValY *= 1 - share;
        dragDifVal = new(originalDifValX + itemData.dragX * share, originalDifValY + itemData.dragY * share);
    }

    /// <summary>Turns to the angle at which it is dragged, or back.</summary>
    public virtual void PlayDragRotateAnim(bool isBack)
    {
        var angle = isBack ? CalculateAngle() : itemData.dragAngle;
        RotateToAngle(angle, ROTATE_ANIM_SPEED);
        if (coll == null) return;
        var dir = GetLyingDir(angle);
        if (dir >= 0) CalculateModelOffset(dir);
        else if (!itemData.hadDIYModelRange) (targetModelOffsetX, targetModelOffsetY) = (originalModelOffsetX, originalModelOffsetY);
    }

    public void SetDragFloatAnim(DragFloatAnimType val)
    {
        if (val == dragFloatAnimType) return;
        dragFloatAnimTimer = 0;
        if (val == DragFloatAnimType.Static) isStopDragFloatAnim = true;
        dragFloatAnimType = val;
    }

    void LateUpdateDragFloatAnim()
    {
        if (dragFloatAnimType == DragFloatAnimType.Float)
        {
            dragFloatAnimTimer -= HoverSpeed * Clock.FrameTime;
            dragFloatDifY = HoverHeight * (1 - MathF.Cos(dragFloatAnimTimer));
        }
        else
        {
            if (!isStopDragFloatAnim) return;
            dragFloatDifY = MathF.Max(dragFloatDifY - Clock.FrameTime / HoverSpeed, 0);
            isStopDragFloatAnim = dragFloatDifY > 0;
        }
        model.SetLocalXY(originalModelOffsetX, curModelOffsetY + dragFloatDifY);
    }
}
