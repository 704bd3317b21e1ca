/*
 * Checks the moving props of the map by putting bare nodes under thing, adding a component and
 * letting the stage's time run. What it did is read back from the nodes: place, rotation, order
 * among siblings, colour or animation track. Where a motion has phases, they are gathered into a
 * string or list, so that one comparison covers the whole course.
 */
namespace Brambletown.Game.Tests;

/// <summary>What moves on the map, each on a bare node.</summary>
public class MapPropTests : BehaviourStage
{
    Node Child(string name, float x = 0, float y = 0, Node? under = null) => new(name, under ?? thing) { LocalPosition = new(x, y, 0) };

    /// <summary>From -180 to 180.</summary>
    static float Lean(Node node) => MathF.IEEERemainder(node.LocalRotation, 360);

    [Fact]
    public void Chairs_of_a_merry_go_round_pass_before_the_pole_and_behind_it()
    {
        // The pole is third of five, so the first chair begins with a lower sibling index, which
        // counts as "behind".
        foreach (var name in (string[])["Chair", "Chair", "Pole", "Chair", "Chair"]) Child(name, y: 5);
        var (pole, chair) = (thing.Children[2], thing.Children[0]);
        Add<MapViewAnimBItem>();
        var sides = "";
        for (var i = 0; i < 13; i++)
        {
            stage.Run(seconds: 1);
            // Siblings must stand from highest to lowest. The sort is stable, so nodes of equal
            // height may keep whatever order they have.
            Assert.Equal(thing.Children.OrderByDescending(child => child.LocalPosition.Y), thing.Children);
            var side = chair.SiblingIndex > pole.SiblingIndex ? "before " : "behind ";
            // Only a change of side is added, so thirteen readings shrink to the three phases
            // below.
            if (!sides.EndsWith(side)) sides += side;
        }
        Assert.Equal("behind before behind ", sides);
    }

    [Fact]
    public void Cabins_of_a_big_wheel_stay_upright()
    {
        var cabin = Child("Cabin", x: 100, under: Child("Wheel"));
        Add<MapViewFerrisWheel>();
        stage.Run(seconds: 9);
        // A quarter turn in nine seconds is ten degrees a second.
        Assert.Equal(-90, Lean(cabin.Parent!), 0.1f);
        // Rotation includes the wheel's own, so the cabin has to turn 90 back for the sum to be 0.
        // Whole turns are taken off first.
        Assert.Equal(0, MathF.IEEERemainder(cabin.Rotation, 360), 0.01f);
    }

    [Fact]
    public void A_clock_goes_with_the_time_of_the_day()
    {
        // The first day of a test begins at nine.
        var (hour, minute, second) = (Child("Hour"), Child("Minute"), Child("Second"));
        stage.Run(seconds: 15 * 60 + 2);
        Add<MapViewClock>();
        // 902 seconds after nine it is 9:15:02. The hour hand stands at 9.25 * 30 = 277.5 and the
        // minute hand at 15 * 6 = 90, without a share for the two seconds. Both turn in the
        // negative direction and are read from 0 to 360.
        Assert.Equal((-277.5f + 360, -90f + 360), (hour.LocalRotation, minute.LocalRotation));
        stage.Run(seconds: 70);
        Assert.Equal(-96 + 360, minute.LocalRotation);
        // It is 9:16:12 now, which is 72 degrees; the range leaves room for 10 to 13 seconds.
        Assert.InRange(360 - second.LocalRotation, 60, 78);
    }

    [Fact]
    public void One_mole_at_a_time_looks_out_and_each_has_its_turn()
    {
        var moles = new[] { Child("Mole", y: -50), Child("Mole", y: -60), Child("Mole", y: 7) };
        // Taken before the component can move them, as the moles rest at different heights.
        var holes = moles.Select(mole => mole.LocalPosition.Y).ToArray();
        Add<MapViewDiglettObject>(d => (d.digletts, d.minInterval, d.maxInterval) = (moles, 1, 2));
        var seen = new HashSet<int>();
        for (var i = 0; i < 3600; i++)
        {
            var outside = Enumerable.Range(0, 3).Where(at => moles[at].LocalPosition.Y > holes[at]).ToList();
            Assert.InRange(outside.Count, 0, 1);
            // A turn counts only when a single mole is out and has risen by the full 37.
            if (outside is [var one] && moles[one].LocalPosition.Y == holes[one] + 37) seen.Add(one);
            stage.Run(1);
        }
        Assert.Equal(3, seen.Count);
    }

    [Fact]
    public void Letters_of_a_sleeper_rise_one_after_the_other_and_keep_their_colour()
    {
        var letters = Enumerable.Range(0, 3).Select(_ => Child("Z").AddComponent<Image>()).ToArray();
        Add<MapViewZZZObject>();
        Assert.All(letters, letter => Assert.Equal(0, letter.Color.A));
        string Seen() => string.Concat(letters.Select(letter => letter.Color.A > 0.5f ? 'z' : '.'));
        // The second letter is seen first, then the third, then the first, and the round repeats.
        Assert.Equal(".z. ..z z.. .z. ..z z..", Watch(1.21f, 6, Seen));
        Assert.All(letters, letter => Assert.Equal(Color.White, letter.Color.WithAlpha(1)));
    }

    [Fact]
    public void Fireworks_go_off_in_turn_somewhere_in_their_part_of_the_sky()
    {
        var data = new SkeletonData { animations = [new() { name = "action", length = 1 }] };
        var figures = Enumerable.Range(0, 2).Select(_ => Child("Firework").AddComponent<SkeletalAnimation>(figure => figure.Data = data)).ToArray();
        foreach (var figure in figures) figure.Node.Active = false;
        // Equal limits fix the pause at two seconds and the scale at 1, so only the place is left
        // to chance.
        Add<MapViewFireworksObject>(f => (f.fireworks, f.minX, f.maxX, f.minInterval, f.maxInterval, f.minScale, f.maxScale) = (figures, 50, 90, 2, 2, 1, 1));
        string Seen() => string.Concat(figures.Select(figure => figure.State!.GetCurrent(0) is { TrackTime: < 1 } ? '*' : '.'));
        // Four readings take 2.004 seconds, just over one pause, so a star is due at the fourth,
        // eighth and twelfth, from alternate figures.
        Assert.Equal(".. .. .. *. .. .. .. .* .. .. .. *.", Watch(0.501f, 12, Seen));
        Assert.All(figures, figure => Assert.InRange(figure.Node.LocalPosition.X, 50, 90));
    }

    [Fact]
    public void Cats_rock_one_after_the_other_each_once_in_a_round()
    {
        var cats = AddChildren(4);
        thing.AddComponent<MapViewCatManager>();
        foreach (var cat in cats) cat.AddComponent<MapViewCat>();
        var seen = new List<int>();
        stage.Run(seconds: 0.5f);
        for (var i = 0; i < 8; i++)
        {
            stage.Run(seconds: 3);
            // A round in which no cat leans would add -1 and fail below.
            seen.Add(Array.FindIndex(cats, cat => cat.LocalRotation != 0));
        }
        // Sorting leaves the order within a round open, but a cat that came twice would push
        // another out.
        Assert.Equal([0, 1, 2, 3], seen.Take(4).Order());
        Assert.Equal([0, 1, 2, 3], seen.Skip(4).Order());
    }
}
