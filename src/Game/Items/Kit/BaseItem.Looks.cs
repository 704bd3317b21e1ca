namespace Brambletown.Game;

// Items with several looks, of which one is seen.
public partial class BaseItem
{
    List<Node>? readable;

    /// <summary>
    /// Shows one child of a node and hides the other looks; none for an index that no look has. If some children are named by
    /// numbers, those are the looks and the rest is left alone. Otherwise all children are, in their order.
    /// </summary>
    /// <returns>The one that is shown.</returns>
    protected static Node? ShowOnly(Node looks, int index)
    {
        var isNumbered = CountNumbered(looks) > 0;
        Node? shown = null;
        for (var i = 0; i < looks.ChildCount; i++)
        {
            var (look, number) = (looks.Children[i], i);
            if (isNumbered && !int.TryParse(look.Name, out number)) continue;
            look.Active = number == index;
            if (look.Active) shown = look;
        }
        return shown;
    }

    /// <summary>How many looks <see cref="ShowOnly"/> chooses from.</summary>
    protected static int CountLooks(Node looks) => CountNumbered(looks) is > 0 and var count ? count : looks.ChildCount;

    /// <summary>Shows the first node or the second, and hides the other. Either may be missing.</summary>
    /// <returns>The one that is shown.</returns>
    protected static Node? ShowEither(bool isFirst, Node? first, Node? second)
    {
        first.SetObjectActive(isFirst);
        second.SetObjectActive(!isFirst);
        return isFirst ? first : second;
    }

    /// <summary>The item's own box takes the size and the place of the box on one of its looks. Nothing happens for no look.</summary>
    protected void FeelLike(Node? look)
    {
        if (look == null) return;
        if (look.GetComponent<BoxCollider>() is not { } box)
        {
            LogBadData($"the look \"{look.Name}\" has no rect as its guide");
            return;
        }
        SetModelCollSize(box.Size);
        SetModelCollOffset(OffsetOf(box));
    }

    /// <summary>Where the middle of a box is, seen from the model.</summary>
    Vector2 OffsetOf(BoxCollider box)
    {
        var offset = box.Offset;
        for (var at = box.Node; at != null && at != model && at != Node; at = at.Parent) offset += at.LocalPosition.XY;
        return offset;
    }

    /// <summary>Moves the model up or down for good, as some rows ask.</summary>
    protected void SetModelHeight(float y) => model.SetLocalY(originalModelOffsetY = curModelOffsetY = targetModelOffsetY = y);

    /// <summary>One of the hands mirrors what it holds. A picture or writing that is named here in <c>Init</c> isn't mirrored along.</summary>
    protected void StaysReadable(Node? writing)
    {
        if (writing != null) (readable ??= []).Add(writing);
    }

    /// <summary>The display whose places are the children of that node. Its sprites are the nearest set at or above the node.</summary>
    protected Digits DigitsOn(string path) => DigitsOn(Child(path));

    /// <inheritdoc cref="DigitsOn(string)"/>
    protected Digits DigitsOn(Node places)
    {
        var sprites = places.GetComponentAbove<SpriteAssets>();
        if (sprites?.GetSprite("0") == null) LogBadData($"\"{places.Name}\" has no SpriteAssets with digits, on it or above it");
        return new(places, sprites);
    }

    /// <summary>The clock whose "Hour", "Minute" and "Second" are below that node. Each is a row of places; any may be missing.</summary>
    protected ClockFace ClockOn(string path)
    {
        var face = Child(path);
        return new(Find("Hour"), Find("Minute"), Find("Second"));

        Digits? Find(string name) => face.Find(name) is { } places ? DigitsOn(places) : null;
    }

    static int CountNumbered(Node looks)
    {
        var count = 0;
        foreach (var look in looks.Children)
            if (int.TryParse(look.Name, out _)) count++;
        return count;
    }
}
