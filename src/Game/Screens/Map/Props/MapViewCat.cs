namespace Brambletown.Game;

/// <summary>A cat that rocks once from side to side, whenever the <see cref="MapViewCatManager"/> above it has picked it.</summary>
public sealed class MapViewCat : Component
{
    const float ShakeTime = 2, Angle = 6;

    Countdown shake;

    public override void OnBegin() => Node.GetComponentAbove<MapViewCatManager>()?.AddCat(this);

    public void PlayShakeAnim() => shake.Start(ShakeTime);

    public override void Tick()
    {
        if (!shake.IsRunning) return;
        Node.LocalRotation = shake.Ends() ? 0 : Angle * MathF.Sin(MathF.Tau * shake.Progress);
    }
}
