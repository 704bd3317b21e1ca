namespace Brambletown.Game.Tests;

/// <summary>Small fingers meet every button. A guide may be larger than what is seen of it.</summary>
public class ButtonSizeTests
{
    /// <summary>In units: half a centimetre on a small screen.</summary>
    const float Finger = 0.64f, Pixel = 0.01f;

    /// <summary>Even where buttons stand in a row.</summary>
    const float Smallest = 0.4f;

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void No_button_is_smaller_than_a_finger_where_there_is_room(int mapId)
    {
        using var place = new TestPlace(mapId);
        var small = new SortedSet<string>();
        foreach (var item in place.Scene.GetAllItem().Where(item => !item.InStorageBox() && !item.IsCharacter()))
        {
            var buttons = item.Node.GetComponentsInTree<Collider>()
                .Where(part => part.Node.Layer == LayerConst.ITEM_CHECK_AREA && part.Node.GetComponentAbove<BaseItem>() == item).ToList();
            foreach (var button in buttons)
            {
                var (box, others) = (button.Bounds, buttons.Where(other => other.Node != button.Node).Select(other => other.Bounds));
                if (IsTooSmall(item, box, others)) small.Add($"{item.itemData.id}/{button.Node.Name} {box.Size.X * 100:0} x {box.Size.Y * 100:0}");
            }
        }
        Assert.True(small.Count == 0, string.Join('\n', small));
    }

    /// <summary>A lamp that stuck out of its car was mostly deaf, and a toy hid a picture that was to be pressed. Furniture may stand before keys.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Most_of_every_button_answers(int mapId)
    {
        const int steps = 7;
        using var place = new TestPlace(mapId);
        var deaf = new SortedSet<string>();
        // Of a menu most is seen only once it has scrolled.
        foreach (var item in place.Scene.GetAllItem().Where(item => !item.InStorageBox() && item is not (PianoItem or OrderMachineItem)))
            foreach (var button in ItemTouchPoint.ButtonsOf(item))
            {
                var touched = ItemTouchPoint.PointsIn(button.Bounds, steps).Where(button.Contains).Select(ItemTouchPoint.TouchedAt).ToList();
                var others = touched.FindAll(other => other != item && other?.IsParentItem(item) != true);
                if (2 * others.Count > touched.Count) deaf.Add($"{item.itemData.id}/{button.Node.Name}: {others[0]?.itemData.id ?? "nobody"} answers");
            }
        Assert.True(deaf.Count == 0, string.Join('\n', deaf));
    }

    static bool IsTooSmall(BaseItem item, Rect box, IEnumerable<Rect> others)
    {
        // A finger glides over strings and keys.
        if (item is not PianoItem && MathF.Min(box.Size.X, box.Size.Y) < Smallest - Pixel) return true;
        return HasRoom(new(MathF.Max(box.Size.X, Finger), box.Size.Y)) || HasRoom(new(box.Size.X, MathF.Max(box.Size.Y, Finger)));

        bool HasRoom(Vector2 size)
        {
            if (Vector2.Distance(size, box.Size) < Pixel) return false;
            var wanted = Rect.Around(box.Center, size);
            return !others.Any(other => wanted.Cut(other).Size is { X: > 0, Y: > 0 });
        }
    }
}
