namespace Brambletown.Game;

/// <summary>The aim of an extinguisher or a hose: the nearest fire in its box goes out when it has been there long enough.</summary>
/// <param name="tool">The item that aims.</param>
/// <param name="checkColl">A box on a child of its model.</param>
/// <param name="seconds">How long one fire takes.</param>
public sealed class FireAim(BaseItem tool, BoxCollider checkColl, float seconds)
{
    FireItem? targetItem;
    Countdown stay;

    /// <summary>Takes this frame's step.</summary>
    public void Step()
    {
        var fire = tool.NearestIn<FireItem>(Area.Upright(checkColl), static fire => fire.IsBurning && fire is FirePointItem or FireSourceItem);
        if (fire != targetItem) stay.Start(seconds);
        targetItem = fire;
        if (fire != null && stay.Ends()) PutOut();
    }

    /// <summary>Puts out the fire that it aims at, before the time is up.</summary>
    public void PutOut()
    {
        if (targetItem.IsAlive()) targetItem.FireOut();
        RemoveTarget();
    }

    /// <summary>The time counts anew, also for the same fire.</summary>
    public void RemoveTarget() => targetItem = null;
}
