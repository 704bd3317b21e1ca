/*
 * Checks that a place is in order as it is first entered: it logs no warnings, it is light, and
 * what stands on something would land there again. For the last, each thing is taken from its
 * parent and let go just above its old point, one after the other in the same place.
 */
namespace Brambletown.Game.Tests;

/// <summary>How a place is found at the first visit. A new one needs a line here.</summary>
public class FirstVisitTests
{
    const int Home = 1, Beach = 4;

    /// <summary>As exact as a drawing is, in units.</summary>
    const float Pixel = 0.01f, Exact = 0.015f;

    [Theory]
    [InlineData(Home)]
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
            // Parent and point were noted first, since this clears the one and the drop may change
            // the other. The thing falls from 0.01 units up and may end 0.015 higher or lower; a
            // shift sideways isn't checked.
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
    [InlineData(Beach)]
    public void It_is_light(int mapId)
    {
        using var place = new TestPlace(mapId);
        Assert.True(LightManager.Instance.sceneLightVal >= 1);
    }
}
