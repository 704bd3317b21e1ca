namespace Brambletown.Engine;

// What lies behind a pane is painted into a picture of its own, which then is the ground for all else.
sealed partial class Drawing
{
    readonly Changes changesBehind = new();
    Batch behind = new(), lastBehind = new();
    Pane? pane;

    /// <summary>Those that are shown.</summary>
    public List<Pane> Panes { get; } = [];

    /// <summary>The nearest pane, and how much of both lists lies behind it.</summary>
    (Pane? Pane, int Scene, int Canvas) FindPane()
    {
        if (Panes.Count == 0) return default;
        if (FindLast(Canvas) is >= 0 and var onCanvas) return ((Pane)Canvas[onCanvas], Scene.Length, onCanvas);
        return FindLast(Scene) is >= 0 and var inScene ? ((Pane)Scene[inScene], inScene, 0) : default;

        static int FindLast(ReadOnlySpan<Renderer> all)
        {
            var at = all.Length - 1;
            while (at >= 0 && all[at] is not Pane) at--;
            return at;
        }
    }

    /// <summary>Looks at what lies behind the pane. False if the last picture of it still holds, or there is no pane.</summary>
    bool CollectBehind(Pane? nearest, int inScene, int onCanvas)
    {
        var isNew = pane != nearest;
        pane = nearest;
        if (isNew) changes.Forget();
        if (nearest == null || !isNew && nearest.HoldsStill && changesBehind.Knows(Size))
        {
            LeaveBehind();
            return false;
        }
        if (isNew || behind.Runs.IsEmpty) changesBehind.Forget();
        (behind, lastBehind) = (lastBehind, behind);
        Begin(behind);
        Collect(behind, Scene[..inScene], SceneCamera);
        Collect(behind, Canvas[..onCanvas], CanvasCamera);
        behind.End();
        return true;
    }

    /// <summary>The picture needs it no longer, and it would keep textures in memory.</summary>
    void LeaveBehind()
    {
        behind.Clear();
        lastBehind.Clear();
    }

    bool Shows(Texture texture) => batch.Uses(texture) || pane != null && behind.Uses(texture);
}
