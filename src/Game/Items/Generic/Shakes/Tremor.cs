namespace Brambletown.Game;

/// <summary>A node that trembles around the place where it is drawn. Keep it in a field that is not readonly.</summary>
struct Tremor(Node node, float reach)
{
    const float JumpTime = 0.06f;

    readonly Vector2 rest = node.LocalPosition.XY;
    Metronome jump;

    readonly Vector2 Somewhere => rest + new Vector2(Chance.Range(-reach, reach), Chance.Range(-reach, reach));

    /// <summary>This frame's step of a hard tremor: now and then the node jumps.</summary>
    public void Jump()
    {
        if (jump.Every(JumpTime)) node.SetLocalXY(Somewhere);
    }

    /// <summary>This frame's step of a soft one: the node goes a part of the way, the more the higher the speed.</summary>
    public readonly void Glide(float speed) =>
        node.SetLocalXY(Vector2.Lerp(node.LocalPosition.XY, Somewhere, Math.Clamp(speed * Clock.FrameTime, 0, 1)));

    public readonly void Rest() => node.SetLocalXY(rest);
}
