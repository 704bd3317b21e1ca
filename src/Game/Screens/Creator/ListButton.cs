namespace Brambletown.Game;

/// <summary>
/// A pooled button in a list of the character creator: a person, a colour, something to wear. A short press is a tap, and a
/// drag that begins on it scrolls the list.
/// </summary>
public abstract class ListButton
{
    /// <summary>The longest press that is a tap, in seconds. Nobody clicks a mouse as fast as that.</summary>
    public const float TOUCH_CHECK_TIME = 0.12f, CLICK_CHECK_TIME = 0.2f;

    ScrollView? list;
    Action? onTap;

    protected ListButton(Node btn)
    {
        this.btn = btn;
        var events = PointerEvents.Of(btn);
        events.Add(PointerKind.Press, _ => list?.Catch());
        events.Add(PointerKind.Click, OnClick);
        foreach (var kind in (ReadOnlySpan<PointerKind>)[PointerKind.DragBegin, PointerKind.Drag, PointerKind.DragEnd])
            events.Add(kind, pointer => list?.Send(pointer));
    }

    public Node btn { get; }

    /// <summary>Gives it its list and its work, in place of those that it had. The sound of a tap is played here.</summary>
    public void Bind(ScrollView scrollRect, Action tapped) => (list, onTap) = (scrollRect, tapped);

    void OnClick(PointerEvent pointer)
    {
        if (pointer.HeldFor > (pointer.IsMouse ? CLICK_CHECK_TIME : TOUCH_CHECK_TIME)) return;
        onTap?.Invoke();
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }
}
