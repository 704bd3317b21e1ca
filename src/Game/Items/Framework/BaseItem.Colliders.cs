namespace Brambletown.Game;

// What of the item can be touched and met.
public partial class BaseItem
{
    /// <summary>Children can't be touched, those that come later neither.</summary>
    public bool isSetChildsCollDisabled;

    /// <summary>Its parent keeps its children from being touched, as a shut cupboard does.</summary>
    protected bool IsShutIn => parentItem is { isSetChildsCollDisabled: true };

    /// <summary>A trigger reports what it meets: only while the item is dragged.</summary>
    public virtual void SetCollilderTriggerEnabled(bool val)
    {
        if (coll != null) coll.IsTrigger = val;
        if (diyUDColl != null) diyUDColl.IsTrigger = val;
        if (diyLRColl != null) diyLRColl.IsTrigger = val;
    }

    /// <summary>
    /// Switches the model's boxes and "SitCheckArea". Called with false when the item is being removed, and by
    /// <see cref="SetAllCollidersEnabled"/>.
    /// </summary>
    public virtual void SetColliderEnabled(bool val)
    {
        foreach (var box in modelColls) box.Enabled = val;
        sitCheckArea.SetObjectActive(val);
    }

    /// <summary>The item with its platforms and everything on it.</summary>
    public virtual void SetAllCollidersEnabled(bool val)
    {
        SetColliderEnabled(val);
        SetPlatformColliderEnable(val);
        SetChildsColliderEnabled(val);
    }

    /// <summary>
    /// Switches all colliders of the children, also of those attached later. Called by <see cref="SetAllCollidersEnabled"/>,
    /// and by what closes over its contents.
    /// </summary>
    public virtual void SetChildsColliderEnabled(bool val)
    {
        isSetChildsCollDisabled = !val;
        foreach (var child in childItems) child.SetAllCollidersEnabled(val);
    }

    public void SetModelCollSize(Vector2 size)
    {
        if (coll == null) return;
        coll.Size = size;
        LieAnew();
    }

    public void SetModelCollSize(float x, float y) => SetModelCollSize(new(x, y));

    public void SetModelCollOffset(Vector2 offset)
    {
        if (coll == null) return;
        coll.Offset = offset;
        LieAnew();
    }

    public void SetModelCollOffset(float x, float y) => SetModelCollOffset(new(x, y));
}
