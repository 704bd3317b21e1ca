/*
 * Lets emitters and a single spark run on a stage and follows the particles by their alpha, scale
 * and place. The constructor makes an inactive flake as the template that emitters copy. EmitOne
 * then reduces an emitter to one predictable particle, so that a test can trace a whole life; the
 * weather test at the end instead lets many flakes come and go and counts nodes and memory.
 */
namespace Brambletown.Game.Tests;

public class SpriteEmitterTests : BehaviourStage
{
    readonly Node flake;

    public SpriteEmitterTests()
    {
        // The template has a parent of its own, so it is not among the children of an emitter when
        // a test looks there. A search by name still finds it and has to leave it out.
        flake = AddSprite("flake", new Node("templates"));
        flake.Active = false;
    }

    /// <summary>One particle at once, twice as large as drawn, and no other for a long time.</summary>
    static void EmitOne(SpriteEmitter emitter, float lifetime, Vector2 speed)
    {
        (emitter.emissionWhenActive, emitter.emissionMinNum, emitter.emissionMaxNum) = (true, 1, 1);
        // Equal limits take the chance out of what is emitted, and 100 s is longer than the tests
        // that use this run.
        emitter.emissionMinInterval = emitter.emissionMaxInterval = 100;
        emitter.emissionMinScale = emitter.emissionMaxScale = 2;
        emitter.minLifetime = emitter.maxLifetime = lifetime;
        (emitter.emissionMinSpeedX, emitter.emissionMaxSpeedX, emitter.emissionMinSpeedY, emitter.emissionMaxSpeedY) = (speed.X, speed.X, speed.Y, speed.Y);
    }

    [Fact]
    public void A_spark_grows_falls_and_is_gone()
    {
        Add<StarAnimObject>();
        // The spark grows for 0.3 s, so 0.2 s give 0.67. It is full until 0.6 s and then shrinks
        // to nothing at 1 s, which makes 0.5 at 0.8 s.
        Assert.Equal("0.67,0.67 1,1 1,1 0.5,0.5 0,0 0,0", Watch(0.2f, 6, () => new Vector2(Alpha, thing.LocalScale.X)));
        Assert.InRange(thing.Position.Y, -1.3f, 0.01f);
    }

    [Fact]
    public void Smoke_stays_behind_its_emitter_but_ends_with_it()
    {
        thing.Position = new(3, 0, 0);
        EmitOne(Add<ParticleEffectA>(a => a.obj = flake), lifetime: 10, speed: default);
        stage.Host.Step(1);
        var puff = Assert.Single(stage.FindAll("flake"), node => node != flake);
        thing.Position = default;
        // The puff is read at 2, 4, 6 and 8 seconds of its 10. It is still growing at the first
        // reading, full at the next two and two thirds visible at the last. Its x stays 3 although
        // the emitter went back to 0.
        Assert.Equal("0.5,1 1,2 1,2 0.67,2", Watch(2, 4, () => new Vector2(ColorOf(puff).A, puff.Scale.X)));
        Assert.Equal((3, "4.8"), (puff.Position.X, Rounded(puff.Position.Y)));
        thing.DestroyNow();
        stage.Host.Step(1);
        Assert.False(puff.IsAlive());
    }

    [Theory]
    [InlineData(1, -1, "1,-1 2,-2 1.2,-3 0.4,-4")]
    [InlineData(-1, -1, "-1,-1 -0.2,-2 0.6,-3 1.4,-4")]
    [InlineData(0, 1, "0,0 0,0 0,0 0,0")]
    public void Specks_bounce_off_the_walls_and_never_rise(float speedX, float speedY, string way)
    {
        var beam = Add<ParticleEffectB>(b => (b.obj, b.leftSlope, b.rightSlope) = (flake, 0.5f, 0.75f));
        EmitOne(beam, lifetime: 10, new(speedX, speedY));
        stage.Host.Step(1);
        // The right wall moves out once the speck is on its way. At a depth of 2 it stands at 0.5
        // + 2 * 0.75 = 2, just where the speck arrives; it turns there and goes back with 0.8 of
        // its speed, to 1.2 and 0.4.
        beam.startRightX = 0.5f;
        Assert.Equal(way, Watch(1, 4, () => thing.Children[0].LocalPosition.XY));
    }

    [Fact]
    public void A_short_lived_flake_drops_onto_its_way_out()
    {
        EmitOne(Add<WeatherEffectObjectA>(w => w.objs = [flake]), lifetime: 0.9f, speed: default);
        stage.Host.Step(1);
        // Fading in and fading out take 0.6 s each, more than a life of 0.9 has room for. Fading
        // in goes first, so 0.5 s give 0.83; after it alpha follows the way out, and 0.75 s leave
        // 0.15 / 0.6 = 0.25.
        Assert.Equal("0.42 0.83 0.25", Watch(0.25f, 3, () => ColorOf(thing.Children[0]).A));
        Assert.Equal("False", Watch(0.25f, 1, () => $"{thing.Children[0].Active}"));
    }

    [Fact]
    public void Steady_weather_uses_its_flakes_again_without_garbage()
    {
        Add<WeatherEffectObjectA>(w => (w.objs, w.emissionMinNum, w.emissionMinInterval, w.minLifetime) = ([flake], 10, 0.4f, 8));
        // These seconds are longer than a flake lives, so the reuse has begun before memory is
        // measured.
        stage.Run(seconds: 20f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        stage.Run(seconds: 20f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Ten flakes every 0.4 s that live for 8 s make 200 at a time, with room for one more
        // wave. Without reuse there would be about 1000 after 40 s.
        Assert.InRange(thing.ChildCount, 200, 210);
    }
}
