namespace Brambletown.Game;

/// <summary>A <see cref="Jitter"/> that jumps some sixteen times a second. Keep it in a field that is not readonly.</summary>
struct Tremor(Node node, float reach)
{
    const float JumpTime = 0.06f;

    readonly Jitter jitter = new(node);
    Metronome jump;

    public void Step()
    {
        if (jump.Every(JumpTime)) jitter.Jump(reach);
    }

    public readonly void Rest() => jitter.Rest();
}
