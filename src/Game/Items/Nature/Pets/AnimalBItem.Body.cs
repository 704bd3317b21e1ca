/*
 * Chooses the picture that stands for the body and times the tail. TurnToMess, TurnToClean,
 * TurnToThin and GrowUp go through ChangeBody, which adds the effect, while loading and dragging
 * call SetBodyState directly and show none. SetUpBody has to run first, as it finds the pictures
 * and stores the plain box that each SetBodyState writes back. The tail runs apart from this:
 * SetUpTail reads its parameter, and StepTail is called in every frame.
 */
namespace Brambletown.Game;

// The model's own picture is the plain body; "Fat", "Mess" and "Drag" are shown in its place. And the tail.
public partial class AnimalBItem
{
    public enum BodyState { Normal, Mess, Fat, FatMess }

    /// <summary>Seconds under a dryer.</summary>
    const float RuffleTime = 1;

    /// <summary>
    /// Null where the model has no such node, which also decides what the pet can do: without
    /// messTrans it can't be ruffled.
    /// </summary>
    Node? fatTrans, messTrans, dragLook;
    Vector2 originalOffset, originalSize;
    bool isDragLookShown;

    SkeletalAnimation? tailSpine;
    float tailAnimMinInterval, tailAnimMaxInterval;
    string[] tailAnimNames = [];
    Countdown tailPause;

    public BodyState bodyState { get; private set; }

    bool IsFat => bodyState is BodyState.Fat or BodyState.FatMess;

    bool IsMessy => bodyState is BodyState.Mess or BodyState.FatMess;

    string? GrownUpId => itemData.changeIds is [var id, ..] ? id : null;

    protected override bool CanGrow => !IsFat && (fatTrans != null || GrownUpId != null);

    /// <summary>The grown-up kind is a new item, which no finger holds and no fall brings down.</summary>
    protected override bool IsReadyToGrow => GrownUpId == null || lastTouchEvtData == null && !isDrag && IsStatic();

    protected override float Fluffiness => 2;

    void SetUpBody(string parts)
    {
        (fatTrans, messTrans) = (model?.Find(parts + "Fat"), model?.Find(parts + "Mess"));
        fatTrans.SetLocalZ(0);
        messTrans.SetLocalZ(0);
        if (itemData.parmsKey is ["i1", ..] && Params.KeyAt(0).Whole == "1") dragLook = Child("Drag");
        if (coll != null) (originalOffset, originalSize) = (coll.Offset, coll.Size);
        // Comes after the box is stored, because SetBodyState copies originalOffset and
        // originalSize back to the collider.
        SetBodyState((BodyState)CheckedIndex(archiveData.state, count: 4));
    }

    /// <summary>
    /// Redraws even if the state is the same, which IsDrag relies on. A FatMess pet is saved as
    /// Mess, so it comes back ruffled but thin.
    /// </summary>
    public void SetBodyState(BodyState val)
    {
        bodyState = val;
        // Ruffled fur is saved, fat isn't.
        archiveData.state = (int)(IsMessy ? BodyState.Mess : BodyState.Normal);
        // Mess goes before fat, so FatMess shows the ruffled picture. If the chosen picture is
        // missing, look is null and the plain body stays visible.
        var look = IsMessy ? messTrans : IsFat ? fatTrans : null;
        ShowOwnPicture(model, look == null && !isDragLookShown);
        fatTrans.SetObjectActive(look == fatTrans && !isDragLookShown);
        messTrans.SetObjectActive(look == messTrans && !isDragLookShown);
        dragLook.SetObjectActive(isDragLookShown);
        // The plain box is put back before FeelLike gets the chosen look, so nothing set for an
        // earlier look stays on.
        SetModelCollOffset(originalOffset);
        SetModelCollSize(originalSize);
        FeelLike(look);
    }

    void ChangeBody(BodyState val)
    {
        SetBodyState(val);
        ShowChangeEffect(this);
    }

    public void TurnToMess()
    {
        if (messTrans != null && !IsMessy) ChangeBody(IsFat ? BodyState.FatMess : BodyState.Mess);
    }

    public void TurnToClean()
    {
        if (IsMessy) ChangeBody(IsFat ? BodyState.Fat : BodyState.Normal);
    }

    public override void TurnToThin()
    {
        if (IsFat) ChangeBody(BodyState.Normal);
    }

    /// <summary>
    /// A grown-up kind goes before the fat look when a pet has both. The effect is then shown on
    /// the new item, and is left out if the change gives none.
    /// </summary>
    protected override void GrowUp()
    {
        if (GrownUpId is { } id)
        {
            if (ChangeWithChildren(id) is { } grown) ShowChangeEffect(grown);
        }
        else if (!IsFat) ChangeBody(BodyState.Fat);
    }

    protected override void StepBlowing()
    {
        base.StepBlowing();
        // StopBlowHairAnim sets the timer to 0, so the second has to be unbroken. Later frames
        // change nothing, as TurnToMess ignores a messy pet.
        if (blowHairTimer >= RuffleTime) TurnToMess();
    }

    public override void IsDrag(bool val)
    {
        base.IsDrag(val);
        if (dragLook == null) return;
        isDragLookShown = val;
        SetBodyState(bodyState);
    }

    /// <summary>The parameter "tail" has the shortest and the longest pause, and the animations: "2-5-wag+flick".</summary>
    void SetUpTail()
    {
        var tail = Params.Key("tail", '-');
        // Without the parameter tailSpine stays null, which keeps StepTail from doing anything.
        if (!tail.Exists) return;
        (tailAnimMinInterval, tailAnimMaxInterval, tailAnimNames) = (tail.Number(0), tail.Number(1), tail.Piece(2, '+').Names());
        tailSpine = Child("Tail").GetComponent<SkeletalAnimation>();
        RandomTailAnimTimer();
    }

    public void RandomTailAnimTimer() => tailPause.Start(Chance.Range(tailAnimMinInterval, tailAnimMaxInterval));

    void StepTail()
    {
        if (tailSpine == null || !tailPause.Ends()) return;
        // Restarted before the check below, so a pause that ends during a movement is followed by
        // a whole new one.
        RandomTailAnimTimer();
        // Doesn't cut off a movement: at 0.8 of 1.2 seconds it is left alone, at 1.2 or with
        // nothing on the track a new one starts.
        if (tailSpine.State?.GetCurrent(0) is not { } move || move.TrackTime >= move.AnimationLength)
            tailSpine.StartOver(Chance.Pick(tailAnimNames), loop: false);
    }
}
