/*
 * Tests behaviours that change the colour or alpha of sprites and images, and two makers of
 * gradients. As in the other tests of behaviours, one is set up on the shared node, the clock is
 * stepped and the values are compared as a string. Random waits, places and angles are pinned by
 * giving the same minimum and maximum, or else checked against a range. Several tests call Play or
 * its like in the middle of a run, to see what goes on and what begins again.
 */
namespace Brambletown.Game.Tests;

public class ColourTests : BehaviourStage
{
    static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1);

    [Fact]
    public void A_single_pulse_is_not_begun_anew_while_it_lasts()
    {
        var pulse = Add<AlphaAnimObject>();
        pulse.Init(thing.GetComponent<SpriteRenderer>(), speed: 1.7f);
        pulse.Play();
        // The values are sin(π · 1.7 · t): 0.97 at 0.25 seconds and 0.45 at 0.5. The next Play
        // comes while the pulse runs, so -0.76 follows, the value for 0.75, and not 0.97 again.
        // After one second the last value stays.
        Assert.Equal("0.97 0.45", Watch(0.25f, 2, () => Alpha));
        pulse.Play();
        Assert.Equal("-0.76 -0.81 -0.81", Watch(0.25f, 3, () => Alpha));
        pulse.Play();
        Assert.Equal("0.97", Watch(0.25f, 1, () => Alpha));
    }

    [Fact]
    public void A_glow_stays_in_its_range_fades_when_stopped_and_rises_from_where_it_is()
    {
        var (shown, hidden) = (AddSprite("shown"), AddSprite("hidden"));
        hidden.Active = false;
        var glow = Add<AlphaAnimObjectB>();
        glow.Init(thing, speed: 0.3f, minVal: 0.4f, maxVal: 0.8f);
        Assert.Equal("0", Watch(1, 1, () => ColorOf(shown).A));
        glow.Play();
        // It rises by 0.3 a second from 0, is cut off at 0.8 instead of 0.9, and turns. On the way
        // down it is cut off at 0.4 instead of 0.2.
        Assert.Equal("0.3 0.6 0.8 0.5 0.4 0.7 0.8", Watch(1, 7, () => ColorOf(shown).A));
        glow.Stop();
        // Stopping fades by 1 a second, faster than the glow itself, and goes below the minimum.
        // Played again at 0.3, it gets to 0.6 a second later.
        Assert.Equal("0.55 0.3", Watch(0.25f, 2, () => Alpha));
        glow.Play();
        Assert.Equal("0.6", Watch(1, 1, () => Alpha));
        glow.Stop();
        Assert.Equal("0 0", Watch(1, 2, () => Alpha));
        // A child that isn't active keeps its alpha.
        Assert.Equal(1, ColorOf(hidden).A);
    }

    [Fact]
    public void A_whole_group_pulses()
    {
        var below = AddSprite("below", AddSprite("child"));
        Add<AlphaAnimObjectD>(d => d.minVal = 0.2f);
        Assert.Equal("1 0.6 0.2", Watch(0.5f, 3, () => ColorOf(below).A));
    }

    [Fact]
    public void A_beam_comes_back_in_another_colour_and_at_another_angle()
    {
        var beam = AddSprite("beam", new Node("Sprite", thing));
        Add<AlphaAnimObjectE>(e => (e.appearTime, e.minInterval, e.maxInterval, e.minAngle, e.maxAngle, e.colors) = (0.25f, 0.25f, 0.25f, 30, 30, [red]));
        // Shown for 0.25 seconds, then faded by 0.625 a step, hidden, and raised by the same
        // amount. The values 0.375 and 0.625 are rounded to the even digit, hence 0.38 and 0.62.
        Assert.Equal("1 1 0.38 0 0 0 0.62 1 1 1 0.38", Watch(0.125f, 11, () => ColorOf(beam).A));
        Assert.Equal((red, 30), (ColorOf(beam).WithAlpha(1), thing.LocalRotation));
    }

    [Theory]
    [InlineData(1, "1 0.5 0 0 0.5")]
    [InlineData(0, "1 1 1 1 1")]
    public void An_image_changes_its_colour_unless_it_has_no_speed(float speed, string reds)
    {
        // Put on the node directly, since Add would give it a SpriteRenderer beside the image.
        var image = thing.AddComponent<Image>();
        thing.AddComponent<ColorTweenObjectC>(c => (c.colors, c.curIndex, c.speed) = ([red, blue], 2, speed));
        Assert.Equal(reds, Watch(0.5f, 5, () => image.Color.R));
    }

    [Fact]
    public void A_glimmer_pulses_somewhere_else_for_eight_seconds()
    {
        Add<RandomAppearObject>(r => (r.minInterval, r.maxInterval, r.minX, r.maxX, r.middleAlpha, r.addAlpha) = (1, 1, 3, 4, 0.5f, 0.25f));
        // After a wait of one second, alpha swings by 0.25 around 0.5.
        Assert.Equal("0 0 0.75 0.5 0.25 0.5", Watch(0.5f, 6, () => Alpha));
        Assert.InRange(thing.Position.X, 3, 4);
        // The pulse runs from second 1 to 9. At 8 and 8.5 seconds alpha is 0.5 and 0.25, at 9 it
        // is put out, and after another second of waiting the next pulse begins with 0.75.
        Assert.EndsWith("0.5 0.25 0 0 0 0.75", Watch(0.5f, 15, () => Alpha));
    }

    [Fact]
    public void A_fading_glimmer_moves_only_while_it_is_not_seen()
    {
        Add<RandomAppearObjectB>(r => (r.minX, r.maxX, r.appearMinTime, r.appearMaxTime) = (3, 3, 0.5f, 0.5f));
        // Pairs of alpha and x. The place changes from 0 to 3 only after alpha has come down to 0,
        // and the next fade begins from there.
        Assert.Equal("0.5,0 1,0 1,0 1,0 1,0 0.5,0 0,0 0,3 0,3 0.5,3", Watch(0.5f, 10, () => new Vector2(Alpha, thing.Position.X)));
    }

    [Fact]
    public void A_fading_glimmer_begins_its_stay_anew_but_not_its_fade()
    {
        var glimmer = Add<RandomAppearObjectB>(r => r.appearMinTime = r.appearMaxTime = 0.75f);
        Assert.Equal("0.5", Watch(0.5f, 1, () => Alpha));
        glimmer.RandInterval();
        // The call came halfway through the fade in, which goes on from 0.5 to 1 and doesn't start
        // over.
        Assert.Equal("1 1 1", Watch(0.5f, 3, () => Alpha));
        glimmer.RandInterval();
        Assert.Equal("1 1 0.5", Watch(0.5f, 3, () => Alpha));
    }

    [Fact]
    public void A_tint_that_plays_already_is_not_begun_anew()
    {
        var tint = Add<ColorTweenObjectA>(t => (t.ColorA, t.ColorB) = (red, blue));
        Assert.Equal("0.25 0.5", Watch(0.25f, 2, () => ColorOf(thing).R));
        tint.Play();
        // Red goes from 0 to 1 in a second. Begun anew, it would show 0.25 here instead of 0.75.
        Assert.Equal("0.75 1 0.75", Watch(0.25f, 3, () => ColorOf(thing).R));
    }

    [Fact]
    public void A_gradient_is_opaque_and_stops_one_column_short()
    {
        var image = thing.AddComponent<Image>();
        new GradientImage(thing, 4, 2).SetColor(Color.Clear, red);
        // Column x has x/4 of the way to red: 0, 63.75, 127.5 and 191.25, rounded. Full red would
        // be a fifth column.
        Assert.Equal([0, 64, 128, 191], Enumerable.Range(0, 4).Select(x => (int)image.Sprite!.Texture.GetPixel(x, 1).ToBytes().R));
        Assert.Equal(Color.Black, image.Sprite!.Texture.GetPixel(0, 0));

        var (bar, gradient) = (AddSprite("bar").GetComponent<SpriteRenderer>()!, new GradientSprite());
        // Called before Init too, which must do no harm.
        gradient.GenerateSprite();
        gradient.Init(bar.Node, 100, 1);
        gradient.GenerateSprite();
        Assert.Equal((new Color(0, 1, 0), 1), (bar.Sprite!.Texture.GetPixel(0, 0), bar.Sprite.Size.X));
    }

    [Fact]
    public void A_broken_lamp_flickers_in_its_rhythm_and_comes_back_lit()
    {
        var (lit, dark) = (AddSprite("Normal"), AddSprite("Black"));
        Add<BrokenLightObject>(b => b.minInterval = b.maxInterval = 2);
        var changes = new List<float>();
        for (var wasLit = true; changes.Count < 9; wasLit = lit.Active)
        {
            stage.Host.Step(0.001f);
            // Exactly one of the two pictures is shown at any moment. The limit of 6 seconds ends
            // the loop if the flicker fails to come.
            Assert.True(Clock.GameTime < 6 && lit.Active != dark.Active);
            if (lit.Active != wasLit) changes.Add(MathF.Round((float)Clock.GameTime, 2));
        }
        // The lamp goes out at the first change and every second one after it, for 0.08 seconds
        // and then 0.04 three times. Lit again at 3.15, it waits its 2 seconds until 5.15. The
        // loop so ends in the dark, and the lamp must be lit after hiding and showing.
        Assert.Equal([2, 2.08f, 2.38f, 2.42f, 2.92f, 2.96f, 3.11f, 3.15f, 5.15f], changes);
        thing.Active = false;
        thing.Active = true;
        Assert.Equal("True True True", Watch(0.5f, 3, () => $"{lit.Active}"));
    }

    [Fact]
    public void Eyes_blink_together_after_a_wait_that_is_counted_in_frames()
    {
        var eyes = AddChildren(2);
        Add<MultipleBlinkObject>();
        var frames = 0;
        while (eyes[0].LocalScale.Y == 1 && frames++ < 1000) stage.Host.Step(0.1f);
        // With steps of 0.1 seconds, 150 frames are 15 seconds, so a wait counted in seconds would
        // end at another number of steps.
        Assert.InRange(frames, 150, 352);
        Assert.Equal((0.5f, 1), (eyes[1].LocalScale.Y, thing.LocalScale.Y));
    }
}
