namespace Brambletown.Game;

/// <summary>A part that is seen for a moment: a lamp that flashes, a word that pops up. In between it is hidden.</summary>
public sealed class Glimpse
{
    readonly Node? part, unlit;
    Countdown time;

    /// <param name="part">Hidden from now on. None for a drawing without it.</param>
    /// <param name="unlit">What is seen in between in its place.</param>
    public Glimpse(Node? part, Node? unlit = null)
    {
        (this.part, this.unlit) = (part, unlit);
        Hide();
    }

    /// <summary>Begins anew, also while it is seen.</summary>
    public void Show(float seconds)
    {
        time.Start(seconds);
        SetShown(true);
    }

    public void Hide()
    {
        time.Stop();
        SetShown(false);
    }

    /// <summary>Takes this frame's step.</summary>
    public void Step()
    {
        if (time.Ends()) SetShown(false);
    }

    void SetShown(bool isShown)
    {
        part.SetObjectActive(isShown);
        unlit.SetObjectActive(!isShown);
    }
}
