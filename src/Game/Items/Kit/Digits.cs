using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// A row of places, each showing the sprite that is named like its sign: "0" to "9", and "-" or others if the set has them.
/// The places are the children "0", "1" and so on from the left, or else all children in their order. Nothing here allocates.
/// </summary>
public sealed class Digits
{
    readonly SpriteRenderer[] places;
    readonly SpriteAssets? sprites;

    internal Digits(Node parent, SpriteAssets? sprites)
    {
        this.sprites = sprites;
        var numbered = Enumerable.Range(0, parent.ChildCount).Select(at => parent.Find($"{at}")).OfType<Node>().ToArray();
        var nodes = numbered.Length > 0 ? numbered : parent.GetChildren();
        places = [.. nodes.Select(node => node.GetComponent<SpriteRenderer>() ?? node.AddComponent<SpriteRenderer>())];
    }

    public int Count => places.Length;

    /// <summary>A number that ends on the last place. Of one that is too long the last digits are seen.</summary>
    /// <param name="number">What to show.</param>
    /// <param name="hideZeros">Hides the places before the number; otherwise they show 0.</param>
    public void Show(int number, bool hideZeros = false)
    {
        Span<char> text = stackalloc char[11];
        number.TryFormat(text, out var length, provider: CultureInfo.InvariantCulture);
        Show(text[..length], hideZeros);
    }

    /// <summary>The same for a counter that overflows: of a number that is too long the first digits are seen.</summary>
    public void ShowFirst(int number)
    {
        Span<char> text = stackalloc char[11];
        number.TryFormat(text, out var length, provider: CultureInfo.InvariantCulture);
        Show(text[..Math.Min(length, places.Length)]);
    }

    /// <summary>The same for any signs.</summary>
    public void Show(ReadOnlySpan<char> text, bool hideZeros = false)
    {
        var lead = places.Length - text.Length;
        for (var at = 0; at < places.Length; at++) ShowAt(at, at >= lead ? text[at - lead] : hideZeros ? null : '0');
    }

    /// <summary>Minutes and then two places of seconds: 125 shows 0205.</summary>
    public void ShowTime(int seconds) => Show(seconds / 60 * 100 + seconds % 60);

    /// <summary>Signs as they are typed, from the first place on. The other places are hidden: all of them for "".</summary>
    public void ShowFromLeft(ReadOnlySpan<char> text)
    {
        for (var at = 0; at < places.Length; at++) ShowAt(at, at < text.Length ? text[at] : null);
    }

    void ShowAt(int at, char? sign)
    {
        places[at].Node.Active = sign != null;
        if (sign is { } shown) places[at].Sprite = SpriteOf(shown);
    }

    Sprite? SpriteOf(char sign)
    {
        for (var i = 0; i < sprites?.GetSpriteCount(); i++)
            if (sprites.GetSprite(i) is { Name: [var only] } sprite && only == sign) return sprite;
        return null;
    }
}
