namespace Brambletown.Game;

/// <summary>
/// A music box: a tap plays the first animation of "scriptParams" to open it, and then the second one loops. The next tap plays
/// the first one backwards. "Open" and "Close" are seen in turn, and give its collider.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_F), Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/Open", "Model/Close")]
public class ClickPlaySpineFItem : BaseItem
{
    Node open = null!, close = null!;
    QvAnimation anim = null!;
    string openAnimName = "", idleAnimName = "";
    bool isPlaying;

    /// <summary>It changes when the lid has arrived.</summary>
    public StateEnum state => archiveData.state == (int)StateEnum.Open ? StateEnum.Open : StateEnum.Close;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(model.GetChildByName("Spine"));
        (open, close) = (Child("Open"), Child("Close"));
        (openAnimName, idleAnimName) = (Params.Text(0), Params.Text(1));
        Arrive(state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlaying) return;
        PlayOCSound();
        UpdateState(state == StateEnum.Open ? StateEnum.Close : StateEnum.Open);
    }

    /// <summary>Begins to open or to close, unless it is so already or on its way.</summary>
    public void UpdateState(StateEnum val)
    {
        if (val == state || isPlaying) return;
        isPlaying = true;
        ShowEither(true, open, close);
        if (val == StateEnum.Open) anim.Play(openAnimName, () => Arrive(val));
        else anim.PlayReversed(openAnimName, () => Arrive(val));
    }

    public void SetState(StateEnum val)
    {
        archiveData.state = (int)val;
        FeelLike(val == StateEnum.Open ? open : close);
        UpdateHoldPosition();
    }

    void PlayOCSound()
    {
        if (itemData.quicklyClickSound is { Length: 2 } pair) DoorSound(pair, opening: state == StateEnum.Close);
        else Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
    }

    void Arrive(StateEnum val)
    {
        isPlaying = false;
        ShowEither(val == StateEnum.Open, open, close);
        if (val == StateEnum.Open) anim.Play(idleAnimName, isLoop: true);
        SetState(val);
    }
}
