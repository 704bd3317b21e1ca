namespace Brambletown.Game;

/// <summary>Something that runs along a line and jumps back to its start, again and again.</summary>
public sealed class LoopLocalMoveObjectA : Component
{
    public Vector2 startPoint, endPoint;

    /// <summary>Lines in a second.</summary>
    public float speed;

    /// <summary>How far it is, from 0 to 1.</summary>
    public float timer;

    public override void Tick()
    {
        timer += Clock.FrameTime * speed;
        if (timer >= 1) timer -= 1;
        Node.SetLocalXY(Vector2.Lerp(startPoint, endPoint, Math.Clamp(timer, 0, 1)));
    }
}
