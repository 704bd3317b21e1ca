namespace Brambletown.Game;

/// <summary>
/// A pompom: a tap changes between the two loops of "scriptParams", the running one first. Whoever is given one for each hand
/// shakes both in step.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_HOLD_PLAY_SPINE), Needs("Model/Spine")]
public class ClickHoldPlaySpineItem : TapSwitchItem
{
    SkeletalAnimation skeAnim = null!;
    ClickHoldPlaySpineItem? otherSpineItem;
    string[] animNames = [];

    TrackEntry? Current => skeAnim.State?.GetCurrent(0);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        skeAnim = Child<SkeletalAnimation>("Spine");
        animNames = [Params.Text(0), Params.Text(1)];
    }

    public override void ResetState()
    {
        base.ResetState();
        TurnOffAnima();
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        if (updatePosition || parentItem is not CharacterItem holder) return;
        var otherHand = attachType switch
        {
            AttachType.LeftHandTake => holder.rightHand,
            AttachType.RightHandTake => holder.leftHand,
            _ => null,
        };
        if (otherHand?.takeItem is not ClickHoldPlaySpineItem other || other.itemData.type != itemData.type) return;
        otherSpineItem = other;
        SynchronizeAnim();
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        otherSpineItem = null;
    }

    /// <summary>Begins the loop that belongs to the state, be that on or off.</summary>
    public void TurnOffAnima() => skeAnim.PlayAnim(animNames[IsOn ? 0 : 1], loop: true);

    /// <summary>Switches both on. This one falls in with the other if that is in its first round of shaking; else both begin anew.</summary>
    public void SynchronizeAnim()
    {
        if (otherSpineItem is not { } other) return;
        Switch(true);
        if (other is { IsOn: true, Current: { } lead } && lead.TrackTime < lead.AnimationEnd && Current is { } own)
            (own.TrackTime, own.TimeScale) = (lead.AnimationTime, lead.TimeScale);
        else other.Switch(true);
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        TurnOffAnima();
    }
}
