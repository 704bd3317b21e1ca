namespace Brambletown.Game;

/// <summary>
/// A wooden soldier: a tap plays the animations that "scriptParams" lists after its "|", once each and in order. From then on the
/// one before the "|" repeats, until the next tap.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SPINE_ANIM_SEQUENCER_A), Needs("Model/Spine")]
public class ClickSpineAnimSequencerAItem : BaseItem
{
    QvAnimation anim = null!;
    string[] animationNames = [];
    string idleAnimName = "";
    int currentAnimationIndex;
    bool isPlaying;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        var pieces = Params.Split('|');
        (idleAnimName, animationNames) = (pieces.Text(0, or: "idle"), pieces.Piece(1).Texts());
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlaying) return;
        currentAnimationIndex = 0;
        PlayNextAnimation();
        Sound(AudioConst.BTN_1);
    }

    void PlayNextAnimation()
    {
        isPlaying = currentAnimationIndex < animationNames.Length;
        if (isPlaying) anim.Play(animationNames[currentAnimationIndex++], PlayNextAnimation);
        else anim.Play(idleAnimName, isLoop: true);
    }
}
