namespace Brambletown.Game;

/// <summary>
/// Sun and moon, one of which is in the sky. Touched, they go once around the point below them: the one sets, and the other
/// rises.
/// </summary>
public sealed class MapViewBtnSunItem : Component
{
    /// <summary>Seconds of a whole turn.</summary>
    const float SwingTime = 2;

    bool isSun;

    /// <summary>How much of the turn is done; 1 when nothing turns.</summary>
    float turned = 1;

    Node? sun, moon;

    public bool IsSun
    {
        get => isSun;
        set
        {
            isSun = value;
            sun.SetObjectActive(isSun);
            moon.SetObjectActive(!isSun);
        }
    }

    public override void OnCreate()
    {
        (sun, moon) = (Node.Find("Sun"), Node.Find("Moon"));
        sun?.AddComponent<MapViewSunMoon>();
        moon?.AddComponent<MapViewSunMoon>();
        IsSun = isSun;
    }

    /// <summary>False while they are still on their way.</summary>
    public bool Touch()
    {
        if (turned < 1) return false;
        turned = 0;
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
        return true;
    }

    public override void LateTick()
    {
        if (turned >= 1) return;
        var before = turned;
        turned = MathF.Min(1, turned + Clock.FrameTime / SwingTime);
        Node.LocalRotation = -360 * turned;
        // Both stay upright.
        sun?.LocalRotation = 360 * turned;
        moon?.LocalRotation = 360 * turned;
        if (before < 0.5f && turned >= 0.5f) IsSun = !isSun;
    }
}
