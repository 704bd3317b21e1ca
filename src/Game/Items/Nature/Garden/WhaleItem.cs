namespace Brambletown.Game;

/// <summary>A whale. At a tap it sings, beats its "Tail" and blows "Water": two flip-books, which play once.</summary>
[ScriptType(ItemScriptTypeConst.WHALE), Needs("Model/Tail", "Model/Water")]
public class WhaleItem : BaseItem
{
    FrameAnimation tailAnim = null!, waterAnim = null!;

    public bool isPlayAnim => tailAnim.isPlaying || waterAnim.isPlaying;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (tailAnim, waterAnim) = (Child<FrameAnimation>("Tail"), Child<FrameAnimation>("Water"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        tailAnim.Play(isLoop: false);
        waterAnim.Play(isLoop: false);
        Sound(AudioConst.BTN_1);
        PlayAudio(AudioConst.WHALE, isLoop: false);
    }
}
