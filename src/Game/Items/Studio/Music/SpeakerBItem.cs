namespace Brambletown.Game;

/// <summary>
/// A stereo whose other speakers, named by "scriptParams", light up with it. Each tap on any of them plays the next track. A speaker
/// has the <c>scriptParams</c> "1".
/// </summary>
[ScriptType(ItemScriptTypeConst.SPEAKER_B)]
public class SpeakerBItem : SpeakerSystemItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Whole != "1") SetSpeakers(Params.Texts());
    }

    protected override void ShowMusic(bool isPlaying)
    {
        RunDragEffect(isPlaying);
        base.ShowMusic(isPlaying);
    }
}
