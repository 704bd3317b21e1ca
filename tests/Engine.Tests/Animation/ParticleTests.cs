/*
 * Checks that a particle emitter starts, stops and restarts with its node, and how it colours what
 * it emits. xUnit makes a new instance for each test, so each gets a fresh stage, which Dispose
 * takes down. Simulated time passes on it as Run is called, and the counts are read in between.
 */
namespace Brambletown.Engine.Tests;

public class ParticleTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void It_starts_when_shown_and_what_is_in_the_air_outlives_the_stop()
    {
        var spring = new Node("spring") { Active = false }.AddComponent<ParticleEmitter>(e =>
            (e.IsLooping, e.Rate, e.Burst, e.Duration, e.Lifetime, e.Most) = (true, 10, 5, 1, new(1, 1), 12));
        stage.Run(seconds: 1);
        Assert.Equal(0, spring.Count);
        spring.Node.Active = true;
        Assert.Equal(5, spring.Count);
        stage.Run(seconds: 0.5f);
        Assert.InRange(spring.Count, 9, 10);
        // Ten a second that live for one second keep about ten in the air; whatever the bursts
        // add, Most holds the count at 12.
        stage.Run(seconds: 3);
        Assert.InRange(spring.Count, 8, 12);
        spring.Stop();
        Assert.True(spring.Count > 0);
        stage.Run(seconds: 1.1f);
        Assert.Equal(0, spring.Count);
        spring.Node.Active = false;
        spring.Node.Active = true;
        Assert.Equal(5, spring.Count);
    }

    [Fact]
    public void New_particles_take_a_colour_between_the_two_that_are_set()
    {
        var spray = new Node("spray").AddComponent<ParticleEmitter>(e =>
            Settings.Read(e, """{"Burst": 50, "StartColor": "#ff0000", "UpperStartColor": "#0000ff"}"""));
        var colors = Enumerable.Range(0, spray.Count).Select(spray.ColorOf).ToList();
        // Between pure red and pure blue, R and B share out a sum of 1.
        Assert.All(colors, color => Assert.Equal(1, color.R + color.G + color.B, 3));
        Assert.True(colors.Min(c => c.R) < 0.2f && colors.Max(c => c.R) > 0.8f && colors.Distinct().Count() > 40);

        spray.UpperStartColor = null;
        spray.Play();
        Assert.Equal(new(1, 0, 0), spray.ColorOf(49));
    }
}
