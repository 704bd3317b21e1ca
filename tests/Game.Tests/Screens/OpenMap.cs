namespace Brambletown.Game.Tests;

/// <summary>Plays on the map of the town.</summary>
public abstract class OpenMap : OpenGame
{
    protected OpenMap()
    {
        Tap("BtnStart");
        SkipNews();
    }

    protected ScrollView Scroller => Stage.Find("Main").GetComponent<ScrollView>()!;

    /// <summary>In canvas units from the middle of the window.</summary>
    protected float PlaceOf(string node) => PlaceOf(Stage.Find(node));

    /// <summary>Brings it into the middle.</summary>
    protected Node GoTo(Node node)
    {
        var hidden = Scroller.Content!.Size.X - Scroller.Node.GetComponent<WidgetBox>()!.Size.X;
        Scroller.HorizontalPosition += PlaceOf(node) / hidden;
        Stage.Run(1);
        return node;
    }

    protected static float PlaceOf(Node node) => (node.Position.X - UIManager.Instance.canvas.Position.X) * Canvas.UnitsPerWorldUnit;
}
