namespace Brambletown.Game;

/// <summary>An obstacle that comes down and goes up again. Stopped in mid-stroke it finishes that stroke, and catches nobody meanwhile.</summary>
public abstract class StrokeMachineItem : CourseMachineItem
{
    const float FinishSpeed = 3;

    public bool isWaitStop { get; private set; }

    /// <summary>0 at rest, 1 at the end of its way.</summary>
    protected float Stroke => (1 - MathF.Cos(curVal)) / 2;

    /// <summary>Sets the phase, and moves its parts there.</summary>
    public abstract void SetCurVal(float val);

    public override void UpdateState(StateEnum stateEnum)
    {
        base.UpdateState(stateEnum);
        hitedItems.Clear();
        curVal %= MathF.Tau;
        isWaitStop = !IsRunning && curVal != 0;
        if (!IsRunning && !isWaitStop) SetSounding(false);
    }

    protected sealed override void Step()
    {
        if (IsRunning) Work();
        if (!isWaitStop) return;
        var next = curVal + FinishSpeed * Clock.FrameTime;
        isWaitStop = next < MathF.Tau;
        SetCurVal(isWaitStop ? next : 0);
        SetSounding(isWaitStop);
    }

    /// <summary>One frame while it runs.</summary>
    protected abstract void Work();

    protected abstract void SetSounding(bool on);
}
