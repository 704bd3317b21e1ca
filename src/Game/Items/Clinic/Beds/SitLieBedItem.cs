namespace Brambletown.Game;

/// <summary>
/// A hospital bed. Its button sits the patient up, and lays them down again; "Back" and "Front" are flip-books of that, from lying to
/// sitting. <c>scriptParams</c> may name the <see cref="BodyDataItem"/> that shows how they are. Its two tap sounds are for
/// lying down and for sitting up. What lies at the edge of the blanket goes down with it.
/// </summary>
[ScriptType(ItemScriptTypeConst.SIT_LIE_BED), Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/Back", "Model/Front/BtnConfirm", "Model/SitPoint", "Model/LiePoint", "Model/Platform")]
public class SitLieBedItem : BaseItem
{
    public enum State { Lie, Sit }

    const float ChangeTime = 0.25f;

    /// <summary>The hips of somebody who sits, above the feet of somebody who lies.</summary>
    const float SeatHeight = 1.11f;

    /// <summary>How far the blanket slides down for somebody who sits.</summary>
    const float BlanketWay = 0.5f;

    FrameAnimation backAnim = null!, frontAnim = null!;
    Node platform = null!;
    Countdown change;
    CharacterItem? character;
    float curY, targetY;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public bool isChanging => change.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (backAnim, frontAnim) = (Child<FrameAnimation>("Back"), Child<FrameAnimation>("Front"));
        Child("SitPoint").SetLocalXY(Child("LiePoint").LocalPosition.XY + new Vector2(0, SeatHeight));
        OnPress("Front/BtnConfirm", Change);
        ShowsPress("Front/BtnConfirm");
        platform = Child("Platform");
        if (state == State.Lie) return;
        platform.SetLocalY(-BlanketWay);
        backAnim.GotoLastFrame();
        frontAnim.GotoLastFrame();
    }

    public override bool CanSit(BaseItem item) => state == State.Sit && !isChanging && base.CanSit(item);

    public override bool CanLie(BaseItem item) => state == State.Lie && !isChanging && base.CanLie(item);

    /// <summary>The button is drawn before the legs of whoever lies there.</summary>
    protected override bool CoversChildren(Vector2 point) => ButtonAt(point) != null;

    protected override void OnChildrenChange() => Partner<BodyDataItem>(itemData.scriptParams)?.IsShowNum(!IsNull());

    public override void LateTick()
    {
        base.LateTick();
        if (!isChanging) return;
        var isDone = change.Ends();
        platform.SetLocalY(-BlanketWay * (state == State.Sit ? change.Progress : 1 - change.Progress));
        // A finger that was on them before may have carried them off.
        if (character?.parentItem == this) character.SetLocalPosition(0, float.Lerp(curY, targetY, change.Progress));
        if (!isDone) return;
        character?.SetColliderEnabled(true);
        character = null;
    }

    void Change()
    {
        if (isChanging) return;
        Sound(itemData.quicklyClickSound, at: state == State.Sit ? 0 : 1);
        Sound(AudioConst.BTN_1);
        state = state == State.Sit ? State.Lie : State.Sit;
        change.Start(ChangeTime);
        Turn(backAnim);
        Turn(frontAnim);
        character = childItems.OfType<CharacterItem>().FirstOrDefault(static child => child.IsScriptType(ItemScriptTypeConst.CHARACTER));
        if (character != null) Carry(character);
    }

    void Turn(FrameAnimation flipBook)
    {
        if (state == State.Sit) flipBook.Play(isLoop: false);
        else flipBook.PlayReversed();
    }

    /// <summary>They take the other pose at once, and then glide to its place. No finger takes them away meanwhile.</summary>
    void Carry(CharacterItem patient)
    {
        var way = state == State.Sit ? AttachType.Sit : AttachType.LieCenter;
        ReleaseAttachItem(patient);
        AttachItem(patient, DepthType.Front, way, updatePosition: false, attachTypeIndex: -1);
        depthSystem.SortBaseNode();
        patient.SetColliderEnabled(false);
        // They may still be falling onto the bed.
        patient.StopMoveAnim();
        curY = patient.Node.LocalPosition.Y;
        targetY = state == State.Sit ? -patient.sitY : patient.GetLyingPlace(way).Y;
    }
}
