namespace Brambletown.Game.Tests;

/// <summary>The mirror's camera sees 2.1 units up and down, and about half of that to the sides. The room is 30 wide.</summary>
public sealed class ViewfinderTests
{
    [Theory]
    [InlineData(5, 3, 0, 5, 3.42f)]
    [InlineData(0.2f, 0.5f, 0, 1.06f, 2.1f)]
    [InlineData(29.9f, 9, 0, 28.94f, 8.14f)]
    [InlineData(0.2f, 0.5f, 90, 2.1f, 1.06f)]
    public void A_view_stays_in_the_place_also_when_it_is_turned(float x, float y, float angle, float seenX, float seenY)
    {
        using var place = new TestPlace();
        var mirror = place.Add<MirrorAItem>("mirror", x: 10);
        var viewfinder = new Viewfinder(mirror, mirror.myCamera!);
        mirror.Node.Rotation = angle;
        mirror.SetPosition(x, y);
        viewfinder.Follow();
        var seen = mirror.myCamera!.Node.Position;
        Assert.Equal(seenX, seen.X, tolerance: 0.02f);
        Assert.Equal(seenY, seen.Y, tolerance: 0.02f);
    }
}
