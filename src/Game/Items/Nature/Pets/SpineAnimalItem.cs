/*
 * Drives a pet's face and figure from four small states. Init finds the skeleton first, since each
 * skin change and mouth animation goes through it. Eye changes pass through SetEyeState to
 * ResetEye, which picks a skin and has ResetSkin put it on together with the body's. The mouth
 * plays on its own track instead. StepFace ends whatever runs on a timer.
 */
namespace Brambletown.Game;

/// <summary>
/// A pet with a skeleton. Its eyes and its figure are skins, its mouth and its body are animated apart, and each tap has it show
/// the next of its tricks. "Mouth" and "Head" stand beside the skeleton and follow a bone of it.
/// </summary>
[ScriptType(ItemScriptTypeConst.SPINE_ANIMAL)]
[Needs("Model/Body", "Model/Mouth", "Model/Head")]
public partial class SpineAnimalItem : PetItem
{
    public enum State { Default, Sleep }

    public enum EyeState { Normal, Close, HappyA, Ill, Blink, HappyB }

    public enum MouthState { Normal, Open, Eat }

    public enum BodyState { Normal, Fat }

    const string BODY_NORMAL = "body/normal", BODY_FAT = "body/fat";
    const string EYE_NORMAL = "eye/normal", EYE_HAPPY = "eye/happy", EYE_CLOSE = "eye/close", EYE_ILL = "eye/ill";
    const string ANIM_MOUTH_OPEN = "mouth/open", ANIM_MOUTH_EAT = "mouth/eat";
    const int MouthTrack = 0, BodyTrack = 1;
    const float BlinkTime = 0.25f, HappyTime = 2, EatTime = 1.5f;

    SkeletalAnimation? body;
    Countdown eyeAnimTimer, mouthAnimTimer;
    bool hasFatSkin;

    public State state { get; private set; }

    public EyeState eyeState { get; private set; }

    public MouthState mouthState { get; private set; }

    public BodyState bodyState { get; private set; }

    /// <summary>
    /// The skin last put on. It can differ from what eyeState suggests, as a trick or an illness
    /// overrides that.
    /// </summary>
    public string eyeSkin { get; private set; } = EYE_NORMAL;

    /// <summary>
    /// ChangeBody doesn't look for the fat skin itself, so GrowUp relies on this having been asked.
    /// </summary>
    protected override bool CanGrow => hasFatSkin && bodyState == BodyState.Normal;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        body = Child<SkeletalAnimation>("Body");
        hasFatSkin = body.Data?.HasSkin(BODY_FAT) == true;
        SetUpSlots(Child("Mouth"), Child("Head"));
        ResetSkin();
        SetUpActions();
    }

    /// <summary>
    /// Eyes and figure go on in one call, so a change of either has to name both.
    /// </summary>
    void ResetSkin() => body.SetSkin(eyeSkin, bodyState == BodyState.Fat ? BODY_FAT : BODY_NORMAL);

    public override void SetAsleep(bool isAsleep) => ChangeState(isAsleep ? State.Sleep : State.Default);

    public void ChangeState(State val)
    {
        // Only a second Sleep is dropped. Default on top of Default still goes on, and cuts a
        // smile short.
        if (val == State.Sleep && state == State.Sleep) return;
        // This comes first, because RestingEyes reads it below.
        state = val;
        // A sleeper takes no taps, so nothing would ever end a trick that repeats.
        if (val == State.Sleep && IsActing) EndAction();
        ChangeEyeState(RestingEyes);
    }

    EyeState RestingEyes => state == State.Sleep ? EyeState.Close : EyeState.Normal;

    public void SetEyeState(EyeState val)
    {
        eyeState = val;
        // Blink lasts 0.25 seconds and HappyB 2. The others stay until something else sets the
        // eyes, so a timer left from before must be stopped.
        if (val is EyeState.Blink or EyeState.HappyB) eyeAnimTimer.Start(val == EyeState.Blink ? BlinkTime : HappyTime);
        else eyeAnimTimer.Stop();
        ResetEye();
    }

    /// <summary>Eyes that are like that already don't stay so any longer.</summary>
    void ChangeEyeState(EyeState val)
    {
        if (val != eyeState) SetEyeState(val);
    }

    public override void ResetEye()
    {
        // The first match wins: a trick beats illness, and illness beats eyeState. An ill pet that
        // sleeps therefore shows "eye/ill", not closed eyes.
        var skin = eyeState switch
        {
            _ when IsActing => EYE_NORMAL,
            _ when isIll => EYE_ILL,
            EyeState.Close or EyeState.Blink => EYE_CLOSE,
            EyeState.HappyA or EyeState.HappyB => EYE_HAPPY,
            _ => EYE_NORMAL,
        };
        if (skin == eyeSkin) return;
        eyeSkin = skin;
        ResetSkin();
    }

    protected override void Blink()
    {
        if (state != State.Sleep) ChangeEyeState(EyeState.Blink);
    }

    protected override void ShowHappy() => ChangeEyeState(EyeState.HappyB);

    protected override void StepFace()
    {
        // A sleeper that was made happy goes back to closed eyes, not to open ones.
        if (eyeAnimTimer.Ends()) SetEyeState(RestingEyes);
        if (mouthAnimTimer.Ends()) SetMouthState(MouthState.Normal);
    }

    public override bool CanEatThings() => state != State.Sleep && !IsActing;

    public override void SetMouthOpen(bool isOpen) => SetMouthState(isOpen ? MouthState.Open : MouthState.Normal);

    public void SetMouthState(MouthState val)
    {
        mouthState = val;
        // Only eating ends by itself, after 1.5 seconds. Stopping the timer otherwise keeps an
        // earlier meal from shutting a mouth that has just been opened.
        if (val == MouthState.Eat) mouthAnimTimer.Start(EatTime);
        else mouthAnimTimer.Stop();
        if (val == MouthState.Normal) StopMouthAnim();
        else body.PlayAnim(val == MouthState.Open ? ANIM_MOUTH_OPEN : ANIM_MOUTH_EAT, loop: true, MouthTrack);
    }

    /// <summary>The body's track poses the figure anew, which shuts the mouth.</summary>
    void StopMouthAnim() => body?.State?.ClearTrack(MouthTrack);

    protected override void OnFoodNear() => SetMouthState(MouthState.Open);

    protected override void OnFoodGone()
    {
        // A pet that is eating chews on until its timer ends.
        if (mouthState != MouthState.Eat) StopMouthAnim();
    }

    protected override void ShowEating()
    {
        // From resting eyes the smile takes 2 seconds and the chewing 1.5, so it smiles half a
        // second longer.
        ShowHappy();
        SetMouthState(MouthState.Eat);
    }

    protected override void GrowUp() => ChangeBody(BodyState.Fat);

    public override void TurnToThin() => ChangeBody(BodyState.Normal);

    void ChangeBody(BodyState val)
    {
        // A thin pet that is made thin shows no effect.
        if (val == bodyState) return;
        bodyState = val;
        ResetSkin();
        ShowChangeEffect(this, blinkLower: 0.2f);
    }
}
