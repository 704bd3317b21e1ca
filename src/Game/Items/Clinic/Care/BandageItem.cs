using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

/// <summary>
/// A bandage: rolled up at rest, and open in the air. Over an arm, a leg or a head it shows how it will be wrapped around it. One is
/// enough for each of them.
/// </summary>
[ScriptType(ItemScriptTypeConst.BANDAGE), Needs("Model/Normal", "Model/Open", "Model/Head", "Model/Hand", "Model/Leg")]
public class BandageItem : BaseItem
{
    public enum State { Normal, Head, LeftHand, RightHand, LeftLeg, RightLeg, Open }

    /// <summary>A leg's bandage hangs so far beside the middle.</summary>
    const float LeftLegX = 0.05f, RightLegX = 0.07f;

    /// <summary>What it touches and would fit, the last one at the end.</summary>
    readonly List<ItemComponentTrigger> triggers = [];

    public State state { get; private set; }

    public ItemComponentTrigger? target => triggers.Count > 0 ? triggers[^1] : null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // The boxes of the looks only say how far each of them reaches.
        foreach (var look in model!.Children) look.GetComponent<BoxCollider>()?.Enabled = false;
    }

    // It puts itself on, or one would go over another.

    public override bool CanPlaceInHead() => false;

    public override bool CanPlaceInFace() => false;

    public override bool CanPlaceInBody() => false;

    public override bool CanPlaceInHand() => false;

    public override bool CanPlaceInLeg() => false;

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (collData.trigger is not { type: >= Slot.LeftHand and <= Slot.RightLeg or Slot.Head } part) return;
        if (!Fits(part) || triggers.Contains(part)) return;
        triggers.Add(part);
        CheckState();
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (collData.trigger != null && triggers.Remove(collData.trigger)) CheckState();
    }

    protected override void OnDragChange()
    {
        triggers.Clear();
        CheckState();
    }

    protected override void OnParentChange(bool updatePosition) => CheckState();

    static bool Fits(ItemComponentTrigger? part) => part?.owner is CharacterItem person && person.IsAlive() && person.CanUseBandage(part);

    public void CheckState()
    {
        if (parentItem is CharacterItem)
            SetState(attachType switch
            {
                AttachType.PutHead or AttachType.PutFace => State.Head,
                AttachType.PutLeftHand => State.LeftHand,
                AttachType.PutRightHand => State.RightHand,
                AttachType.PutLeftLeg => State.LeftLeg,
                AttachType.PutRightLeg => State.RightLeg,
                _ => state,
            });
        else if (Fits(target))
            SetState(target!.type switch
            {
                Slot.LeftHand => State.LeftHand,
                Slot.RightHand => State.RightHand,
                Slot.LeftLeg => State.LeftLeg,
                Slot.RightLeg => State.RightLeg,
                _ => State.Head,
            }, needFlip: true);
        else SetState(isDrag ? State.Open : State.Normal);
    }

    /// <param name="val">Decides the look.</param>
    /// <param name="needFlip">For a left leg, whose own side mirrors the bandage once it is there.</param>
    public void SetState(State val, bool needFlip = false)
    {
        state = val;
        var look = Child(val switch
        {
            State.LeftHand or State.RightHand => "Hand",
            State.LeftLeg or State.RightLeg => "Leg",
            _ => val.ToString(),
        });
        foreach (var other in model!.Children) other.Active = other == look;
        if (val is State.LeftLeg or State.RightLeg) look.SetLocalX(val == State.LeftLeg ? LeftLegX : RightLegX);
        model.SetLocalScaleX(needFlip && val == State.LeftLeg ? -1 : 1);
        // Under the finger it keeps one size, or a look that reaches less far would let go of what the last one touched.
        FeelLike(isDrag ? Child("Open") : look);
    }

    public override bool ScriptCheckCollsStart()
    {
        if (WrapsAround(target)) return true;
        // It looks for room as it will lie there.
        SetState(State.Normal);
        return false;
    }

    bool WrapsAround(ItemComponentTrigger? part)
    {
        if (!Fits(part) || part!.OnAttachItem?.Invoke(this, part) == null) return false;
        var (x, y) = part.type switch
        {
            Slot.LeftHand or Slot.RightHand => (itemData.putHandX, itemData.putHandY),
            Slot.LeftLeg or Slot.RightLeg => (itemData.putLegX, itemData.putLegY),
            _ => (GetPutHeadX(), GetPutHeadY()),
        };
        SetLocalPosition(x, y);
        Sound(AudioConst.EXPLODE);
        Effect(EffectConst.EXPLODE_1, GetPosition(), seconds: 2, up: 0.4f);
        Effect(EffectConst.BLINK_1, GetPosition(), seconds: 3, up: 0.4f);
        return true;
    }

    /// <summary>It lies as close to the arm as its sleeve.</summary>
    public override void UpdateHandItemZ() => UpdateHandItemZ(gap: 0);
}
