namespace Brambletown.Game;

/// <summary>
/// A radio or a speaker: each tap plays the next of its tracks. "Displayer" is seen meanwhile, with its first child for the first
/// track, and so on. "scriptParams" says how far it is heard; without it that is everywhere. With the parameter "t" of "1" the
/// skeleton "Spine" dances, and finishes its step when the music ends.
/// </summary>
[ScriptType(ItemScriptTypeConst.SPEAKER), Silent(Hook.DragSound | Hook.DragEffect)]
[Needs("Model/Displayer")]
public class SpeakerItem : TapMusicItem
{
    Node displayer = null!;
    QvAnimation? anim;
    float range;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        range = Params.Number(or: 0);
        if (Params.Key("t").Whole == "1")
        {
            anim = new(Child("Spine"));
            anim.GotoFirstFrame();
        }
        PlayMusic();
    }

    protected override AudioPlayer TakePlayer() => range > 0 ? GetAudioPlayer(is3DAudio: true, range) : base.TakePlayer();

    protected override void ShowMusic(bool isPlaying)
    {
        base.ShowMusic(isPlaying);
        displayer.Active = isPlaying;
        for (var i = 0; isPlaying && i < displayer.ChildCount; i++) displayer.Children[i].Active = i + 1 == musicIndex;
        if (isPlaying) anim?.Play(isLoop: true);
        else anim?.IsLoop(false);
    }
}
