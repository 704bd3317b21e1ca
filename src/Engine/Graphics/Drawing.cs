namespace Brambletown.Engine;

/// <summary>Everything that is drawn, in its order, and the way onto the screen.</summary>
sealed partial class Drawing : IDisposable
{
    /// <summary>The node has another place among its siblings, which decides between equal depths.</summary>
    public void OrderChanged(Node node) { }

    public void Draw() { }

    public void Dispose() { }
}
