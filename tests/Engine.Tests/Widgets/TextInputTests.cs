/*
 * Checks where typed text goes and how the editing keys move and delete. Two fields stand one
 * above the other, linked by Next; taps give one of them the keyboard, and all typing goes through
 * the host's single Keyboard.
 */
namespace Brambletown.Engine.Tests;

public sealed class TextInputTests : IDisposable
{
    readonly Hand hand = new();
    readonly TextInput upper, lower;

    public TextInputTests()
    {
        (upper, lower) = (Add(y: 100), Add(y: -100));
        upper.Next = lower;
    }

    Keyboard Keyboard => hand.Host.Keyboard;

    [Fact]
    public void Only_the_field_that_has_the_keyboard_is_typed_into()
    {
        Keyboard.Type("nobody");
        hand.Tap(0, 100);
        // The line break must not end up in the text, and Tab then leads to the field in Next.
        Keyboard.Type("a\n");
        Keyboard.Press(EditKey.Tab);
        Keyboard.Type("b");
        // A tap outside both fields takes the keyboard away, so what follows is lost.
        hand.Tap(0, 400);
        Keyboard.Type("pressed beside");
        hand.Tap(0, 100);
        upper.Node.Active = false;
        Keyboard.Type("hidden");
        Assert.Equal(("a", "b"), (upper.Text, lower.Text));

        hand.Tap(0, -100);
        lower.Node.Destroy();
        hand.Run();
        Assert.Null(Keyboard.Focused);
    }

    [Fact]
    public void Keys_move_over_whole_signs_and_stop_at_both_ends()
    {
        hand.Tap(0, 100);
        Keyboard.Type("a𠮷b𠮷c");
        // The cursor is at the end, so Right and Delete do nothing. Backspace must take both chars
        // of the surrogate pair, or half a sign would remain.
        Press(EditKey.Right, EditKey.Delete, EditKey.Left, EditKey.Backspace);
        Assert.Equal("a𠮷bc", upper.Text);
        // At the start Left and Backspace do nothing; the cursor then passes the a and deletes the
        // sign behind it.
        Press(EditKey.Home, EditKey.Left, EditKey.Backspace, EditKey.Right, EditKey.Delete);
        Keyboard.Type("-");
        Press(EditKey.End);
        Keyboard.Type("!");
        Assert.Equal("a-bc!", upper.Text);
    }

    public void Dispose() => hand.Dispose();

    void Press(params EditKey[] keys) => Array.ForEach(keys, Keyboard.Press);

    TextInput Add(float y)
    {
        var field = hand.Add("field", 0, y, 400, 80).Node;
        return field.AddComponent<TextInput>(input => input.Label = new Node("Text", field).AddComponent<Label>());
    }
}
