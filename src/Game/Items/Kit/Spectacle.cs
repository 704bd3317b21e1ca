namespace Brambletown.Game;

/// <summary>A moment at which the player only watches: the ground trembles, nothing can be touched, and the view glides to an item.</summary>
public sealed class Spectacle
{
    const float GlideSpeed = 2, NearEnough = 0.04f;

    /// <summary>Where the view would be in a place without ends, so the glide also arrives at an item in a corner.</summary>
    float curCameraX, targetCameraX;

    /// <summary>Whoever begins it has to end it, also when they are removed.</summary>
    public void Begin(BaseItem at)
    {
        (curCameraX, targetCameraX) = (CameraManager.Instance.curX, at.GetPosition().X);
        TakeOver(true);
    }

    /// <summary>Takes this frame's step; true when the view has arrived.</summary>
    public bool Glide()
    {
        curCameraX = float.Lerp(curCameraX, targetCameraX, MathF.Min(1, GlideSpeed * Clock.FrameTime));
        CameraManager.Instance.SetPositionX(curCameraX);
        return MathF.Abs(curCameraX - targetCameraX) < NearEnough;
    }

    public static void End() => TakeOver(false);

    static void TakeOver(bool on)
    {
        CameraManager.Instance.IsShake(on);
        TouchLock.Set(on);
    }
}
