/*
 * Shows either the resting ball or one of three one-shot animations. TouchDown picks a swing by
 * chance, and LateTick passes null to Swing once that has played out, which brings the ball back.
 */
namespace Brambletown.Game;

/// <summary>A punch ball: every touch sets it swinging anew, in one of three ways.</summary>
[ScriptType(ItemScriptTypeConst.BOXING_BALL), Needs("Model/Ball", "Model/AnimA", "Model/AnimB", "Model/AnimC")]
public class BoxingBallItem : BaseItem
{
    Node ball = null!;
    FrameAnimation[] swings = [];
    FrameAnimation? targetAnim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ball = Child("Ball");
        swings = [Child<FrameAnimation>("AnimA"), Child<FrameAnimation>("AnimB"), Child<FrameAnimation>("AnimC")];
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        Swing(Chance.Pick(swings));
        if (itemData.quicklyClickSound == null) Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (targetAnim is { isPlaying: false }) Swing(null);
    }

    void Swing(FrameAnimation? next)
    {
        // The old swing is stopped and hidden before the next is shown, as a touch may come in
        // mid-swing. If the same one is picked again, ShowEither turns it back on.
        targetAnim?.Stop();
        targetAnim?.Node.Active = false;
        targetAnim = next;
        ShowEither(next == null, ball, next?.Node);
        next?.Play(isLoop: false);
    }
}
