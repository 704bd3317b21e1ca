namespace Brambletown.Game;

/// <summary>A <see cref="ColorCycle"/> of a sprite. Without a speed it fades once a second.</summary>
public sealed class ColorTweenObjectB : ColorCycle
{
    private protected override float Pace => speed > 0 ? speed : 1;

    public override void OnBegin() => Begin(Node.GetComponent<SpriteRenderer>());
}
