namespace Brambletown.Engine.Tests;

public class HitsTests
{
    [Fact]
    public void The_nearest_to_the_viewer_is_hit_first_and_then_the_older_one()
    {
        using var stage = new TestStage();
        var (far, near, twin) = (Box("far", z: 1), Box("near", z: -1), Box("twin", z: -1));
        Assert.Same(near, Hits.At(default, 0));
        Assert.Equal([near, twin, far], Hits.AllAt(default, 0));
    }

    static BoxCollider Box(string name, double z) =>
        new Node(name) { LocalPosition = new(0, 0, z) }.AddComponent<BoxCollider>();
}
