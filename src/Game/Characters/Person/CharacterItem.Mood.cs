/*
 * Runs a character's per-frame step and passes what others ask of the face and head on to those
 * parts. LateTick does the base step, then the blink timer and the parts in LateTickAction, then
 * the body colour. Blinking and eating ask ChangeFaceAnimation without force, so the face has the
 * last word.
 */
namespace Brambletown.Game;

// What goes over a face: expressions, food, shocks, bubbles. And the step of every frame.
public partial class CharacterItem : IEater
{
    /// <summary>Seconds to the next blink.</summary>
    public float blinkTime;

    public override void LateTick()
    {
        base.LateTick();
        // Shown as a UI object, a character gets the base step only: no blinking and no ticking
        // parts.
        if (isUIObj) return;
        LateTickAction();
        LateTickChangeBodyColor();
    }

    public virtual void LateTickAction()
    {
        LateTickShakeAnim();
        LateTickBlink();
        head?.LateTick();
        face?.LateTick();
        leftHand?.LateTick();
        rightHand?.LateTick();
        leftLeg?.LateTick();
        rightLeg?.LateTick();
    }

    private protected void LateTickBlink()
    {
        blinkTime -= Clock.FrameTime;
        if (blinkTime > 0) return;
        // Reset before the face is asked, so a refused blink isn't tried again next frame but 7 to
        // 12 seconds later.
        ResetBlinkTime();
        ChangeFaceAnimation(Face.State.Blink, isForceChange: false);
    }

    public virtual void ResetBlinkTime() => blinkTime = Chance.Range(7f, 12f);

    public void SetExpression(Face.Expression val) => face?.SetExpression(val);

    public Face.Expression GetExpression() => face?.expression ?? Face.Expression.E0;

    /// <param name="anim">What the face is to do.</param>
    /// <param name="isForceChange">Otherwise it may refuse: a sleeper doesn't smile.</param>
    public void ChangeFaceAnimation(Face.State anim, bool isForceChange) => face?.ChangeAnimation(anim, isForceChange, isChangeMouth: true);

    public void SetMouthState(Face.MouthState state) => face?.ChangeMouthState(state, isForce: false);

    public void SetMouthOpen(bool isOpen) => SetMouthState(isOpen ? Face.MouthState.Open : Face.MouthState.Normal);

    /// <summary>
    /// Without a face this is false too, since the pattern doesn't match null.
    /// </summary>
    public override bool CanEatThings() => face is { state: not Face.State.Sleep };

    public override void EatThings(BaseItem eatItem)
    {
        var isBad = eatItem.itemData.eatFaceState == ItemData.EAT_FACE_STATE.UNCOMFORTABLE;
        // Even if the face refuses, the sound, the word to the parent and the operate time follow.
        ChangeFaceAnimation(isBad ? Face.State.EatAndUncomfortable : Face.State.Eat, isForceChange: false);
        AudioManager.Instance.PlaySound(AudioConst.EAT);
        parentItem?.OnChildDoThing(this, ChildDoThingType.Eat, eatItem);
        UpdateOperateTime();
    }

    public override void PlayBlowHairAnim(float strength) => head?.PlayBlowHairAnim(strength);

    public override void StopBlowHairAnim() => head?.StopBlowHairAnim();
}
