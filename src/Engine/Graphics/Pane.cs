namespace Brambletown.Engine;

/// <summary>
/// As if a pane of glass stood there: all that lies behind it is kept as a picture of its own. So what moves before it, such as rain,
/// costs only itself. Of several, the nearest one counts.
/// </summary>
public sealed class Pane : Renderer
{
    /// <summary>What lies behind it stands still, as it was when the pane became the nearest one.</summary>
    [Setting] public bool HoldsStill { get; set; }

    internal override bool InTreeOrder => true;

    internal override void Enter()
    {
        base.Enter();
        Host.Current.Drawing.Panes.Add(this);
    }

    internal override void Exit()
    {
        base.Exit();
        Host.Current.Drawing.Panes.Remove(this);
    }

    internal override void Draw(Batch batch) { }

    private protected override Rect FindBounds() => default;
}
