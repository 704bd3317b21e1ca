namespace Brambletown.Game;

/// <summary>Something that trembles at its parent's 0,0. It jumps in depth too: keep it away from things.</summary>
public sealed class LoopMoveObjectD : Component
{
    const float Interval = 0.04f, Height = 0.04f, Depth = 0.6f;

    public bool isShake = true;

    float shakeTimer;

    public override void LateTick()
    {
        if (!isShake || (shakeTimer += Clock.FrameTime) < Interval) return;
        shakeTimer = 0;
        Node.LocalPosition = new(0, Chance.Range(0, Height), Chance.Range(-Depth, Depth));
    }
}
