namespace Brambletown.Engine;

/// <summary>Everything that is drawn, in its order, and the way onto the screen.</summary>
sealed partial class Drawing : IDisposable
{
    const string CanvasName = "Canvas";

    readonly DrawOrder scene = new(Renderer.CompareDepth);
    readonly DrawOrder canvas = new(Renderer.CompareOnCanvas);
    readonly List<Renderer> entering = [];
    readonly List<Renderer> loose = [];
    bool isSettled = true;

    /// <summary>Far to near.</summary>
    public ReadOnlySpan<Renderer> Scene
    {
        get
        {
            Settle();
            return scene.All;
        }
    }

    /// <summary>What hangs below the node "Canvas", in the order of drawing.</summary>
    public ReadOnlySpan<Renderer> Canvas
    {
        get
        {
            Settle();
            return canvas.All;
        }
    }

    public static bool IsOnCanvas(Node node)
    {
        while (node.Parent is { } above) node = above;
        return node.Name == CanvasName;
    }

    public void Add(Renderer renderer)
    {
        renderer.IsWanted = true;
        if (!renderer.IsListed) entering.Add(renderer);
        renderer.IsListed = true;
        Loosen(renderer);
    }

    /// <summary>It leaves the lists when they are next looked at.</summary>
    public void Remove(Renderer renderer)
    {
        renderer.IsWanted = false;
        Loosen(renderer);
    }

    /// <summary>Something that decides about its place in the order has changed.</summary>
    public void Loosen(Renderer renderer)
    {
        renderer.IsLoose = true;
        isSettled = false;
    }

    /// <summary>The node has another place in the tree, which decides between equal depths.</summary>
    public void OrderChanged(Node node)
    {
        if (!node.IsShown) return;
        foreach (var component in node.Components)
            if (component is Renderer { IsWanted: true } renderer) Loosen(renderer);
        foreach (var child in node.Children) OrderChanged(child);
    }

    void Settle()
    {
        if (isSettled) return;
        isSettled = true;
        scene.TakeOutLoose(loose);
        canvas.TakeOutLoose(loose);
        loose.AddRange(entering);
        entering.Clear();
        foreach (var renderer in loose)
        {
            renderer.IsLoose = false;
            renderer.IsListed = renderer.IsWanted;
            if (renderer.IsWanted) (renderer.ReadOrder() ? canvas : scene).Add(renderer);
        }
        loose.Clear();
        scene.Merge();
        canvas.Merge();
    }
}
