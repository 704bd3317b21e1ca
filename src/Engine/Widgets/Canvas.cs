namespace Brambletown.Engine;

/// <summary>Where widgets live. It is always 1024 units high, and as wide as the window makes it.</summary>
public sealed class Canvas : Component
{
    public const float Height = 1024;
    public const float UnitsPerWorldUnit = 100;

    /// <summary>
    /// Makes the node "Canvas" with its camera "UICamera" and "UILayer", below which the screens hang, and beside it
    /// "EventSystem".
    /// </summary>
    public static Canvas SetUp()
    {
        var node = new Node("Canvas") { LocalScale = Vector3.One * (1 / UnitsPerWorldUnit) };
        var box = node.AddComponent<WidgetBox>();
        var canvas = node.AddComponent<Canvas>();
        new Node("UICamera", node) { Position = new(0, 0, -170) }.AddComponent<Camera>();
        new Node("UILayer", node).AddComponent<WidgetBox>(
            layer => (layer.Size, layer.AnchorMin, layer.AnchorMax) = (box.Size, Vector2.Zero, Vector2.One));
        _ = new Node("EventSystem");
        return canvas;
    }

    /// <summary>Is this point of the screen over a widget that takes touches?</summary>
    public static bool HasWidgetAt(Vector2 screen) => Host.Current.Widgets.FindWidget(screen) != null;

    internal override void Enter()
    {
        Host.Current.Widgets.Canvas = this;
        Fit(Host.Current.Drawing.Size);
    }

    internal override void Exit() => Host.Current.Widgets.Canvas = null;

    internal void Fit(Vector2 screen)
    {
        if (Node.GetComponent<WidgetBox>() is { } box) box.Size = new(Height * screen.X / screen.Y, Height);
    }
}
