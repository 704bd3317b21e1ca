using System.Globalization;
using System.Text;

namespace Brambletown.Engine;

/// <summary>
/// One line to type in. A press on the widgets at and below its node gives it the keyboard, and a press elsewhere takes
/// that away. It takes as much text as fits into its label.
/// </summary>
public sealed class TextInput : Component, IPointerTarget
{
    /// <summary>Seconds for which the caret is shown, and then hidden.</summary>
    const float BlinkTime = 0.5f;

    /// <summary>The index in <see cref="Text"/> before which the next sign goes.</summary>
    int caretAt;
    float blinkTimer;

    /// <summary>Holds the text, aligned to the left.</summary>
    [Setting] public Label? Label { get; set; }

    /// <summary>A child of the label's node. It blinks where the next sign goes.</summary>
    [Setting] public WidgetBox? Caret { get; set; }

    /// <summary>The field that the tab key leads to.</summary>
    public TextInput? Next { get; set; }

    public string Text => Label?.Text ?? "";

    public bool HasFocus => Keyboard.Focused == this;

    /// <summary>In pixels from the bottom left.</summary>
    internal Rect AreaOnScreen => Label != null && Host.Current.Drawing.CanvasCamera is { } camera
        ? new(camera.WorldToScreen(new(Label.Bounds.Min)), camera.WorldToScreen(new(Label.Bounds.Max)))
        : default;

    static Keyboard Keyboard => Host.Current.Keyboard;

    int BeforeCaret => StringInfo.ParseCombiningCharacters(Text).LastOrDefault(start => start < caretAt);

    int AfterCaret => caretAt + StringInfo.GetNextTextElementLength(Text, caretAt);

    public override void OnCreate() => ShowCaret();

    public override void OnDeactivated() => LoseFocus();

    public override void OnDestroyed() => LoseFocus();

    public override void Tick()
    {
        if (!HasFocus) return;
        blinkTimer = (blinkTimer + Clock.FrameTime) % (2 * BlinkTime);
        Caret?.Node.Active = blinkTimer < BlinkTime;
        // Presses reach the widgets after this, so one on the field itself brings the focus back.
        foreach (var touch in Touches.All)
            if (touch.Phase == TouchPhase.Began) LoseFocus();
    }

    bool IPointerTarget.Hears(bool drags) => !drags;

    void IPointerTarget.Send(PointerEvent pointer)
    {
        if (pointer.Kind != PointerKind.Press || Label?.Box.PointFromScreen(pointer.Position) is not { } point) return;
        FocusAt(StringInfo.ParseCombiningCharacters(Text).Append(Text.Length).MinBy(index => MathF.Abs(XOf(index) - point.X)));
    }

    internal void Insert(string typed)
    {
        if (Label == null) return;
        foreach (var sign in typed.EnumerateRunes())
        {
            if (Rune.IsControl(sign)) continue;
            if (Label.Measure(Text + sign) > Label.Box.Size.X) break;
            Replace(caretAt, caretAt, sign.ToString());
        }
    }

    internal void Press(EditKey key)
    {
        switch (key)
        {
            case EditKey.Backspace: Replace(BeforeCaret, caretAt, ""); break;
            case EditKey.Delete: Replace(caretAt, AfterCaret, ""); break;
            case EditKey.Left: FocusAt(BeforeCaret); break;
            case EditKey.Right: FocusAt(AfterCaret); break;
            case EditKey.Home: FocusAt(0); break;
            case EditKey.End: FocusAt(Text.Length); break;
            case EditKey.Tab when Next is { IsActive: true }: Next.FocusAt(Next.Text.Length); break;
        }
    }

    internal void ShowCaret()
    {
        blinkTimer = 0;
        if (!Caret.IsAlive()) return;
        Caret.Node.Active = HasFocus;
        if (HasFocus) Caret.Node.LocalPosition = Caret.Node.LocalPosition with { X = XOf(caretAt) };
    }

    void Replace(int from, int to, string with)
    {
        Label?.Text = Text[..from] + with + Text[to..];
        FocusAt(from + with.Length);
    }

    void FocusAt(int index)
    {
        caretAt = index;
        Keyboard.Focus(this);
        ShowCaret();
    }

    void LoseFocus()
    {
        if (HasFocus) Keyboard.Focus(null);
    }

    float XOf(int index) => Label == null ? 0 : Label.Box.Shape.Min.X + Label.Measure(Text[..index]);
}
