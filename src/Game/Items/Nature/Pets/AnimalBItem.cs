/*
 * Runs the pet's face and ties together its body, tail and flight. ChangeState is the centre: the
 * base class's hooks for blinking, eating, joy and sleep all call it, and it sets the eyes,
 * sometimes the mouth, and the time after which StepFace returns to Default. Eyes and mouth are
 * kept as values and drawn by ResetEye and ResetMouth, so they can be redrawn at any time. Init
 * has to find the nodes before anything is drawn.
 */
namespace Brambletown.Game;

/// <summary>
/// A pet made of pictures. It blinks, gets fat or grows up, is ruffled and combed, wags its tail, and may fly or carry a rider.
/// </summary>
[ScriptType(ItemScriptTypeConst.ANIMAL_B), Saves(AttributeName.STATE, AttributeName.INT_PARAM_2)]
[ReadsBack(AttributeName.INT_PARAM_1)]
public partial class AnimalBItem : PetItem
{
    public enum State { Default, Blink, Eat, Happy, Sleep }

    public enum EyeState { Normal, Close, Happy, Ill }

    public enum MouthState { Normal, Open }

    const float BlinkTime = 0.25f, EatTime = 1.5f, HappyTime = 2;

    Node eye = null!;
    /// <summary>
    /// Runs only for Blink, Eat and Happy; Default and Sleep have no end of their own.
    /// </summary>
    Countdown faceTime;

    public State state { get; private set; }

    public EyeState eyeState { get; private set; }

    public MouthState mouthState { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // With "g" the face and the bodies are drawn before what the pet carries.
        var parts = Params.Key("g").Whole == "1" ? "Front/" : "";
        eye = Child(parts + "Eye");
        // Sets the mouth field, which ResetMouth below reads.
        SetUpSlots(Child(parts + "Mouth"), Child(parts + "Head"));
        ResetEye();
        ResetMouth();
        SetUpBody(parts);
        SetUpTail();
        SetUpFlight();
    }

    public override void LateTick()
    {
        base.LateTick();
        // The base may just have replaced this pet by its grown-up kind, and then nothing more may
        // move it.
        if (isDestroy || IsOnlyShown) return;
        if (IsNeedFloat() || FloatInGround()) hovering.Step();
        StepTail();
    }

    /// <summary>Only <see cref="State.Default"/> wakes a pet that sleeps.</summary>
    public void ChangeState(State val)
    {
        if (state == State.Sleep && val != State.Default) return;
        state = val;
        SetEyeState(val switch
        {
            State.Default => EyeState.Normal,
            State.Blink or State.Sleep => EyeState.Close,
            _ => EyeState.Happy,
        });
        // Default and Blink leave the mouth alone, so a pet that waits open-mouthed for food can
        // blink without closing it.
        if (val is not (State.Default or State.Blink)) SetMouthState(MouthState.Normal);
        // Stopping the clock keeps an earlier face from ending a sleep: a pet put to bed 1 second
        // into Eat would otherwise wake half a second later.
        if (val is State.Default or State.Sleep) faceTime.Stop();
        else faceTime.Start(val switch { State.Blink => BlinkTime, State.Eat => EatTime, _ => HappyTime });
    }

    protected override void StepFace()
    {
        if (faceTime.Ends()) ChangeState(State.Default);
    }

    protected override void Blink() => ChangeState(State.Blink);

    protected override void ShowEating() => ChangeState(State.Eat);

    protected override void ShowHappy() => ChangeState(State.Happy);

    /// <summary>
    /// Waking goes to Default, the one state that ChangeState lets a sleeper enter.
    /// </summary>
    public override void SetAsleep(bool isAsleep) => ChangeState(isAsleep ? State.Sleep : State.Default);

    public override bool CanEatThings() => state != State.Sleep;

    /// <summary>
    /// Default would wake a sleeper, so the caller asks CanEatThings first. It also ends a running
    /// face, whose clock would otherwise go on.
    /// </summary>
    protected override void OnFoodNear()
    {
        ChangeState(State.Default);
        SetMouthState(MouthState.Open);
    }

    protected override void OnFoodGone()
    {
        if (CanEatThings()) SetMouthState(MouthState.Normal);
    }

    public void SetEyeState(EyeState val)
    {
        eyeState = val;
        ResetEye();
    }

    /// <summary>
    /// Illness covers the eyes without changing eyeState, so the eyes that the state asks for are
    /// back as soon as isIll is false and this is called again.
    /// </summary>
    public override void ResetEye()
    {
        var look = isIll ? EyeState.Ill : eyeState;
        ShowOwnPicture(eye, look == EyeState.Normal);
        eye.Find("Ill").SetObjectActive(look == EyeState.Ill);
        eye.Find("Happy").SetObjectActive(look == EyeState.Happy);
        eye.Find("Close").SetObjectActive(look == EyeState.Close);
    }

    /// <summary>A sleeper's stays shut: it shows no eating, which is what closes a mouth after a spoonful.</summary>
    public override void SetMouthOpen(bool isOpen) => SetMouthState(isOpen && state != State.Sleep ? MouthState.Open : MouthState.Normal);

    public void SetMouthState(MouthState val)
    {
        mouthState = val;
        ResetMouth();
    }

    /// <summary>
    /// A shut mouth is the node's own picture together with its child "Normal"; an open one is the
    /// child "Open" alone.
    /// </summary>
    public void ResetMouth()
    {
        var isShut = mouthState == MouthState.Normal;
        ShowOwnPicture(mouth, isShut);
        ShowEither(isShut, mouth.Find("Normal"), mouth.Find("Open"));
    }

    /// <summary>The node's children stay as they are.</summary>
    static void ShowOwnPicture(Node? node, bool isShown)
    {
        if (node?.GetComponent<SpriteRenderer>() is { } picture) picture.Enabled = isShown;
    }
}
