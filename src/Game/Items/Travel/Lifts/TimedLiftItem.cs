namespace Brambletown.Game;

/// <summary>A lift that takes one second, at an even pace, from one position to the next.</summary>
public abstract class TimedLiftItem : BaseItem
{
    const float MoveTime = 1;

    Countdown move;
    float from, to;

    public bool isPlayAnim => move.IsRunning;

    /// <summary>Starts the move. The numbers are the lift's own: heights, angles, or shares of the way.</summary>
    protected void Move(float from, float to)
    {
        (this.from, this.to) = (from, to);
        move.Start(MoveTime);
    }

    /// <summary>Puts the parts at a position, in every frame of a move.</summary>
    protected abstract void ShowAt(float position);

    protected virtual void OnArrive() { }

    public override void LateTick()
    {
        base.LateTick();
        if (!move.IsRunning) return;
        if (move.Ends()) OnArrive();
        ShowAt(float.Lerp(from, to, move.Progress));
    }
}
