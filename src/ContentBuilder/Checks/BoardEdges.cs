namespace Brambletown.ContentBuilder;

/// <summary>
/// Tells of boards that drop what is put back onto them: a finger lets go a little below the line, and there the area has to
/// catch it, too.
/// </summary>
static class BoardEdges
{
    /// <summary>In units. Most areas reach three times as far.</summary>
    const float Least = 0.075f;

    public static void Check(Node template, Action<string> error)
    {
        foreach (var part in template.Find(ItemDrawings.Model)?.Children ?? [])
        {
            if (!part.Name.StartsWith("Platform", StringComparison.Ordinal) || part.GetComponent<Collider>()?.Bounds is not { } area) continue;
            // No finger meets one that is hardly higher than its line: a behaviour puts things there.
            if (area.Size.Y > Least && part.Children.Any(board => board.GetComponent<Collider>()?.Bounds.Max.Y < area.Min.Y + Least))
                error($"the area of '{part.Name}' ends too close below a board's line, so whatever is let go a little lower falls past; let it reach 10 further down than the line");
        }
    }
}
