namespace Brambletown.Game;

/// <summary>
/// A seal with several tricks: it loops one animation of "scriptParams", and a tap moves on to the next. Of the children of
/// "AnimShow", if there is one, that with the same number is seen.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE_I), Saves(AttributeName.STATE)]
public class ClickPlaySpineIItem : BaseItem
{
    QvAnimation anim = null!;
    string[] animNames = [];
    Node? animShow;

    public int curIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        animShow = model?.Find("AnimShow");
        animNames = Params.Names();
        curIndex = CheckedIndex(data.state, animNames.Length);
        anim = new(model.GetChildByName("Spine"));
        ResetAnimState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        curIndex = (curIndex + 1) % animNames.Length;
        anim.ResetToDefaultState();
        ResetAnimState();
        Sound(AudioConst.BTN_1);
    }

    void ResetAnimState()
    {
        anim.Play(animNames[curIndex], isLoop: true);
        if (animShow != null) ShowOnly(animShow, curIndex);
    }
}
