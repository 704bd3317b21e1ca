namespace Brambletown.Game;

// Some decorations stay between two heights. The model of others is elsewhere than the item: a lamp hangs from the ceiling above it.
public partial class BaseItem
{
    /// <summary>A step of <see cref="LateTick"/>: keeps a dragged decoration within its heights. Not called at rest.</summary>
    public virtual void LateUpdateDIYTransY()
    {
        if (itemData.hadDIYTransRange && isDrag && isDIYModel) UpdateDIYTransY();
    }

    public void UpdateDIYTransY()
    {
        var y = GetPosition().Y;
        var within = WithinDIYTransRange(y);
        if (y != within) SetPositionY(within);
    }

    float WithinDIYTransRange(float y) => itemData.hadDIYTransRange
        ? MathF.Max(MathF.Min(y, itemData.diyTransWorldMaxY), itemData.diyTransWorldMinY) : y;

    /// <summary>A step of <see cref="LateTick"/>: keeps the model of a dragged decoration at its height. Not called at rest.</summary>
    public virtual void LateUpdateDIYModelY(bool isForce)
    {
        if (isForce || isDrag && isDIYModel) UpdateDIYModelY();
    }

    /// <summary>Puts the model where the height of the item says.</summary>
    public void UpdateDIYModelY()
    {
        if (!itemData.hadDIYModelRange || model == null) return;
        var (low, high) = (itemData.diyModelWorldMinY, itemData.diyModelWorldMaxY);
        var y = GetPosition().Y;
        var share = y <= low ? 0 : y >= high ? 1 : (y - low) / (high - low);
        model.SetY(float.Lerp(itemData.diyModelMinY, itemData.diyModelMaxY, share));
        curModelOffsetY = targetModelOffsetY = model.LocalPosition.Y;
    }
}
