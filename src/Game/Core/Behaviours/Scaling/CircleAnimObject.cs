namespace Brambletown.Game;

/// <summary>A <see cref="Ripple"/> from 0.2 to 1.8 of its size, again and again.</summary>
public sealed class CircleAnimObject : Ripple
{
    public override void LateTick() => Spread(middle: 1, reach: -0.8f, isLoop: true);
}
