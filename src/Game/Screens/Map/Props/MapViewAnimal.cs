namespace Brambletown.Game;

/// <summary>An animal on the map that stands, does something else, and stands again. Without an interval it only stands.</summary>
public abstract class MapViewAnimal : Component
{
    /// <summary>Seconds that it stands.</summary>
    public float minInterval, maxInterval;

    bool isStanding;
    Countdown rest;

    public override void OnBegin() => Stand();

    public override void LateTick()
    {
        if (!isStanding)
        {
            if (GoOn()) Stand();
        }
        else if (rest.Ends()) SetOut();
    }

    /// <summary>Shows how it stands, or what else it does.</summary>
    private protected abstract void Show(bool isStanding);

    /// <summary>It has stood for long enough.</summary>
    private protected virtual void SetOut() => Show(isStanding = false);

    /// <summary>Does the other thing for another frame. True when that is done.</summary>
    private protected abstract bool GoOn();

    void Stand()
    {
        Show(isStanding = true);
        if (maxInterval > 0) rest.Start(Chance.Range(minInterval, maxInterval));
    }
}
