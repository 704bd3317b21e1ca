namespace Brambletown.Game;

/// <summary>
/// A jar that makes a mask, one of its row's <c>createIds</c>, on the face that it is held to for two seconds. Then it is empty, and
/// shows "Null" in place of its own picture, until that mask is gone.
/// </summary>
[ScriptType(ItemScriptTypeConst.MASK_CREATOR), Needs("Model/CheckArea", "Model/Null")]
public class MaskCreatorItem : HeadToolItem
{
    public enum State { Full, Empty }

    /// <summary>The darkest of its particles, as a share of the row's colour.</summary>
    const float Shade = 0.8f;

    protected override float StayTime => 2;

    protected override bool HasCheckArea => true;

    public State state => archiveData.createIndexs.Count > 0 ? State.Empty : State.Full;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        CheckState();
    }

    protected override void OnProductsChange() => CheckState();

    public override void PlayDragEffect(double z, int sortType)
    {
        base.PlayDragEffect(z, sortType);
        if (itemData.color.WithAlpha(1) != Color.White) TintEffect(dragEfc, Color.Lerp(Color.Black, itemData.color, Shade), upTo: itemData.color);
        dragEfc.SetObjectActive(state == State.Full);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        dragEfc.SetObjectActive(false);
        base.TouchUp(touchEventData);
    }

    protected override bool Suits(ItemComponentTrigger slot) => slot.IsFaceOfCharacter && state == State.Full && CanMake;

    protected override void Serve(CharacterItem person)
    {
        if (Make(Child("").Position.XY) is not { } mask) return;
        if (!person.AttachItem(mask, DepthType.Front, AttachType.PutFace, updatePosition: true, attachTypeIndex: -1)) mask.DropDown(DropPoint);
        mask.ShowChange(smokeHeight: 0.8f, blinkHeight: 0.6f);
    }

    void CheckState()
    {
        if (model?.GetComponent<SpriteRenderer>() is { } full) full.Enabled = state == State.Full;
        Child("Null").Active = state == State.Empty;
        dragEfc.SetObjectActive(state == State.Full);
    }
}
