namespace Brambletown.Game;

/// <summary>Each tap plays the next of its tracks. The part that "scriptParams" names is seen meanwhile.</summary>
[ScriptType(ItemScriptTypeConst.SPEAKER_D)]
public class SpeakerDItem : TapMusicItem
{
    Node lights = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lights = Child(Params.Text());
        PlayMusic();
    }

    protected override void ShowMusic(bool isPlaying)
    {
        base.ShowMusic(isPlaying);
        lights.Active = isPlaying;
    }
}
