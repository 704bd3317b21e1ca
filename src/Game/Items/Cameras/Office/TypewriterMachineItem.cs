namespace Brambletown.Game;

/// <summary>
/// A typewriter. A tap sets it typing, and by and by a page rises from it, one of the row's <c>createIds</c>. The moments are in the
/// key frames: "create", and "end", from which on the page can be taken. The next one needs the place free.
/// </summary>
[ScriptType(ItemScriptTypeConst.TYPEWRITER_MACHINE)]
public class TypewriterMachineItem : BaseItem
{
    const string Figure = "Spine", CreateEvent = "create", EndEvent = "end";

    QvAnimation? anim;
    BaseItem? createItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (model?.Find(Figure)?.GetComponent<SkeletalAnimation>() is not { } figure) return;
        anim = new(figure);
        anim.AddListenerEvent(HandleEvent);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim == null || anim.IsPlaying()) return;
        if (childItems.Count > 0 || !IsBelowLimit)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        anim.Play();
        PlayAudio(AudioConst.TYPEWRITER_1, isLoop: true);
    }

    public override void OnScriptDestroy()
    {
        anim?.RemoveListenerEvent(HandleEvent);
        base.OnScriptDestroy();
    }

    void HandleEvent(TrackEntry entry, KeyedEvent happened)
    {
        if (happened.name == CreateEvent) CreateItem();
        else if (happened.name == EndEvent) End();
    }

    void CreateItem()
    {
        createItem = Make(default(Vector2));
        if (createItem == null)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        AttachItem(createItem, DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        createItem.SetAllCollidersEnabled(false);
        depthSystem.SortBaseNode();
    }

    void End()
    {
        createItem?.SetAllCollidersEnabled(true);
        createItem = null;
        StopAudio();
    }
}
