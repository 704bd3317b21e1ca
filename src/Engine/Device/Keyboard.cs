namespace Brambletown.Engine;

enum EditKey { Backspace, Delete, Left, Right, Home, End, Tab }

/// <summary>Brings what is typed to the one <see cref="TextInput"/> that has the focus. Without one it is dropped.</summary>
sealed class Keyboard
{
    public TextInput? Focused { get; private set; }

    public void Focus(TextInput? input)
    {
        if (Focused == input) return;
        var before = Focused;
        Focused = input;
        before?.ShowCaret();
        input?.ShowCaret();
        Host.Current.Window?.AskForText(input?.AreaOnScreen);
    }

    public void Type(string text) => Focused?.Insert(text);

    public void Press(EditKey key) => Focused?.Press(key);
}
