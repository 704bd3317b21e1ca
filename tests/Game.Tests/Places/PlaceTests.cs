namespace Brambletown.Game.Tests;

/// <summary>What holds for every place that is drawn.</summary>
public class PlaceTests
{
    /// <summary>As exact as a drawing is, in units.</summary>
    const float Pixel = 0.01f, Exact = 0.015f;

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Whatever_stands_on_something_comes_to_rest_there_again(int mapId)
    {
        using var place = new TestPlace(mapId);
        Assert.DoesNotContain(place.Logged, line => line.Level >= LogLevel.Warning);
        foreach (var container in place.Scene.GetAllItem().OfType<OpenableItem>()) container.SetState(OpenableItem.State.Open, update: true);
        var placed = place.Scene.GetAllItem().FindAll(thing => thing.attachType == BaseItem.AttachType.Place && thing.CanDrag() && !thing.inWater);
        // A box that hands things out takes none back.
        placed.RemoveAll(thing => thing.parentItem is CreateItemBoxItem);
        if (!IsHouse(mapId)) Assert.NotEmpty(placed);
        var wrong = new List<string>();
        foreach (var thing in placed)
        {
            var (on, from) = (thing.parentItem!, thing.GetPosition().XY);
            thing.ReleaseFromParent();
            thing.DropDown(from + new Vector2(0, Pixel));
            place.Run(0.5f);
            var to = thing.GetPosition().XY;
            var bobs = on is MovableWaterVatItem or WaterVatItem or UpAndDownAnimItem;
            if (thing.parentItem != on || !bobs && MathF.Abs(to.Y - from.Y) > Exact) wrong.Add($"{thing.itemData.id} from {on.itemData.id} at {from} to {thing.parentItem?.itemData.id} at {to}");
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void It_is_light(int mapId)
    {
        using var place = new TestPlace(mapId);
        Assert.True(LightManager.Instance.sceneLightVal >= 1 || IsHouse(mapId));
    }

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Whatever_is_let_go_anywhere_is_seen_again(int mapId)
    {
        using var place = new TestPlace(mapId);
        var lost = new List<string>();
        // A picture may hang half behind a garland.
        foreach (var thing in place.Scene.GetAllItem().FindAll(thing => thing.CanDrag() && !thing.InStorageBox() && !thing.IsCharacter() && thing.itemData.placeType != PlaceTypeConst.WALL))
        {
            var from = new Vector2(Chance.Range(0, place.Scene.GetMapBorder()), Chance.Range(0f, 9f));
            thing.ReleaseFromParent();
            thing.SetPosition(from.X, from.Y);
            thing.DropDown(from);
            place.Run(1.5f);
            if (!IsSeen(thing)) lost.Add($"{thing.itemData.id} from {from} to {thing.GetPosition().XY}");
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// <summary>What falls from above is caught by tables and shelves; what is let go low beside them may land behind them.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(81)]
    [InlineData(37)]
    public void A_coin_that_is_let_go_at_the_foot_of_furniture_is_seen_again(int mapId)
    {
        using var place = new TestPlace(mapId);
        var coin = place.Add("toycoin", x: 5);
        var lost = new List<string>();
        foreach (var thing in place.Scene.GetAllItem().FindAll(thing => !thing.CanDrag() && thing.coll != null && !thing.InStorageBox() && thing.parentItem == null && thing.GetPosition().Y < 3))
        {
            var box = thing.coll!.Bounds;
            foreach (var across in (float[])[0.15f, 0.5f, 0.85f])
            {
                var from = new Vector2(box.Min.X + box.Size.X * across, thing.GetPosition().Y + 0.15f);
                coin.ReleaseFromParent();
                coin.SetPosition(from.X, from.Y);
                coin.DropDown(from);
                place.Run(0.7f);
                if (!IsSeen(coin)) lost.Add($"behind {thing.itemData.id}, from {from} to {coin.GetPosition().XY}");
            }
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void No_picture_hangs_where_nobody_can_take_it(int mapId)
    {
        using var place = new TestPlace(mapId);
        var picture = place.Scene.GetAllItem().Find(thing => thing.CanDrag() && thing.itemData.placeType == PlaceTypeConst.WALL);
        if (picture == null) return;
        var lost = new List<string>();
        foreach (var thing in place.Scene.GetAllItem().FindAll(thing => !thing.CanDrag() && thing.CanTouch() && !thing.InStorageBox()))
        {
            var box = thing.model!.GetComponent<Collider>()!.Bounds;
            var from = new Vector2(box.Center.X, box.Min.Y + Pixel);
            picture.ReleaseFromParent();
            picture.SetPosition(from.X, from.Y);
            picture.DropDown(from);
            place.Run(1f);
            if (!IsSeen(picture)) lost.Add(thing.itemData.id);
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// <summary>A house is empty and dim until the player furnishes it.</summary>
    static bool IsHouse(int mapId) => SceneModel.Instance.mapConfig[mapId].isDIY;

    /// <summary>Whether some part of it isn't behind furniture that nobody can move away. Furniture with enough holes says so by a group "SeeThrough".</summary>
    static bool IsSeen(BaseItem thing)
    {
        const int steps = 5;
        var box = thing.coll!.Bounds;
        for (var i = 0; i < steps * steps; i++)
        {
            var point = box.Min + box.Size * new Vector2(i % steps + 0.5f, i / steps + 0.5f) / steps;
            if (!Hits.AllAt(point, LayerConst.ITEM).Exists(hit => BaseItem.OwnerOfModel(hit) is { } other && Hides(other))) return true;
        }
        return false;

        bool Hides(BaseItem other) => !other.CanDrag() && other.Node.Depth < thing.Node.Depth && other.model?.Find("SeeThrough") == null;
    }
}
