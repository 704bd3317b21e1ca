namespace Brambletown.Game.Tests;

/// <summary>What holds for every place that can be played in. A new one needs a line at each test.</summary>
public class PlaceTests
{
    const int Home = 1, ToyShop = 3, Beach = 4;

    /// <summary>As exact as a drawing is, in units.</summary>
    const float Pixel = 0.01f, Exact = 0.015f;

    [Theory]
    [InlineData(Home)]
    [InlineData(ToyShop)]
    [InlineData(Beach)]
    public void Whatever_stands_on_something_comes_to_rest_there_again(int mapId)
    {
        using var place = new TestPlace(mapId);
        Assert.DoesNotContain(place.Logged, line => line.Level >= LogLevel.Warning);
        var placed = place.Scene.GetAllItem().FindAll(thing => thing.attachType == BaseItem.AttachType.Place && thing.CanDrag() && !thing.inWater);
        Assert.NotEmpty(placed);
        var wrong = new List<string>();
        foreach (var thing in placed)
        {
            var (on, from) = (thing.parentItem!, thing.GetPosition().XY);
            thing.ReleaseFromParent();
            thing.DropDown(from + new Vector2(0, Pixel));
            place.Run(0.5f);
            var to = thing.GetPosition().XY;
            if (thing.parentItem != on || MathF.Abs(to.Y - from.Y) > Exact) wrong.Add($"{thing.itemData.id} from {on.itemData.id} at {from} to {thing.parentItem?.itemData.id} at {to}");
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Theory]
    [InlineData(Home)]
    [InlineData(ToyShop)]
    [InlineData(Beach)]
    public void It_is_light(int mapId)
    {
        using var place = new TestPlace(mapId);
        Assert.True(LightManager.Instance.sceneLightVal >= 1);
    }

    /// <param name="mapId">The place.</param>
    /// <param name="seeThrough">What has enough holes to be seen through, with spaces between.</param>
    [Theory]
    [InlineData(Home, "")]
    [InlineData(ToyShop, "")]
    [InlineData(Beach, "volleynet")]
    public void Whatever_is_let_go_anywhere_is_seen_again(int mapId, string seeThrough)
    {
        using var place = new TestPlace(mapId);
        var holes = seeThrough.Split(' ');
        var lost = new List<string>();
        // A picture may hang half behind a garland.
        foreach (var thing in place.Scene.GetAllItem().FindAll(thing => thing.CanDrag() && !thing.InStorageBox() && !thing.IsCharacter() && thing.itemData.placeType != PlaceTypeConst.WALL))
        {
            var from = new Vector2(Chance.Range(0, place.Scene.GetMapBorder()), Chance.Range(0f, 9f));
            thing.ReleaseFromParent();
            thing.SetPosition(from.X, from.Y);
            thing.DropDown(from);
            place.Run(1.5f);
            if (!IsSeen(thing, holes)) lost.Add($"{thing.itemData.id} from {from} to {thing.GetPosition().XY}");
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    [Theory]
    [InlineData(Home)]
    public void No_picture_hangs_where_nobody_can_take_it(int mapId)
    {
        using var place = new TestPlace(mapId);
        var picture = place.Scene.GetAllItem().Find(thing => thing.CanDrag() && thing.itemData.placeType == PlaceTypeConst.WALL)!;
        var lost = new List<string>();
        foreach (var thing in place.Scene.GetAllItem().FindAll(thing => !thing.CanDrag() && thing.CanTouch() && !thing.InStorageBox()))
        {
            var box = thing.coll!.Bounds;
            var from = new Vector2(box.Center.X, box.Min.Y + Pixel);
            picture.ReleaseFromParent();
            picture.SetPosition(from.X, from.Y);
            picture.DropDown(from);
            place.Run(1f);
            if (!IsSeen(picture, [])) lost.Add(thing.itemData.id);
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost));
    }

    /// <summary>Whether some part of it isn't behind furniture that nobody can move away.</summary>
    static bool IsSeen(BaseItem thing, string[] holes)
    {
        const int steps = 5;
        var box = thing.coll!.Bounds;
        for (var i = 0; i < steps * steps; i++)
        {
            var point = box.Min + box.Size * new Vector2(i % steps + 0.5f, i / steps + 0.5f) / steps;
            if (!Hits.AllAt(point, LayerConst.ITEM).Exists(hit => BaseItem.OwnerOfModel(hit) is { } other && Hides(other))) return true;
        }
        return false;

        bool Hides(BaseItem other) => !other.CanDrag() && other.Node.Depth < thing.Node.Depth && !holes.Contains(other.itemData.id);
    }
}
