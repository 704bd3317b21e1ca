namespace Brambletown.Game;

// Furniture that is put up in a house of the player's own.
public partial class BaseItem
{
    /// <summary>The house is being furnished.</summary>
    public bool isDIYModel;

    public bool IsDIY => itemData.diyType != ItemData.DIY_TYPE.NULL;

    /// <summary>Whether it stands where it may; always true for what is no decoration.</summary>
    public bool isDIYPlaceSuccess
    {
        get => !IsDIY || !archiveData.isDIYPlaceFailure;
        set
        {
            if (IsDIY) archiveData.isDIYPlaceFailure = !value;
        }
    }

    public virtual void IsDIYModel(bool val, bool resetPlaceResult) { }

    public virtual bool DIYCanDestroy() => false;

    public virtual void LateUpdateDIYRope() { }

    public virtual void LateUpdateDIYTransY() { }

    /// <summary>Moves the model of a thing that hangs lower the higher it is put.</summary>
    public virtual void LateUpdateDIYModelY(bool isForce) { }

    public virtual void LateUpdateCheckDIYPlace() { }
}
