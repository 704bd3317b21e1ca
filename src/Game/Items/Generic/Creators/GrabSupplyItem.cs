namespace Brambletown.Game;

/// <summary>A supply that puts a product under the finger as soon as that comes down, to be dragged away.</summary>
public abstract class GrabSupplyItem : SupplyItem
{
    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        // A finger that has caught it in its fall is carrying it now, and can't carry a product as well.
        if (!isDrag && !isDIYModel && itemData.createIds != null) Grab(touchEventData);
    }

    protected abstract void Grab(TouchEventData finger);

    /// <summary>Makes a product, which takes over the finger. False if there is none.</summary>
    protected bool HandOver(TouchEventData finger, Vector2 at)
    {
        if (TakeFromSupply(at) is not { } product) return false;
        PutUnderFinger(finger, product);
        return true;
    }
}
