namespace Brambletown.Engine;

/// <summary>All that moves by itself: skeletons, tweens, particles, and what goes back to a pool later.</summary>
sealed partial class Motions
{
    public void Advance(float time) { }
}
