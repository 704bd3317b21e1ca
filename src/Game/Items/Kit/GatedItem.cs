namespace Brambletown.Game;

/// <summary>
/// An item that closes over its contents. While it is shut, nobody can switch its children and platforms on, not even a
/// cupboard that opens around it.
/// </summary>
public abstract class GatedItem : BaseItem
{
    /// <summary>Other items of the place, such as shelves, whose platforms and children are switched along with its own.</summary>
    protected readonly List<BaseItem> platformItems = [];

    /// <summary>Two items may name each other as platform items.</summary>
    bool isPassingOn;

    protected abstract bool IsShut { get; }

    /// <summary>An open box in a shut cupboard is out of reach, too.</summary>
    bool IsOutOfReach => IsShut || IsShutIn;

    /// <summary>Call it whenever <see cref="IsShut"/> has changed. Children that come later are switched as they come.</summary>
    protected void SwitchContents()
    {
        SetPlatformColliderEnable(!IsShut);
        SetChildsColliderEnabled(!IsShut);
    }

    public override void SetPlatformColliderEnable(bool val)
    {
        if (val && IsOutOfReach) return;
        base.SetPlatformColliderEnable(val);
        SetPlatformItemsColliderEnable(val);
    }

    public override void SetChildsColliderEnabled(bool val)
    {
        if (val && IsOutOfReach) return;
        base.SetChildsColliderEnabled(val);
        SetPlatformItemsChildsColliderEnable(val);
    }

    public virtual void SetPlatformItemsColliderEnable(bool val) => PassOn(val, static (item, on) => item.SetPlatformColliderEnable(on));

    public void SetPlatformItemsChildsColliderEnable(bool val) => PassOn(val, static (item, on) => item.SetChildsColliderEnabled(on));

    void PassOn(bool val, Action<BaseItem, bool> switchItem)
    {
        if (isPassingOn) return;
        isPassingOn = true;
        foreach (var item in platformItems)
            if (item.IsAlive() && !item.isDestroy) switchItem(item, val);
        isPassingOn = false;
    }
}
