namespace Brambletown.Engine;

/// <summary>The fingers on the screen, as the game sees them in this frame.</summary>
sealed partial class TouchInput
{
    public void Read() { }
}
