namespace Brambletown.Game;

/// <summary>
/// Each tap plays the next of its tracks. "Displayer" always shows the child that is named by the track's number, and "0" in silence.
/// </summary>
[ScriptType(ItemScriptTypeConst.SPEAKER_C), Silent(Hook.DragSound), Needs("Model/Displayer/0")]
public class SpeakerCItem : TapMusicItem
{
    Node displayer = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        PlayMusic();
    }

    protected override void ShowMusic(bool isPlaying)
    {
        base.ShowMusic(isPlaying);
        ShowOnly(displayer, musicIndex);
    }
}
