namespace Brambletown.Game;

/// <summary>Each tap plays the next of its tracks. The part that "scriptParams" names is seen meanwhile.</summary>
[ScriptType(ItemScriptTypeConst.SPEAKER_D), Silent(Hook.DragSound | Hook.DragEffect)]
public class SpeakerDItem : TapMusicItem
{
    Node? lights;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (!Params.IsEmpty) lights = Child(Params.Whole);
        PlayMusic();
    }

    protected override void ShowMusic(bool isPlaying)
    {
        base.ShowMusic(isPlaying);
        lights.SetObjectActive(isPlaying);
    }
}
