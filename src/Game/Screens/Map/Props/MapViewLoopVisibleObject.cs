namespace Brambletown.Game;

/// <summary>Shows something for a while and hides it for a while, such as the lamp on a mast.</summary>
public sealed class MapViewLoopVisibleObject : Component
{
    /// <summary>Seconds of a while.</summary>
    public float minInterval, maxInterval;

    public bool isInitVisible;

    /// <summary>Not the node itself: what is hidden doesn't come back on its own.</summary>
    public Node? targetObj;

    bool isVisibled;
    Countdown rest;

    public override void OnBegin() => Show(isInitVisible);

    public override void LateTick()
    {
        if (!rest.Lasts()) Show(!isVisibled);
    }

    void Show(bool val)
    {
        targetObj.SetObjectActive(isVisibled = val);
        rest.Start(Chance.Range(minInterval, maxInterval));
    }
}
