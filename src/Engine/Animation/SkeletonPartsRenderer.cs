namespace Brambletown.Engine;

/// <summary>
/// Draws one section of a figure where the figure has it, but at this node's depth: a stream that runs into another thing's
/// bucket. While this renderer is hidden or gone, the figure draws the section itself.
/// </summary>
public sealed class SkeletonPartsRenderer : Renderer
{
    SkeletalAnimation? shown;
    bool hasEntered;

    /// <summary>Read when the renderer becomes enabled and shown; <see cref="Show"/> changes it later.</summary>
    [Setting] public SkeletalAnimation? Figure { get; set; }

    /// <summary>The <see cref="BonePart.section"/> of the parts that it draws.</summary>
    [Setting] public int Section { get; set; }

    public void Show(SkeletalAnimation? figure, int section)
    {
        (Figure, Section) = (figure, section);
        Connect();
    }

    internal override void Enter()
    {
        base.Enter();
        hasEntered = true;
        Connect();
    }

    internal override void Exit()
    {
        base.Exit();
        hasEntered = false;
        Connect();
    }

    internal override void Draw(Batch batch)
    {
        if (shown is { IsOnStage: true }) shown.DrawParts(batch, by: this);
    }

    internal void FigureHasMoved() => Reshape();

    private protected override Rect FindBounds() =>
        (shown is { IsOnStage: true } ? shown.Skeleton?.BoundsThrough(shown.Node.ToWorld, Section) : null) ?? new(Node.Position.XY, Node.Position.XY);

    void Connect()
    {
        shown?.PartsRenderers.Remove(this);
        shown = hasEntered ? Figure : null;
        shown?.PartsRenderers.Add(this);
        Reshape();
    }
}
