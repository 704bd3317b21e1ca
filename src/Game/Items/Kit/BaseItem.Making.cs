namespace Brambletown.Game;

// Items that make others, up to their row's createAmount at a time, and items that turn into others.
public partial class BaseItem
{
    /// <summary>Fewer of its products exist than the row allows. One counts until it is gone for good, wherever it is taken.</summary>
    protected bool IsBelowLimit => archiveData.createIndexs.Count < itemData.createAmount;

    /// <summary>The row names products, and another one is allowed.</summary>
    protected bool CanMake => itemData.createIds is { Length: > 0 } && IsBelowLimit;

    /// <summary>From where a product looks for its landing place: the child "DropPoint", or else just below the item.</summary>
    protected Vector2 DropPoint => model?.Find("DropPoint")?.Position.XY ?? GetPosition().XY - new Vector2(0, 0.2f);

    /// <summary>
    /// Makes a product at a child of the model, and counts it. It hangs in the air: drop it or attach it. None at the limit, or
    /// if it can't be made.
    /// </summary>
    /// <param name="at">The child's path.</param>
    /// <param name="id">What to make; one of the row's <c>createIds</c>, by chance, if left out.</param>
    protected BaseItem? Make(string at = "CreatePoint", string? id = null) => Make(Child(at).Position.XY, id);

    /// <summary>The same at a point of the world.</summary>
    protected BaseItem? Make(Vector2 at, string? id = null)
    {
        if (id == null ? !CanMake : !IsBelowLimit) return null;
        id ??= Chance.Pick(itemData.createIds!);
        var product = Scene.Instance.CreateItem(id, at.X, at.Y);
        if (product == null) LogBadData($"{id} can't be made: it has no row, or isn't among the createIds");
        AddCreateItem(product);
        return product;
    }

    /// <summary>The prize that was won, by its place in the row's <c>createIds</c>. A list that is too short gives the refusal, and none.</summary>
    protected string? PrizeId(int index)
    {
        if (itemData.createIds is { } ids && index >= 0 && index < ids.Length) return ids[index];
        LogBadData($"createIds has no prize {index}");
        Sound(AudioConst.ERROR);
        return null;
    }

    /// <summary>Makes that prize at a child of the model, as <see cref="Make(string, string)"/> does. At the limit it is silent.</summary>
    protected BaseItem? MakePrize(int index, string at = "CreatePoint") => IsBelowLimit && PrizeId(index) is { } id ? Make(at, id) : null;

    /// <summary>Attaches a product to this item at once, in the way that its row has for what is put on it. The caller sorts.</summary>
    protected bool AttachProduct(BaseItem product) => AttachItem(
        product, itemData.placeSortType, GetAttachTypeByPlaceAttachType(itemData.placeAttachType), updatePosition: true, attachTypeIndex: -1);

    /// <summary>Puts a product under the finger that has just come down on this item, to be dragged away at once.</summary>
    protected void PutUnderFinger(TouchEventData finger, BaseItem product)
    {
        // No TouchUp will come for this press: it mustn't grow into a drag.
        (isWaitCheckDrag, lastTouchEvtData) = (false, null);
        finger.selectItem = product;
        product.TouchDown(finger);
        product.CheckDrag(finger.curPos, finger.inSBArea);
        product.givenTo = finger;
    }

    /// <summary>Counts an item that it hasn't made as its own product. Whoever did make it has room for another one then.</summary>
    protected void AdoptProduct(BaseItem item)
    {
        if (item.archiveData.createParentIndex != archiveData.index) Scene.Instance.RemoveCreateParentRelevance(item);
        AddCreateItem(item);
    }

    /// <summary>To be asked before something that somebody has put here is adopted: a bin takes all products, but there is only one heart key.</summary>
    protected static bool IsReplaceable(BaseItem item) => item.CanEat() || item.CanDestory();

