namespace Brambletown.Game;

/// <summary>
/// A toaster that its panel (<see cref="ToasterMachineContrItem"/>) starts: a slice hops in, the door shuts, the lights come on one
/// by one, and the door opens on the chosen toast. Both "Spine..." must be skeletons, as each step waits for the end of the last.
/// </summary>
[ScriptType(ItemScriptTypeConst.TOASTER_MACHINE), Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragEffect | Hook.PlayClickSound)]
[Needs("Model/SpineAdd", "Model/CreatePoint", "Model/Platform/Point", "Model/Front/SpineDoor", "Model/Front/Light", "Model/Front/DragEfc")]
public class ToasterMachineItem : BaseItem
{
    public enum AnimaEnum { AddMaterial, CloseDoor, Flicker, OpenDoor, Static }

    /// <summary>The entries of the row's <c>clickSound</c>.</summary>
    public enum SoundEnum { AddMaterial, DropMaterial, Door, Flicker, Finish }

    const string DoorAnimName = "action_door";
    const float lightInterval = 1.33f;
    const int NoFood = -1;

    QvAnimation animtionAdd = null!, animtionDoor = null!;
    string addAnimName = "action1_add";
    Node[] lights = [];
    float flickerTimer;

    /// <summary>Its toast was taken off, one of its toasts is gone for good, or a run has made nothing.</summary>
    public event Action? AnimationCompleted;

    public AnimaEnum animaEnum { get; private set; } = AnimaEnum.Static;

    /// <summary>It is at rest and empty, and owes no toast from before the place was left.</summary>
    public bool IsFree => animaEnum == AnimaEnum.Static && createIdx < 0 && childItems.Count == 0;

    /// <summary>Which of the <c>createIds</c> is still to be made. A new toaster needs the state -1 in its row.</summary>
    int createIdx { get => archiveData.state; set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (!Params.IsEmpty) addAnimName = Params.Whole;
        animtionAdd = new(Child("SpineAdd"));
        animtionAdd.GotoFirstFrame(addAnimName);
        animtionAdd.AddListenerEvent(HandleEvent);
        animtionDoor = new(Child("Front/SpineDoor"));
        animtionDoor.GotoLastFrame(DoorAnimName);
        lights = Child("Front/Light").GetChildren();
        ShowLights(0);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (createIdx < 0) return;
        CreateItem();
        TellIfEmpty();
    }

    /// <summary>Starts the show for that entry of <c>createIds</c>.</summary>
    public void PlayAnim(int index)
    {
        createIdx = index;
        animaEnum = AnimaEnum.AddMaterial;
        PlaySound(SoundEnum.AddMaterial);
        animtionAdd.Play(addAnimName, CloseDoor);
    }

    void HandleEvent(TrackEntry entry, KeyedEvent keyed)
    {
        if (keyed.name == "drop") PlaySound(SoundEnum.DropMaterial);
    }

    void CloseDoor()
    {
        animaEnum = AnimaEnum.CloseDoor;
        PlaySound(SoundEnum.Door);
        animtionDoor.PlayReversed(DoorAnimName, Flicker);
    }

    void Flicker()
    {
        animaEnum = AnimaEnum.Flicker;
        flickerTimer = 0;
        PlaySound(SoundEnum.Flicker);
        RunDragEffect(on: true);
    }

    /// <summary>It is built in, and so leaves out the base's moves.</summary>
    public override void LateTick()
    {
        if (animaEnum != AnimaEnum.Flicker) return;
        flickerTimer += Clock.FrameTime;
        ShowLights(1 + (int)(flickerTimer / lightInterval));
        if (flickerTimer >= lightInterval * lights.Length) OpenDoor();
    }

    void OpenDoor()
    {
        animaEnum = AnimaEnum.OpenDoor;
        animtionAdd.GotoFirstFrame(addAnimName);
        CreateItem();
        Bang(Child("Front/DragEfc").Position, up: 0.2f, nearer: ZAxisConst.ITEM_GAP);
        animtionDoor.Play(DoorAnimName, Finish);
    }

    void Finish()
    {
        animaEnum = AnimaEnum.Static;
        RunDragEffect(on: false);
        ShowLights(0);
        PlaySound(SoundEnum.Finish);
        TellIfEmpty();
    }

    void CreateItem()
    {
        // Forgotten at once: a save while the door opens must not bring a second one.
        var index = createIdx;
        createIdx = NoFood;
        if (!CanMake) return;
        if (Make(id: itemData.createIds![CheckedIndex(index, itemData.createIds.Length)]) is not { } food)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        AttachItem(food, DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        depthSystem.SortBaseNode();
        Bang(food.GetPosition(), up: 0.4f, puff: itemData.effect);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        TellIfEmpty();
    }

    public override void RemoveCreateItem(BaseItem? item)
    {
        base.RemoveCreateItem(item);
        if (!isDestroy && animaEnum == AnimaEnum.Static) AnimationCompleted?.Invoke();
    }

    void TellIfEmpty()
    {
        if (childItems.Count == 0) AnimationCompleted?.Invoke();
    }

    void ShowLights(int count)
    {
        for (var i = 0; i < lights.Length; i++) lights[i].Active = i < count;
    }

    void PlaySound(SoundEnum sound) => PlayAudio(itemData.clickSound?.ElementAtOrDefault((int)sound), isLoop: false);
}
