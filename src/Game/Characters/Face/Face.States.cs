namespace Brambletown.Game;

// What a face does by itself: it blinks, chews, sleeps, and is glad or sad for a while.
public sealed partial class Face
{
    public enum State { Default, Blink, Eat, Sleep, Happy, KeepHappy, Sad, KeepSad, EatAndUncomfortable }

    public enum EyeState { Normal, Close, Happy, Ill }

    public enum MouthState { Normal, Open, Ill }

    public enum BrowState { Normal, Ill }

    const float BlinkTime = 0.25f, MoodTime = 2;

    /// <summary>The mouth closes and opens in turn, so often.</summary>
    const float ChewTime = 0.2f;
    const int Chews = 9;

    /// <summary>After bad food the head reddens within a second, and is pale again by the end.</summary>
    const float PaleFrom = 3, PaleAt = 4;
    static readonly Color uncomfortableColor = Color.FromBytes(255, 140, 100);

    public State state;

    /// <summary>Since the state began, and since the last bite.</summary>
    float tempTimer, animTimer;
    int eatTimer;

    /// <param name="val">What the face is to do.</param>
    /// <param name="isFoceChange">Whatever it does now. A sleeper, for example, only wakes up.</param>
    /// <param name="isChangeMouth">Whether the mouth takes part when it comes to rest.</param>
    public void ChangeAnimation(State val, bool isFoceChange, bool isChangeMouth)
    {
        if (!isFoceChange && !Accepts(val)) return;
        if (state == State.EatAndUncomfortable) character.InitHeadColor();
        mouth.SetLocalScaleXY(1);
        state = val;
        tempTimer = animTimer = 0;
        eatTimer = 0;
        ChangeEyeState(val switch
        {
            State.Default => EyeState.Normal,
            State.Blink or State.Sleep => EyeState.Close,
            State.Eat or State.Happy or State.KeepHappy => EyeState.Happy,
            _ => EyeState.Ill,
        });
        switch (val)
        {
            case State.Blink:
            case State.Default when !isChangeMouth:
                break;
            case State.Sad or State.KeepSad or State.EatAndUncomfortable:
                ChangeMouthState(MouthState.Ill, isForce: false);
                break;
            default:
                // Redrawn also when it was at rest: while eating, an expression gives the mouth free.
                ChangeMouthState(MouthState.Normal, isForce: val is State.Default or State.Eat);
                break;
        }
    }

    bool Accepts(State val) => state switch
    {
        State.Sleep => val == State.Default,
        State.Default => val != State.Blink || expression is Expression.E0 or Expression.E31,
        _ => val != State.Blink,
    };

    void LateTickState()
    {
        tempTimer += Clock.FrameTime;
        switch (state)
        {
            case State.Blink when tempTimer > BlinkTime:
                ChangeAnimation(State.Default, isFoceChange: false, isChangeMouth: false);
                break;
            case State.Eat:
                Chew();
                if (eatTimer >= Chews) Rest();
                break;
            case State.Happy or State.Sad when tempTimer >= MoodTime:
                Rest();
                break;
            case State.EatAndUncomfortable:
                Chew();
                if (tempTimer >= PaleAt) Rest();
                else character.TempChangeHeadColor(uncomfortableColor, MathF.Min(tempTimer, tempTimer < PaleFrom ? 1 : PaleAt - tempTimer));
                break;
        }
    }

    void Rest() => ChangeAnimation(State.Default, isFoceChange: false, isChangeMouth: true);

    void Chew()
    {
        if (eatTimer >= Chews) return;
        animTimer += Clock.FrameTime;
        if (animTimer < ChewTime)
        {
            mouth.SetLocalScaleXY(eatTimer % 2 == 0 ? 1 - 2 * animTimer : 0.8f + 2 * animTimer);
            return;
        }
        animTimer = 0;
        if (++eatTimer == Chews) mouth.SetLocalScaleXY(1);
    }
}
