namespace Brambletown.Game;

/// <summary>A lamp with a loose contact: now and then it flickers, by showing its child "Black" instead of "Normal".</summary>
[Needs("Normal", "Black")]
public sealed class BrokenLightObject : Component
{
    const float INTERVAL = 0.04f;

    /// <summary>Seconds of each part of a flicker: dark, lit, dark, and so on.</summary>
    static readonly float[] rhythm = [2 * INTERVAL, 0.3f, INTERVAL, 0.5f, INTERVAL, 0.15f, INTERVAL];

    /// <summary>Seconds between two flickers.</summary>
    public float minInterval, maxInterval;

    Node? normalLight, blackLight;
    bool isPlayAnim;
    int animStage;

    /// <summary>Counted down between flickers, up during one.</summary>
    float animTimer;

    public override void OnCreate() => (normalLight, blackLight) = (Node.Find("Normal"), Node.Find("Black"));

    public override void OnActivated() => ResetInterval();

    public void SetLightState(bool isNormal)
    {
        normalLight.SetObjectActive(isNormal);
        blackLight.SetObjectActive(!isNormal);
    }

    /// <summary>Ends a flicker, and burns steadily for a while.</summary>
    public void ResetInterval()
    {
        (isPlayAnim, animTimer) = (false, Chance.Range(minInterval, maxInterval));
        SetLightState(true);
    }

    public override void LateTick()
    {
        if (isPlayAnim) Flicker();
        else if ((animTimer -= Clock.FrameTime) <= 0)
        {
            (isPlayAnim, animStage, animTimer) = (true, 0, 0);
            SetLightState(false);
        }
    }

    /// <summary>At most one part ends in a frame, so that even the shortest is seen.</summary>
    void Flicker()
    {
        if ((animTimer += Clock.FrameTime) < rhythm[animStage]) return;
        animTimer -= rhythm[animStage++];
        if (animStage == rhythm.Length) ResetInterval();
        else SetLightState(animStage % 2 == 1);
    }
}
