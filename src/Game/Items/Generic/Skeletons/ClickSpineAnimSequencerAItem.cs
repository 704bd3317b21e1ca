namespace Brambletown.Game;

/// <summary>
/// A wooden soldier: a tap plays the animations that "scriptParams" lists after its "|", once each and in order. From then on the
/// one before the "|" repeats, until the next tap.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SPINE_ANIM_SEQUENCER_A)]
public class ClickSpineAnimSequencerAItem : SequenceItem
{
    string idleAnimName => field ??= Params.Split('|').Text(0, or: "idle");

    protected override string[] ReadSequence() => Params.Split('|').Piece(1).Texts();

    protected override void Rest(SkeletalAnimation figure) => figure.PlayAnim(idleAnimName, loop: true);
}
