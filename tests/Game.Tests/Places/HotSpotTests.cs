namespace Brambletown.Game.Tests;

/// <summary>What is seen is what answers.</summary>
public class HotSpotTests
{
    const int Steps = 7;

    /// <summary>The view in a window is a hot spot, mostly without a picture, and has to lie behind the lamp that hangs before it.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Nothing_unseen_answers_for_what_hangs_there(int mapId)
    {
        using var place = new TestPlace(mapId);
        var mute = new List<string>();
        foreach (var thing in place.Scene.GetAllItem().Where(thing => thing.CanTouch() && !thing.CanDrag() && !thing.InStorageBox()))
        {
            var points = ItemTouchPoint.PartsOf<Collider>(thing).Where(part => part.Node.Layer == LayerConst.ITEM)
                .SelectMany(part => ItemTouchPoint.PointsIn(part.Bounds, Steps).Where(part.Contains)).ToList();
            var taken = points.FindAll(point => IsSeenAt(thing, point) && UnseenAt(point, thing) != null);
            if (2 * taken.Count > points.Count) mute.Add($"{thing.itemData.id}: {UnseenAt(taken[0], thing)!.itemData.id} answers");
        }
        Assert.True(mute.Count == 0, string.Join('\n', mute));
    }

    /// <summary>The box around a mirror of two round glasses took most of a brush between them. What can be moved away may do that.</summary>
    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Toys_can_be_lifted_where_they_are_seen(int mapId)
    {
        using var place = new TestPlace(mapId);
        place.Run(1);
        var stuck = new List<string>();
        foreach (var toy in place.Scene.GetAllItem().Where(toy => toy.CanDrag() && toy.Node.IsShown && !toy.InStorageBox()))
        {
            var seen = ItemTouchPoint.PointsIn(toy.coll!.Bounds, Steps).Where(point => Eyes.FindAt(point) == toy).ToList();
            var taken = seen.Select(ItemTouchPoint.TouchedAt).Zip(seen)
                .Where(at => at.First is { } other && !other.CanDrag() && !BelongTogether(toy, other) && !Eyes.IsDrawnAt(other, at.Second)).ToList();
            if (2 * taken.Count > seen.Count) stuck.Add($"{toy.itemData.id}: {taken[0].First!.itemData.id} answers");
            // Of a tree only the pot answered, and of a long dress the bodice. A kite in the air is taken by its string.
            var drawn = PointsOf(toy).Where(point => Eyes.FindAt(point) == toy).ToList();
            if (toy is not KiteItem && toy.coll.Enabled && 2 * drawn.Count(point => ItemTouchPoint.TouchedAt(point) == null) > drawn.Count) stuck.Add($"{toy.itemData.id}: most of it is deaf");
        }
        Assert.True(stuck.Count == 0, string.Join('\n', stuck));
    }

    /// <summary>Of a slice of the moon on toast only the toast answered, and not the face. What belongs onto a pizza lies flat.</summary>
    [Fact]
    public void What_two_things_become_can_be_lifted_where_it_is_seen()
    {
        using var place = new TestPlace();
        var model = SceneModel.Instance;
        var (deaf, made) = (new List<string>(), model.GetItemData().SelectMany(row => model.GetComposeData(row.id) ?? []).Select(mixture => mixture.id3).Distinct());
        foreach (var id in made.Where(id => model.GetItemData(id) is { canDrag: true, type: not ItemTypeConst.STACK_FOOD }))
        {
            var toy = place.Add(id, x: 9, y: 3);
            place.Run(1);
            var seen = PointsOf(toy).Where(point => Eyes.FindAt(point) == toy).ToList();
            if (2 * seen.Count(point => ItemTouchPoint.TouchedAt(point) == null) > seen.Count) deaf.Add(id);
            toy.RemoveSelf();
        }
        Assert.Empty(deaf);
    }

    /// <summary>Headphones and a hood: their boxes lie over the whole face.</summary>
    [Theory]
    [InlineData("headitem37")]
    [InlineData("headitem285")]
    public void Whoever_wears_a_hat_is_lifted_by_the_face(string hatId)
    {
        using var place = new TestPlace();
        var (wearer, hat) = (place.Add("character7", x: 9), place.Add(hatId, x: 4));
        place.Give(hat, ItemTouchPoint.SlotOf(wearer, ItemComponentTrigger.Type.Head)!.Node);
        Assert.Equal(wearer, hat.parentItem);
        Assert.Equal(wearer, ItemTouchPoint.TouchedAt(ItemTouchPoint.SlotOf(wearer, ItemComponentTrigger.Type.Face)!.Bounds.Center));
        Assert.Equal(hat, ItemTouchPoint.TouchedAt(ItemTouchPoint.Of(hat)!.Value));
    }

    /// <summary>A child's chin is their middle, and there a helmet has its strap. What hangs round a neck is taken where it hangs.</summary>
    [Theory]
    [InlineData("headitem148", false)]
    [InlineData("goatbarnbellleaf", true)]
    public void A_child_is_lifted_by_the_chin(string wornId, bool hangsBelow)
    {
        using var place = new TestPlace();
        var (child, worn) = (place.Add("character23", x: 9, y: 2), place.Add(wornId, x: 4));
        place.Give(worn, ItemTouchPoint.SlotOf(child, ItemComponentTrigger.Type.Head)!.Node);
        Assert.Equal(child, worn.parentItem);
        Assert.Equal(child, ItemTouchPoint.TouchedAt(ItemTouchPoint.MiddleOf(child)));
        Assert.Equal(hangsBelow, ItemTouchPoint.TouchedAt(ItemTouchPoint.MiddleOf(worn)) == worn);
    }

    /// <summary>All over its pictures.</summary>
    static IEnumerable<Vector2> PointsOf(BaseItem toy)
    {
        var looks = ItemTouchPoint.PartsOf<Renderer>(toy).Where(look => look is SpriteRenderer or SkeletalAnimation).Select(look => look.Bounds);
        var box = looks.Where(look => look.Size != Vector2.Zero).DefaultIfEmpty(toy.coll!.Bounds).Aggregate((all, one) => all.Join(one));
        return ItemTouchPoint.PointsIn(box, 2 * Steps);
    }

    /// <summary>What answers there in place of a thing, without being seen there itself.</summary>
    static BaseItem? UnseenAt(Vector2 point, BaseItem thing) =>
        ItemTouchPoint.TouchedAt(point) is { } other && !BelongTogether(thing, other) && !IsSeenAt(other, point) ? other : null;

    static bool IsSeenAt(BaseItem thing, Vector2 point) => ItemTouchPoint.PartsOf<Renderer>(thing).Any(look => look.Bounds.Contains(point));

    /// <summary>Doors have the 0,0 of their cupboard.</summary>
    static bool BelongTogether(BaseItem one, BaseItem other) =>
        one == other || one.IsParentItem(other) || other.IsParentItem(one) || one.GetPosition().XY == other.GetPosition().XY;
}
