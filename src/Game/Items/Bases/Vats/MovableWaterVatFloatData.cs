namespace Brambletown.Game;

/// <summary>An item that floats in a vat, and the node that carries it up and down.</summary>
public sealed class MovableWaterVatFloatData(BaseItem item, Node parent)
{
    public readonly BaseItem item = item;

    public readonly Node parent = parent;

    /// <summary>Where it is in its bobbing, in radians.</summary>
    public float floatVal;
}
