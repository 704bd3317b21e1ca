namespace Brambletown.Game;

/// <summary>
/// One picture of the <see cref="ToothMachineDisplayerItem"/>, and the work on it: piece by piece something appears or is taken
/// away. Afterwards "CompleteSprite", if there is one, is seen in place of the pieces and of "Sprite".
/// </summary>
sealed class ToothView
{
    readonly Node view;
    readonly SpriteRenderer[] pieces;
    readonly Node? before, after;
    readonly float speed;
    readonly bool takesAway;

    int index;
    float progress;

    /// <param name="view">What is shown.</param>
    /// <param name="piece">A part of the pieces' names. They are worked on as they are drawn.</param>
    /// <param name="speed">Pieces a second.</param>
    /// <param name="takesAway">They are there at first, and fade.</param>
    public ToothView(Node view, string piece, float speed, bool takesAway = false)
    {
        (this.view, this.speed, this.takesAway) = (view, speed, takesAway);
        pieces = [.. view.Children.Where(child => child.Name.Contains(piece)).Select(child => child.GetComponent<SpriteRenderer>()).OfType<SpriteRenderer>()];
        (before, after) = (view.Find("Sprite"), view.Find("CompleteSprite"));
        Hide();
    }

    public Node Node => view;

    public bool IsDone => index >= pieces.Length;

    public void Hide() => view.Active = false;

    public void ShowAnew()
    {
        (view.Active, index, progress) = (true, 0, 0);
        ShowOutcome(false);
        foreach (var piece in pieces) Show(piece, 0);
    }

    /// <summary>Goes on with the work for so many seconds. True when the last piece has just been finished.</summary>
    public bool AddProgress(float seconds)
    {
        if (IsDone) return false;
        progress = MathF.Min(progress + speed * seconds, 1);
        Show(pieces[index], progress);
        if (progress < 1) return false;
        (index, progress) = (index + 1, 0);
        if (!IsDone) return false;
        if (after != null) ShowOutcome(true);
        return true;
    }

    void Show(SpriteRenderer piece, float share)
    {
        piece.Node.Active = takesAway || share > 0;
        piece.Color = Color.White.WithAlpha(takesAway ? 1 - share : share);
    }

    void ShowOutcome(bool isDone)
    {
        before.SetObjectActive(!isDone);
        after.SetObjectActive(isDone);
        if (isDone)
            foreach (var piece in pieces) piece.Node.Active = false;
    }
}
