namespace Brambletown.Game;

/// <summary>
/// A cat that dozes, and stretches when it is tapped. "scriptParams" lists its answers to a tap and, after a "|", what it does in
/// between, one after the other; chance picks among them.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_E), Needs("Model/Spine")]
public class ClickPlaySpineEItem : BaseItem
{
    QvAnimation anim = null!;
    string[] clickAnimNames = [], animNames = [];

    Action Idle => field ??= OnCompleteCallBack;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        var lists = Params.Split('|');
        (clickAnimNames, animNames) = (lists.Piece(0).Names(), lists.Piece(1).Names());
        OnCompleteCallBack();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        anim.Play(Chance.Pick(clickAnimNames), Idle);
        Sound(AudioConst.BTN_1);
    }

    void OnCompleteCallBack() => anim.Play(Chance.Pick(animNames), Idle);
}
