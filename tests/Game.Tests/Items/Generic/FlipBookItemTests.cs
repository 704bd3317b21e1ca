/*
 * These tests cover items that play a frame animation, an emitter or a looping sound, either until
 * they are switched off or once with a rest afterwards. Book, Emitters and LoopOf look at the
 * three outputs, which have to start and stop together with the item's state. Reloaded stands
 * between many steps, because a running item must take up its outputs again from the saved state
 * alone.
 */
namespace Brambletown.Game.Tests;

public sealed class FlipBookItemTests : PlayedThingTests
{
    static FrameAnimation Book(BaseItem item) => item.model!.Find("Anim")!.GetComponent<FrameAnimation>()!;

    static List<ParticleEmitter> Emitters(BaseItem item) => item.Node.GetComponentsInTree<ParticleEmitter>();

    [Fact]
    public void The_sand_wheel_comes_back_running_and_stops_on_its_first_frame()
    {
        var wheel = Place.Add("beachsandwheel", x: 5);
        Tap(wheel);
        wheel = Reloaded(wheel);
        Place.Run(0.5f);
        Assert.Equal((true, true, "sound_sand_trickle"), (Book(wheel).isPlaying, IsShown(wheel, "Sand"), LoopOf(wheel)));
        Tap(wheel);
        // Stopping goes back to frame 0 instead of freezing on the frame that was showing, and
        // takes the sand and the sound with it.
        Assert.Equal((0, false, null), (Book(wheel).curFrame, IsShown(wheel, "Sand"), LoopOf(wheel)));
    }

    [Fact]
    public void A_running_sand_wheel_trickles_on_when_it_is_put_down()
    {
        var wheel = Place.Add("beachsandwheel", x: 5);
        Tap(wheel);
        // Being carried and let go ends the drag effect of other tools, but here the effect
        // belongs to the running wheel and must outlast the release.
        Place.Drop(wheel, 8, 3);
        Assert.Equal((true, "sound_sand_trickle"), (wheel.dragEfc != null, LoopOf(wheel)));
    }

    [Theory]
    [InlineData("seastar", 1.2f)]
    [InlineData("whalecan", 1.5f)]
    [InlineData("puffgadget", 0.6f)]
    public void What_plays_once_takes_no_tap_until_it_is_ready_again(string id, float rest)
    {
        // The gadget needs its behaviour before it is added, as the item is built from it.
        Place.Scene.SetBehaviour<ClickAnimEfcItem>("puffgadget");
        var thing = Place.Add(id, x: 5);
        Tap(thing, thenWait: 0.4f);
        // This tap comes too early and gives no click. The wait after it completes the rest, so
        // for the whale the next tap has 1.9 seconds behind the first and counts.
        Tap(thing, rest);
        Assert.Equal(1, Place.TimesHeard("sound_btn_1"));
        Tap(thing);
        Assert.Equal(2, Place.TimesHeard("sound_btn_1"));
    }

    [Fact]
    public void A_button_makes_the_whale_spout_and_its_sound_ends_before_its_rest_does()
    {
        var whale = Place.Add<ClickPlayEfcBItem>("whalecan", x: 5);
        Assert.Equal(RemoteAnswer.Done, whale.OnRemote(new(Remote.Press, whale)));
        Place.Run(0.5f);
        Assert.Equal("sound_water_2", LoopOf(whale));
        Assert.Contains(Emitters(whale), emitter => emitter.Count > 0);
        Place.Run(0.6f);
        // At 1.1 seconds the sound is over and the rest is not, so silence does not mean that the
        // whale is ready.
        Assert.Equal((null, RemoteAnswer.Refused), (LoopOf(whale), whale.OnRemote(new(Remote.Press, whale))));
    }

    [Fact]
    public void The_candle_goes_out_in_the_drawer_and_cannot_be_lit_there()
    {
        var cake = Place.Add<ClickPlayEfcItem>("cake", x: 5);
        // The candle is lit by a remote switch, and the reload shows that this is saved like a
        // tap.
        cake.OnRemote(new(Remote.Switch, cake, IsOn: true));
        cake = Reloaded(cake);
        Assert.True(IsShown(cake, "OpenState") && Emitters(cake).Single().IsLooping);
        cake.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        // The box has put the candle out already; this touch shows that it cannot be lit again
        // there.
        cake.QuicklyTouch(null);
        Assert.Equal((ClickPlayEfcItem.State.Close, false), (cake.state, IsShown(cake, "OpenState")));
    }

    [Fact]
    public void The_peacock_answers_to_where_it_is_tapped_and_saves_state_and_number_in_one()
    {
        var peacock = Place.Add<ClickPlayEfcCItem>("magicshoppeacock", x: 5);
        Vector2 ball = new(5, 2.08f), fan = new(6, 3), foot = new(5, 1.3f);
        // The last digit goes with the number, 0 with 07 and 1 with 03, and only the ball changes
        // it. From 111 the fan leads to 121 and back, and the foot to 101, with the number kept
        // each time.
        foreach (var (at, saved, number) in new[] { (ball, 110, "07"), (ball, 111, "03"), (fan, 121, "03"), (fan, 111, "03"), (foot, 101, "03") })
        {
            Place.Tap(at);
            peacock = Reloaded(peacock);
            Place.Run(1f);
            Assert.Equal((saved, number), (peacock.archiveData.state, TestPlace.ReadDigits(peacock.model!.Find("OpenState/Num")!)));
            Assert.Equal(peacock.state == ClickPlayEfcCItem.State.AnimLoop, Book(peacock).isPlaying);
        }
    }

    [Fact]
    public void The_tunnel_snores_once_its_place_is_entered_and_only_with_one_effect()
    {
        var tunnel = Reloaded(Place.Add<EffectItem>("tunnel", x: 5));
        Assert.True(Assert.Single(Emitters(tunnel)).IsLooping);
        // The effect is there already from entering the place, so a second call must find it and
        // not add another emitter.
        tunnel.ShowEffect();
        Assert.Single(Emitters(tunnel));
    }

    [Fact]
    public void The_spout_steps_through_its_rates_and_never_below_the_first()
    {
        var fish = Place.Add<ParticleNumItem>("fountainspoutfish", x: 5);
        // It stands on the first rate, where stepping down has to do nothing; otherwise the two
        // taps would not end on the 90 expected below.
        fish.MinusIndex();
        Tap(fish);
        Tap(fish);
        fish = Reloaded(fish);
        Assert.Equal(90, Emitters(fish).Single().Rate);
        Tap(fish);
        // A tap goes round from the last rate to the first, unlike MinusIndex, which stops at its
        // end.
        Assert.Equal(4, Emitters(fish).Single().Rate);
    }
}
