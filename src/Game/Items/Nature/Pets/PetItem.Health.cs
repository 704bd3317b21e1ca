namespace Brambletown.Game;

// What food does to a pet. None of it is saved: a pet comes back healthy and hungry.
public abstract partial class PetItem
{
    /// <summary>What a bite adds to a pet's credit, and the credit at which it grows. That shrinks by 1 a second, so two bites aren't enough.</summary>
    const float BiteCredit = 5, GrowUpCredit = 10;

    /// <summary>From the last bite to the growing, and from the pill to the cure.</summary>
    const float DigestTime = 1;

    const double ChangeGap = 0.0009, CureGap = 0.0005;

    Countdown waitCure, waitGrowUp;
    float eatGrowUpTimer;
    bool isGrowUpDue;

    public bool isIll { get; private set; }

    /// <summary>It has a fat look or a grown-up kind, and isn't fat yet.</summary>
    protected abstract bool CanGrow { get; }

    /// <summary>Growing waits until this is true.</summary>
    protected virtual bool IsReadyToGrow => true;

    /// <summary>Half the height of its box.</summary>
    protected float MiddleHeight => (coll?.Size.Y ?? 0) / 2;

    public override void EatThings(BaseItem? eatItem)
    {
        if (eatItem == null) return;
        if (eatItem.itemData.isPoison)
        {
            waitCure.Stop();
            IsIll(true);
        }
        else if (eatItem.IsType(ItemTypeConst.PILL)) Cure();
        else AddGrowUpTime(BiteCredit);
        ShowEating();
        Sound(AudioConst.EAT);
    }

    public void IsIll(bool val)
    {
        isIll = val;
        ResetEye();
    }

    /// <summary>An ill pet is well a second later.</summary>
    public void Cure()
    {
        if (isIll) waitCure.Start(DigestTime);
    }

    public void AddGrowUpTime(float val)
    {
        if (waitGrowUp.IsRunning || isGrowUpDue || !CanGrow) return;
        eatGrowUpTimer += val;
        if (eatGrowUpTimer < GrowUpCredit) return;
        eatGrowUpTimer = 0;
        waitGrowUp.Start(DigestTime);
    }

    public abstract void TurnToThin();

    /// <summary>Shows the eyes that go with its state, and with <see cref="isIll"/>.</summary>
    public abstract void ResetEye();

    /// <summary>The face of a pet that has just been given a bite.</summary>
    protected abstract void ShowEating();

    /// <summary>The face of a pet that has just recovered.</summary>
    protected abstract void ShowHappy();

    /// <summary>It has been fed enough: it gets fat, or becomes its grown-up kind.</summary>
    protected abstract void GrowUp();

    /// <summary>The bang of a changed body, around its middle.</summary>
    /// <param name="changed">This pet, or what it has become.</param>
    /// <param name="blinkLower">How far the sparkle is below the puff.</param>
    protected void ShowChangeEffect(BaseItem changed, float blinkLower = 0) => changed.ShowChange(MiddleHeight, MiddleHeight - blinkLower, ChangeGap);

    void StepHealth()
    {
        if (!waitCure.Ends()) return;
        IsIll(false);
        ShowHappy();
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, GetPosition(), seconds: 3, up: MiddleHeight - 0.2f, CureGap);
    }

    void StepGrowth()
    {
        eatGrowUpTimer = MathF.Max(eatGrowUpTimer - Clock.FrameTime, 0);
        isGrowUpDue |= waitGrowUp.Ends();
        if (!isGrowUpDue || !IsReadyToGrow) return;
        isGrowUpDue = false;
        GrowUp();
    }
}
