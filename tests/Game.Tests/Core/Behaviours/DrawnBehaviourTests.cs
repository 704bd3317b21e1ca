/*
 * Runs whole places in a TestPlace and checks that components named by a drawing work on the nodes
 * that were really made. One test reads a model after two seconds, one compares positions in the
 * sky before and after each step, and one puts clouds at minX and looks at the bounds of their
 * parts.
 */
namespace Brambletown.Game.Tests;

/// <summary>Components as drawings name them, in a place.</summary>
public class DrawnBehaviourTests
{
    [Fact]
    public void Settings_of_a_drawing_name_nodes_of_the_item_that_was_made()
    {
        using var place = new TestPlace();
        var model = place.Add("barelife", x: 5).model!;
        place.Run(seconds: 2f);
        Assert.Contains(model.Find("Snow")!.GetChildren(), flake => flake.IsShown);
        Assert.Equal(1, model.Find("Car")!.LocalPosition.X, 0.05f);
        Assert.Equal(6, model.Find("String")!.GetComponent<LineRenderer>()!.GetPoint(1).X, 0.05f);
    }

    [Fact]
    public void At_the_beach_nothing_jumps_in_sight_and_clouds_and_gulls_stay_in_the_sky()
    {
        const float width = 54.6f, horizon = 4.64f, top = 10.24f;
        using var place = new TestPlace(4);
        place.Run(frames: 2);
        Node[] flying = [.. place.Find("Clouds").GetChildren(), .. place.Find("Gulls").Find("Day")!.GetChildren()];
        var jumps = 0;
        for (var step = 0; step < 2000; step++)
        {
            var before = flying.Select(node => node.Position.XY).ToList();
            place.Host.Step(0.1f);
            foreach (var (from, to) in before.Zip(flying.Select(node => node.Position.XY)))
            {
                Assert.InRange(to.Y, horizon, top);
                // A move under 0.2 in a step of 0.1 s counts as flight, so speeds below 2 units a
                // second pass. Anything longer is a jump, and both its ends must lie more than 0.6
                // outside the width of 0 to 54.6.
                if (Vector2.Distance(from, to) < 0.2f) continue;
                Assert.True(from.X is < -0.6f or > width + 0.6f && to.X is < -0.6f or > width + 0.6f, $"from {from} to {to}");
                jumps++;
            }
        }
        // Without some jumps in these 200 seconds the check of their ends would have tested
        // nothing.
        Assert.True(jumps > 5);
    }

    [Theory]
    [InlineData(1111)]
    [InlineData(1112)]
    [InlineData(1153)]
    public void Clouds_that_can_be_tapped_come_back_from_out_of_sight(int mapId)
    {
        using var place = new TestPlace(mapId);
        place.Run(frames: 2);
        HorizontalMoveObject[] clouds = [.. place.Scene.GetAllItem().SelectMany(item => item.Node.GetComponentsInTree<HorizontalMoveObject>())];
        Assert.NotEmpty(clouds);
        foreach (var cloud in clouds)
        {
            // From here a cloud comes into sight, so even the right edge of its widest part may
            // not reach past 0.
            cloud.Node.SetLocalX(cloud.minX);
            Assert.All(cloud.Node.GetComponentsInTree<Renderer>(), part => Assert.True(part.Bounds.Max.X <= 0, $"{cloud.Node.Parent} at {part.Bounds}"));
        }
    }
}
