using System.Text.Json.Nodes;
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

/// <summary>
/// Clothes that lie about in a small heap, on which another thing can lie. Under the finger and on a hanger they are seen
/// whole, drawn from the same parts as on a body.
/// </summary>
public abstract class FoldableGarment : Garment
{
    public enum State { Fold, Unfold }

    public State state;

    /// <summary>The print on a grown-up's top; 0 is none.</summary>
    public int topsIconId;

    /// <summary>The two looks.</summary>
    private protected Node? fold, body;
    bool isInitBody;

    /// <summary>Nothing lies on it.</summary>
    private protected bool IsFree => childItems.Count == 0;

    private protected void InitFold(string name, Sprite? sprite)
    {
        (fold, body) = (model?.Find(name), model?.Find("Body"));
        if (fold?.GetComponent<SpriteRenderer>() is not { } renderer) return;
        renderer.Sprite = sprite;
        // It stands on the item's foot, wherever its picture has its middle.
        if (sprite != null) fold.SetLocalXY(0, -sprite.Bounds.Min.Y);
    }

    /// <summary>Draws it whole, when it is first seen so.</summary>
    private protected abstract void InitBody(Node body);

    /// <summary>The slots over which it is put on.</summary>
    private protected virtual bool IsWornAt(Slot slot) => slot == Slot.Body;

    /// <summary>False if it doesn't fit.</summary>
    private protected abstract bool Dress(BaseItem wearer);

    /// <summary>What can be touched of it: the middle and the size; none if that stays as drawn.</summary>
    private protected virtual (Vector2 Offset, Vector2 Size)? GetBox(State val) => null;

    public virtual void SetState(State val)
    {
        if (val == state) return;
        state = val;
        var isUnfolded = val == State.Unfold;
        if (isUnfolded && !isInitBody && body != null)
        {
            isInitBody = true;
            InitBody(body);
        }
        fold.SetObjectActive(!isUnfolded);
        body.SetObjectActive(isUnfolded);
        SetPlatformEnabled(!isUnfolded);
        if (GetBox(val) is not { } box) return;
        SetModelCollOffset(box.Offset);
        SetModelCollSize(box.Size);
    }

    private protected override void UpdateLook()
    {
        SetState(IsHanging ? State.Unfold : State.Fold);
        FitHem(hangs: IsHanging);
    }

    /// <summary>
    /// A skirt hangs out of the box of a top. The drawing's second one is for what is down there, and only for the finger that
    /// takes it off its hanger.
    /// </summary>
    void FitHem(bool hangs)
    {
        if (modelColls is not [var box, var hem]) return;
        (hem.Offset, hem.Size, hem.Enabled) = (box.Offset, box.Size, false);
        if (!hangs || body?.Find("Tops/Sprite")?.GetComponent<SpriteRenderer>() is not { Sprite: not null } skirt) return;
        var (end, corner) = (model!.PointToLocal(skirt.Bounds.Min), model.PointToLocal(skirt.Bounds.Max));
        var height = box.Offset.Y - box.Size.Y / 2 - end.Y;
        if (height <= 0) return;
        hem.Offset = new((end.X + corner.X) / 2, end.Y + height / 2);
        hem.Size = new(MathF.Abs(corner.X - end.X), height);
        hem.Enabled = box.Enabled;
    }

    public override void ResetState()
    {
        base.ResetState();
        // It was hung up folded, and is longer now.
        if (attachType is AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint)
            parentItem!.SetItemPlacePointPos(this, GetPlacePointPos(attachType), updatePosition: true);
    }

    private protected bool IsHanging => attachType is AttachType.PlaceUpperPoint or AttachType.PlaceCenterPoint || IsOnHanger;

    private protected bool IsOnHanger => parentItem != null && IsHanger(parentItem);

    static bool IsHanger(BaseItem item) => item.IsType(ItemTypeConst.HANGER) || item.IsScriptType(ItemScriptTypeConst.CLOTHING_MACHINE);

    /// <summary>
    /// With something on it, it can't be hung up: that would have nothing to lie on any more. And what somebody takes off
    /// makes no pile: it would soon be a tower before their legs.
    /// </summary>
    public override bool CanPlaceOnItem(BaseItem platform) =>
        (IsFree || !HangsFrom(platform)) && !(isLaidAside && platform is FoldableGarment) && base.CanPlaceOnItem(platform);

    static bool HangsFrom(BaseItem platform) => IsHanger(platform)
        || platform.itemData.placeAttachType is GameConst.ATTACH_TYPE_UPPER_POINT or GameConst.ATTACH_TYPE_CENTER_POINT;

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        if (!isDrag) return;
        if (IsFree) SetState(State.Unfold);
        FitHem(hangs: false);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        CheckState();
    }

    public override void CheckColls()
    {
        if (IsFree)
        {
            foreach (var touched in FindSlots(IsWornAt))
            {
                if (touched.item.InStorageBox() || !Dress(touched.item)) continue;
                CheckState();
                return;
            }
        }
        base.CheckColls();
    }

    public override bool CanAttatchItem(BaseItem? item) => IsFree && base.CanAttatchItem(item);

    public override bool CanPlaceItem(BaseItem? item) => IsFree && state == State.Fold && base.CanPlaceItem(item);

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        // Also a 0.
        json[AttributeName.TOPS_ICON_ID] = topsIconId;
    }
}
