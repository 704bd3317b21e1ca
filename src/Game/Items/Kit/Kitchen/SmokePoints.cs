namespace Brambletown.Game;

/// <summary>The points of a cooker from which its row's <c>effect</c> rises. Only a change starts or ends the smoke.</summary>
public sealed class SmokePoints(BaseItem cooker, IEnumerable<Node> nodes)
{
    /// <summary>Before all that lies on the cooker, but behind its "Front".</summary>
    public const double FrontGap = 0.00019;

    readonly Node[] points = [.. nodes];

    /// <summary>The children of the model whose names begin with "Efc".</summary>
    public SmokePoints(BaseItem cooker) : this(cooker, Find(cooker.model)) { }

    public int Count => points.Length;

    public Node this[int index] => points[index];

    public void Show(bool on)
    {
        for (var i = 0; i < points.Length; i++) Show(i, on);
    }

    /// <summary>One point alone: a zone of a grill, or the one that belongs to an open door.</summary>
    public void Show(int index, bool on)
    {
        if (points[index].IsAlive()) cooker.LoopEffect(cooker.itemData.effect, points[index], on);
    }

    /// <summary>Hides the points with all their smoke at once, as a shut door does.</summary>
    public void SetVisible(bool isVisible)
    {
        foreach (var point in points) point.SetObjectActive(isVisible);
    }

    /// <summary>Lays the smoke before what lies on the cooker, or else just before the cooker. Call it in <c>UpdateFrontDepth</c>, too.</summary>
    public void SetDepth(bool isInFront, double gap = FrontGap)
    {
        var z = isInFront ? -gap - cooker.depthSystem.GetFrontThickness() : -ZAxisConst.ITEM_INSIDE_GAP;
        foreach (var point in points) point.SetLocalZ(z);
    }

    static IEnumerable<Node> Find(Node? model) => model?.Children.Where(static child => child.Name.StartsWith("Efc", StringComparison.Ordinal)) ?? [];
}
