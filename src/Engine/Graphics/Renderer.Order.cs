namespace Brambletown.Engine;

// A renderer's place in the order of drawing: noted here, so that comparing two of them touches nothing else.
public abstract partial class Renderer
{
    internal bool IsListed, IsWanted, IsLoose;
    internal double Depth;
    internal int GroupOrder;
    internal GroupEffect? Group;

    internal override void Enter() => Host.Current.Drawing.Add(this);

    internal override void Exit() => Host.Current.Drawing.Remove(this);

    internal override void OnMoved(Moved change)
    {
        if ((change & Moved.Plane) != 0) areBoundsKnown = false;
        if ((change & Moved.Depth) != 0 && IsWanted) Host.Current.Drawing.Loosen(this);
    }

    /// <summary>Reads what decides about the order. True when it belongs to the canvas.</summary>
    internal bool ReadOrder()
    {
        Depth = Node.Depth;
        Group = GroupEffect.Above(Node);
        GroupOrder = Group == null ? 0 : Node.GetComponentAbove<RenderGroup>()?.Order ?? 0;
        return Drawing.IsOnCanvas(Node);
    }

    /// <summary>Far things first.</summary>
    internal static int CompareDepth(Renderer a, Renderer b) =>
        a.Depth != b.Depth ? (a.Depth > b.Depth ? -1 : 1) : CompareInTree(a, b);

    /// <summary>Groups by their number; in a group first the widgets, then what lives among them, such as sparks.</summary>
    internal static int CompareOnCanvas(Renderer a, Renderer b) =>
        a.GroupOrder != b.GroupOrder ? a.GroupOrder.CompareTo(b.GroupOrder)
        : a.InTreeOrder != b.InTreeOrder ? (a.InTreeOrder ? -1 : 1)
        : a.InTreeOrder ? CompareInTree(a, b) : CompareDepth(a, b);

    static int CompareInTree(Renderer a, Renderer b)
    {
        var order = a.Node == b.Node ? 0 : a.Node.CompareInTree(b.Node);
        return order != 0 ? order : a.Serial.CompareTo(b.Serial);
    }
}
