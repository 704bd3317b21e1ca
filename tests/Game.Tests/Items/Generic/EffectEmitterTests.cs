/*
 * A cannon and an engine are fired by taps, by a remote press and by another item, and the tests
 * count the effects and sounds that follow. Effects hang as children under the firing point, so
 * their number tells how many shots there were. The engine adds a lasting state, which is saved
 * but ends in the storage box.
 */
namespace Brambletown.Game.Tests;

/// <summary>Things that fire an effect at their "CreatePoint".</summary>
public sealed class EffectEmitterTests : PlayedThingTests
{
    [Fact]
    public void The_cannon_needs_a_rest_between_shots_whoever_fires_it()
    {
        var cannon = Place.Add<ClickCreateEfcItem>("circusconfetticannon", x: 5);
        var muzzle = cannon.model!.Find("CreatePoint")!;
        Tap(cannon, thenWait: 0.2f);
        Tap(cannon, thenWait: 0.1f);
        // Only 0.3 seconds of waiting lie behind the first shot, so the second tap has added
        // nothing and the remote press is refused by the same rest.
        Assert.Equal((RemoteAnswer.Refused, 1), (cannon.OnRemote(new(Remote.Press, cannon)), muzzle.ChildCount));
        Place.Run(0.6f);
        Assert.Equal(RemoteAnswer.Done, cannon.OnRemote(new(Remote.Press, cannon)));
        Assert.Equal((2, 1), (muzzle.ChildCount, Place.TimesHeard("sound_circus_pop")));
        Place.Run(3.5f);
        // Spent effects may stay as children but must be switched off, so they are checked by
        // Active and not counted.
        Assert.DoesNotContain(muzzle.GetChildren(), effect => effect.Active);
    }

    [Fact]
    public void The_plunger_fires_the_cannon_but_no_sooner_than_a_tap_would()
    {
        var muzzle = Place.Add("circusconfetticannon", x: 5).model!.Find("CreatePoint")!;
        var plunger = Place.Add("circusplunger", x: 9);
        // The second tap comes after a pause of 0.2 seconds and is lost; the third has a further
        // 0.7 behind it and fires.
        foreach (var (pause, shots) in new[] { (0.2f, 1), (0.7f, 1), (0.1f, 2) })
        {
            Tap(plunger, thenWait: pause);
            Assert.Equal(shots, muzzle.ChildCount);
        }
    }

    [Theory]
    [InlineData("efc_engine_puff", 3)]
    [InlineData("", 0)]
    public void The_engine_sounds_a_while_after_each_puff_and_only_while_it_is_on(string effect, int sounds)
    {
        var row = SceneModel.Instance.GetItemData("engine")!;
        (row.scriptParams, row.dragEfc) = ("1,1,2,0.5", effect);
        var engine = Place.Add("engine", x: 5);
        engine.QuicklyTouch(null);
        Place.Run(3.3f);
        engine.QuicklyTouch(null);
        Place.Run(2f);
        // All three sounds belong to the first 3.3 seconds. The second touch has switched the
        // engine off, and the last two seconds add none.
        Assert.Equal(sounds, Place.TimesHeard("sound_toy_chuff"));
    }

    [Fact]
    public void The_engine_stays_on_over_a_save_but_not_in_the_drawer()
    {
        var engine = Place.Add<ClickCreateEfcAItem>("engine", x: 5);
        Tap(engine);
        engine = Reloaded(engine);
        Assert.True(engine.isOpen);
        engine.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        Assert.False(engine.isOpen);
        engine.QuicklyTouch(null);
        // A touch in the box must not switch it on either, so moving it there is not the only
        // guard.
        Assert.False(engine.isOpen);
    }
}
