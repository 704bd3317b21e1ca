namespace Brambletown.Game;

// Furniture that is put up in a house of the player's own.
public partial class BaseItem
{
    /// <summary>The house is being furnished.</summary>
    public bool isDIYModel;

    /// <summary>It is held over the bin of the box from which decorations come.</summary>
    public bool isDIYCanDestroy;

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

    /// <summary>Can be moved only while the house is being furnished.</summary>
    bool IsFurniture => IsDIY || itemData.diyModelDrag;

    /// <summary>For the start and the end of furnishing a house: what plays by itself stops then.</summary>
    /// <param name="val">It starts.</param>
    /// <param name="resetPlaceResult">A new decoration stands nowhere yet.</param>
    public virtual void IsDIYModel(bool val, bool resetPlaceResult)
    {
        isDIYModel = val;
        if (IsScriptType(ItemScriptTypeConst.CHARACTER))
        {
            // Nobody stands in the way.
            if (needHide) return;
            SetVisible(!val);
            if (!InStorageBox()) PlayDisappearEfc();
            return;
        }
        if (IsFurniture)
        {
            if (resetPlaceResult && IsDIY) SetIsDIYPlaceSuccess(false);
            UpdateDIYState();
            if (!val) SetDIYBtnVisible(false);
        }
        if (itemData.hadDIYModelRange) SetDIYRopeVisible(val);
    }

    /// <summary>True if the item may be deleted while a house is being furnished: people never are.</summary>
    public virtual bool DIYCanDestroy() => !IsCharacter();

    /// <summary>What has to be on the delete button.</summary>
    public Vector2 GetDIYDeletePosition() => (model ?? Node).Position.XY + (coll?.Offset ?? default);

    /// <summary>A list shows a decoration without some of its parts. Call it again after showing or rebuilding parts of the model.</summary>
    public void UpdateDIYHideObjs()
    {
        if (!isDIYObj || itemData.diyHideObjs is not { } names) return;
        foreach (var name in names) model?.Find(name).SetObjectActive(false);
    }

    void InitDecoration()
    {
        if (itemData.diyType == ItemData.DIY_TYPE.WALL_FRONT) return;
        if (isDIYObj)
        {
            Node.Find("DIYUD").Destroy();
            Node.Find("DIYLR").Destroy();
            return;
        }
        InitBorderTriggers();
        InitRopes();
    }

    /// <summary>What hangs from a ceiling has ropes as long as its row says. They grow upward.</summary>
    void InitRopes()
    {
        for (var i = 0; i < itemData.diyRopeNames?.Length; i++)
        {
            var rope = model?.Find(itemData.diyRopeNames[i]);
            if (rope == null) Log.Error(itemData.id + " DIY ROPE DATA ERROR");
            if (rope?.GetComponent<SpriteRenderer>() is not { Sprite: { } sprite } renderer) continue;
            var size = renderer.DrawMode == SpriteDrawMode.Simple ? sprite.Size : renderer.DrawnSize;
            var length = itemData.diyRopeLens![i];
            rope.SetLocalY(rope.LocalPosition.Y + (length - size.Y) / 2);
            renderer.DrawMode = SpriteDrawMode.Sliced;
            renderer.DrawnSize = size with { Y = length };
        }
    }
}
