namespace Brambletown.Game;

/// <summary>
/// A cuckoo clock and its like: a tap plays the animations that "scriptParams" lists, once each and in order. The last
/// pose stays.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SPINE_ANIM_SEQUENCER)]
public sealed class ClickSpineAnimSequencerItem : SequenceItem
{
    protected override string[] ReadSequence()
    {
        if (Params.IsEmpty) LogBadData("ClickSpineAnimSequencerItem Init error, scriptParams is null");
        return Params.Texts();
    }
}
