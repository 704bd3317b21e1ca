namespace Brambletown.Game;

/// <summary>
/// A big lamp over a patient. A tap swings it open, and then it lights the place by the share in its "scriptParams"; the next one
/// puts it out and folds it up. Until it has come to rest, taps do nothing.
/// </summary>
[ScriptType(ItemScriptTypeConst.OPERATION_LAMP), Needs("Model/Light", "Model/Open", "Model/Close")]
public class OperationLampItem : SwitchedLampItem
{
    public enum Anim { Static, Close, Open }

    FrameAnimation arm = null!;

    public Anim anim { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = Child("Light");
        lightVal = Params.Number();
        arm = Child<FrameAnimation>("");
        SetState(data.state);
        if (IsSwitchedOn) arm.GotoLastFrame();
        else arm.GotoFirstFrame();
    }

    public override void SetState(int val)
    {
        base.SetState(val);
        FeelLike(Child(IsSwitchedOn ? "Open" : "Close"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim != Anim.Static) return;
        SwitchSound(on: !IsSwitchedOn);
        if (IsSwitchedOn)
        {
            anim = Anim.Close;
            arm.PlayReversed();
            SetState(0);
        }
        else
        {
            anim = Anim.Open;
            arm.Play(isLoop: false);
        }
    }

    public override void LateTick()
    {
        base.LateTick();
        if (anim == Anim.Static || arm.isPlaying) return;
        if (anim == Anim.Open) SetState(1);
        anim = Anim.Static;
    }
}
