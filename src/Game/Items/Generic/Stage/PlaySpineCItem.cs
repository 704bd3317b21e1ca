namespace Brambletown.Game;

/// <summary>
/// A stand for the one item that "scriptParams" names. Its skeleton plays when that is put on it, and backwards when it is taken.
/// </summary>
[ScriptType(ItemScriptTypeConst.PLAY_SPINE_C), Saves(AttributeName.STATE)]
public class PlaySpineCItem : BaseItem
{
    QvAnimation? anim;
    string targetID = "";

    /// <summary>With the stand's own id, and whether it is full now. A new item isn't its child yet.</summary>
    public event Action<string, bool>? OnAttachItem;

    /// <summary>Open while it holds its item.</summary>
    public StateEnum curState => archiveData.state == (int)StateEnum.Open ? StateEnum.Open : StateEnum.Close;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        targetID = Params.Text();
        if (model?.Find("Spine") is { } spine) anim = new(spine);
        if (curState == StateEnum.Open) anim?.GotoLastFrame();
        else anim?.GotoFirstFrame();
    }

    public override bool CanPlaceItem(BaseItem? item) => item?.itemData.id == targetID;

    /// <summary>The base comes last. It refuses what has a parent already, so that mustn't count as being here.</summary>
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (curState == StateEnum.Close && item is { parentItem: null } && item.itemData.id == targetID) Welcome(item, updatePosition);
        return base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (curState == StateEnum.Close || item.itemData.id != targetID) return;
        anim?.PlayReversed(onComplete: OnCompleteCallBack);
        Become(StateEnum.Close);
        Sound(itemData.quicklyClickSound);
    }

    void Welcome(BaseItem item, bool atOnce)
    {
        (item as ClickPlaySpineFItem)?.UpdateState(StateEnum.Open);
        Become(StateEnum.Open);
        if (atOnce) anim?.GotoLastFrame();
        else
        {
            anim?.Play(onComplete: OnCompleteCallBack);
            Sound(itemData.quicklyClickSound);
        }
    }

    void Become(StateEnum state)
    {
        archiveData.state = (int)state;
        OnAttachItem?.Invoke(itemData.id, state == StateEnum.Open);
    }

    void OnCompleteCallBack()
    {
        if (curState == StateEnum.Close) anim?.GotoFirstFrame();
    }
}
