namespace Brambletown.Game;

/// <summary>Something on the map that wobbles when it is tapped, less each time, until it stands still.</summary>
public sealed class MapViewTouchItemA : Component
{
    /// <summary>Degrees of the first wobble, and how fast it goes.</summary>
    const int First = 5;
    const float Speed = 10;

    /// <summary>How far it leans at most in this wobble; 0 when it stands still.</summary>
    int difVal;
    float animTimer;
    bool isUp;

    public void Touch()
    {
        if (difVal > 0) return;
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
        (difVal, animTimer, isUp) = (First, 0, true);
    }

    public override void LateTick()
    {
        if (difVal == 0) return;
        animTimer += Speed * Clock.FrameTime;
        if (animTimer >= MathF.PI)
        {
            animTimer -= MathF.PI;
            difVal--;
            isUp = !isUp;
        }
        Node.LocalRotation = MathF.Sin(animTimer) * (isUp ? difVal : -difVal);
    }
}
