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

    /// <summary>Its upright shape and a strip along its foot: neither may cross a border of the house.</summary>
    public BoxCollider? diyUDColl, diyLRColl;

    const float LR_PLACE_AREA_HEIGHT = 0.01f;

    void InitDecoration()
    {
        if (itemData.diyType == ItemData.DIY_TYPE.WALL_FRONT) return;
        var (upDown, leftRight) = (Node.Find("DIYUD"), Node.Find("DIYLR"));
        if (isDIYObj)
        {
            if (upDown == null) Log.Error($"{itemData.id}未配置DIYUD! (the decoration has no node DIYUD)");
            upDown.Destroy();
            leftRight.Destroy();
            return;
        }
        leftRight ??= CopyBeside(upDown, "DIYLR");
        diyUDColl = upDown?.GetComponent<BoxCollider>();
        diyLRColl = leftRight?.GetComponent<BoxCollider>();
        if (diyLRColl != null)
        {
            var size = diyLRColl.Size;
            diyLRColl.Offset -= new Vector2(0, (size.Y - LR_PLACE_AREA_HEIGHT) / 2);
            diyLRColl.Size = size with { Y = LR_PLACE_AREA_HEIGHT };
        }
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

    /// <summary>A list shows a decoration without some of its parts. Call it again after showing or rebuilding parts of the model.</summary>
    public void UpdateDIYHideObjs()
    {
        if (!isDIYObj || itemData.diyHideObjs is not { } names) return;
        foreach (var name in names) model?.Find(name).SetObjectActive(false);
    }

    /// <summary>For the start (true) and the end of furnishing a house. Nothing calls it yet.</summary>
    public virtual void IsDIYModel(bool val, bool resetPlaceResult) { }

    /// <summary>Called when its picture has changed, for the outline that it has while a house is being furnished. There is none yet.</summary>
    public void UpdateDIYState() { }

    /// <summary>True if the item may be deleted while a house is being furnished. Nothing asks yet.</summary>
    public virtual bool DIYCanDestroy() => false;

    /// <summary>The first step of <see cref="LateTick"/>, for the ropes of a hanging decoration. Not called at rest.</summary>
    public virtual void LateUpdateDIYRope() { }

    /// <summary>A step of <see cref="LateTick"/>, for keeping a dragged decoration within its heights. Not called at rest.</summary>
    public virtual void LateUpdateDIYTransY() { }

    /// <summary>Moves the model of a thing that hangs lower the higher it is put.</summary>
    public virtual void LateUpdateDIYModelY(bool isForce) { }

    /// <summary>
    /// A step of <see cref="LateTick"/>, for checking whether a dragged decoration may stand where it is. Not called at rest.
    /// </summary>
    public virtual void LateUpdateCheckDIYPlace() { }

    /// <summary>Looks for a place where the house lets it stand.</summary>
    public bool CheckDIYPlaceArea(bool needFindPlacePoint, bool ignoreLRUDColl, bool needMoveAnim, int checkNum, float checkDif) => false;

    /// <summary>Forgets which borders it crosses.</summary>
    public void ClearDIYUDLRData() { }

    /// <summary>What has to be on the delete button.</summary>
    public Vector2 GetDIYDeletePosition() => (model ?? Node).Position.XY + (coll?.Offset ?? default);
}
