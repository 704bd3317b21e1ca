namespace Brambletown.Game;

/// <summary>A <see cref="Blink"/> of all children at once, each around its own middle. It counts its wait in frames.</summary>
public sealed class MultipleBlinkObject : Blink
{
    private protected override float WaitStep => Clock.FixedStep;

    private protected override Node[] FindEyes() => Node.GetChildren();
}
