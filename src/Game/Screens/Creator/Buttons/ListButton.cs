namespace Brambletown.Game;

/// <summary>
/// A pooled button in a list of the character creator: a person, a colour, something to wear. It leaves drags to the list that
/// it lies in, which so goes on scrolling when the button is switched off under the finger.
/// </summary>
public abstract class ListButton
{
    ScrollView? list;
    Action? onTap;

    protected ListButton(Node btn)
    {
        this.btn = btn;
        var events = PointerEvents.Of(btn);
        events.Add(PointerKind.Press, _ => list?.Catch());
        events.Add(PointerKind.Click, OnClick);
    }

    public Node btn { get; }

    public void SetVisible(bool val) => btn.Active = val;

    /// <summary>Gives it its list and its work, in place of those that it had. The sound of a tap is played here.</summary>
    public void Bind(ScrollView scrollRect, Action tapped) => (list, onTap) = (scrollRect, tapped);

    void OnClick(PointerEvent pointer)
    {
        if (!pointer.IsTap) return;
        onTap?.Invoke();
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }
}
