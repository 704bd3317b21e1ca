namespace Brambletown.Game;

// How a dragged item looks and sounds: it lifts, grows and tilts, with an effect and a sound of its own.
public partial class BaseItem
{
    public enum ZoomAnimType { Static, ZoomIn, ZoomOut }

    public enum DragMoveAnimType { Static, MoveUp }

    public enum DragFloatAnimType { Static, Float }

    const float MAX_ZOOM_TIME = 0.14f, ZOOM_IN_SIZE = 0.12f, DRAG_MOVE_UP_ANIM_TIME = 0.2f;

    public ZoomAnimType zoomAnimType;
    public float zoomTime, zoomSize;

    public DragMoveAnimType dragMoveAnimType;
    public float dragMoveUpTime;

    /// <summary>A decoration that can't stand anywhere hovers.</summary>
    public DragFloatAnimType dragFloatAnimType;
    public float dragFloatAnimTimer, dragFloatDifY;
    public bool isStopDragFloatAnim;

    public Node? dragEfc;
    public double dragEfcZ;
    public int dragEfcSortType;

    public void ZoomIn()
    {
    }

    public void ZoomOut()
    {
    }

    public void ResetDragScale()
    {
    }

    void LateUpdateZoomAnim()
    {
    }

    public void MoveUp()
    {
    }

    void LateUpdateDragMoveAnim()
    {
    }

    public void SetDragFloatAnim(DragFloatAnimType val)
    {
    }

    void LateUpdateDragFloatAnim()
    {
    }

    /// <summary>Turns to the angle at which it is dragged, or back.</summary>
    public virtual void PlayDragRotateAnim(bool isBack)
    {
    }

    /// <param name="z">How far before its anchor.</param>
    /// <param name="sortType">1 before all that the item carries, 2 behind it, 0 just there.</param>
    public virtual void PlayDragEffect(double z, int sortType)
    {
    }

    public virtual void StopDragEffect()
    {
    }

    public void SetEffectLoop(Node? effect, bool val)
    {
    }

    public virtual void PlayDragSound()
    {
    }

    public virtual void StopDragSound()
    {
    }
}