    /// <summary>Leaves whatever it hangs on for a box, which hides it until a tap. The caller drops or attaches the box.</summary>
    public void PackInto(BaseItem box)
    {
        // Another finger may have it.
        Scene.Instance.ReleaseDragItem(this);
        ReleaseFromParent();
        box.AttachItem(this, DepthType.Back, AttachType.Pack, updatePosition: false, attachTypeIndex: -1);
    }

    /// <summary>Turns into another kind, which drops from where this one is. None if the scene refuses: this one stays then.</summary>
    /// <param name="id">The first of the row's <c>changeIds</c> if left out.</param>
    protected BaseItem? ChangeInto(string? id = null)
    {
        if ((id ?? itemData.changeIds?.FirstOrDefault()) is not { } kind) return null;
        var position = GetPosition().XY;
        var changed = Scene.Instance.ChangeItem(this, kind);
        changed?.DropDown(position);
        return changed;
    }

    /// <summary>Turns into another kind with a bang and a sparkle. The new one takes this one's place on its parent.</summary>
    /// <param name="id">What it becomes.</param>
    /// <param name="smokeHeight">How far above its foot the puff is.</param>
    /// <param name="blinkHeight">The same for the sparkle.</param>
    /// <param name="gap">How far before it they are.</param>
    /// <param name="updatePosition">The parent puts the new one in its place, as after loading.</param>
    /// <param name="puff">Another effect in place of the smoke.</param>
    /// <returns>None if the scene refuses: this one stays then.</returns>
    public BaseItem? ChangeInPlace(
        string id, float smokeHeight = 0.4f, float blinkHeight = 0.4f, double gap = ZAxisConst.ITEM_INSIDE_EFC, bool updatePosition = false,
        string puff = EffectConst.EXPLODE_1)
    {
        var (parent, how, depth) = (parentItem, attachType, depthSystem.depthType);
        if (Scene.Instance.ChangeItem(this, id) is not { } changed) return null;
        if (parent?.AttachItem(changed, depth, how, updatePosition, attachTypeIndex: -1) != true) changed.DropDown(changed.GetPosition().XY);
        else changed.TakeRest();
        changed.ShowChange(smokeHeight, blinkHeight, gap, puff);
        return changed;
    }

    /// <summary>
    /// Turns into another kind that takes over the parent and the children, and doesn't fall. The caller shows the change.
    /// </summary>
    /// <returns>None if the scene refuses: this one stays then, with all that it carries.</returns>
    protected BaseItem? ChangeWithChildren(string id)
    {
        if (!Scene.Instance.CanChangeInto(id)) return null;
        var (parent, how, depth) = (parentItem, attachType, depthSystem.depthType);
        var children = new List<OldChildData>();
        foreach (var child in childItems) children.Add(new(child, child.depthSystem.depthType, child.attachType));
        ReleaseAllAttachItems();
        if (Scene.Instance.ChangeItem(this, id) is not { } changed) return null;
        foreach (var (child, childDepth, childHow) in children)
            if (!changed.AttachItem(child, childDepth, childHow, updatePosition: true, attachTypeIndex: -1)) child.DropDown(child.GetPosition().XY);
        // A hand has to find the new one's grip, and can't take it if that needs both hands and the other one is full.
        var updatePosition = how is AttachType.LeftHandTake or AttachType.RightHandTake;
        if (parent?.AttachItem(changed, depth, how, updatePosition, attachTypeIndex: -1) == false) changed.DropDown(changed.GetPosition().XY);
        else changed.TakeRest();
        return changed;
    }

    /// <summary>For an item that is new or looks new, once it is dropped or attached: sorts it, bangs, puffs and sparkles.</summary>
    public void ShowChange(
        float smokeHeight = 0.4f, float blinkHeight = 0.4f, double gap = ZAxisConst.ITEM_INSIDE_EFC, string puff = EffectConst.EXPLODE_1)
    {
        depthSystem.SortBaseNode();
        Sound(AudioConst.EXPLODE);
        ShowMagic(smokeHeight, blinkHeight, gap, puff);
    }
}
