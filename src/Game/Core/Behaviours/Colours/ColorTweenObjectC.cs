namespace Brambletown.Game;

/// <summary>A <see cref="ColorCycle"/> of an image on a screen. Without a speed it keeps its colour.</summary>
public sealed class ColorTweenObjectC : ColorCycle
{
    public override void OnCreate() => Begin(Node.GetComponent<Image>());
}
