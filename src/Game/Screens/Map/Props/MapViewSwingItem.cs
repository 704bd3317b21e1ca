namespace Brambletown.Game;

/// <summary>A swing that a tap sets going: once as far as it can, then less and quicker each time.</summary>
public sealed class MapViewSwingItem : MapViewTouchItem
{
    const float SHAKE_ANGLE = 10;

    /// <summary>In radians a second, at its widest.</summary>
    const float SPEED = 4;

    /// <summary>What is left of it after each time, and from which angle on it hangs still.</summary>
    const float Fading = 0.8f, Still = 0.8f;

    private protected override (float Lean, bool IsLeft) Begin() => (SHAKE_ANGLE, Chance.Range(0, 2) == 0);

    private protected override float TimeOf(float lean) => MathF.PI / SPEED * lean / SHAKE_ANGLE;

    /// <summary>One that begins to the left swings as far to the right.</summary>
    private protected override float After(float lean, bool isLeft) =>
        lean == SHAKE_ANGLE && isLeft ? lean : lean * Fading > Still ? lean * Fading : 0;
}
