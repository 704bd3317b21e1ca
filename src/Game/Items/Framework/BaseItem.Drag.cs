namespace Brambletown.Game;

// The item follows the finger.
public partial class BaseItem
{
    public const float DRAG_SPEED = 20;

    public bool isDrag;

    /// <summary>Where the finger is, and how far from it the item goes.</summary>
    public Vector2 dragPosition, dragDifVal;
    public float originalDifValX, originalDifValY;

    /// <summary>A decoration that stands nowhere keeps its place on the screen.</summary>
    public Vector2 touchUpCameraPosDif;

    /// <summary>Starts a drag.</summary>
    public virtual void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
    }

    public virtual void LateUpdateDrag()
    {
    }

    public virtual void UpdateDragPosition(double z)
    {
    }

    public virtual void UpdateDragPosition(Vector2 dragPosition, Vector2 dragDifVal, double z)
    {
    }

    /// <summary>Ends a drag.</summary>
    public void ReleaseDrag(TouchEventData touchEventData, bool needCheckColls)
    {
    }

    public virtual void IsDrag(bool val) => isDrag = val;

    public bool IsDrag() => isDrag;

    public bool InDrag() => isDrag;

    /// <summary>Also a decoration that was let go where it can't stand.</summary>
    public bool IsInDragItemList() => isDrag;

    public Vector2 GetDragDifVal() => dragDifVal;

    public virtual void OnParentDrag() { }

    public virtual void OnParentReleaseDrag() { }
}
