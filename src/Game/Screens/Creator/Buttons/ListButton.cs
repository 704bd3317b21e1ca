namespace Brambletown.Game;

/// <summary>
/// A pooled button in a list of the character creator: a person, a colour, something to wear. A short press is a tap. It
/// leaves drags to the list that it lies in, which so goes on scrolling when the button is switched off under the finger.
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
    }

    public Node btn { get; }

    public void SetVisible(bool val) => btn.Active = val;

    /// <summary>Gives it its list and its work, in place of those that it had. The sound of a tap is played here.</summary>
    public void Bind(ScrollView scrollRect, Action tapped) => (list, onTap) = (scrollRect, tapped);

    void OnClick(PointerEvent pointer)
    {
        if (pointer.HeldFor > (pointer.IsMouse ? CLICK_CHECK_TIME : TOUCH_CHECK_TIME)) return;
        onTap?.Invoke();
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }
}
