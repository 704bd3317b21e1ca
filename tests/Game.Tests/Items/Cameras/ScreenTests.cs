/*
 * Tests things whose picture changes by taps, by a remote control, by a charger or by time alone:
 * televisions, a tablet, films, an arcade game, posters, a running text and a thermostat. Each
 * test acts in a TestPlace of its own, lets time pass through Run and compares the item's state
 * with the nodes that are visible. Most of them reload in the middle to prove that the state is
 * saved. After a reload the item, and also components found in its model, must be fetched again,
 * since the old ones belong to the earlier place.
 */
namespace Brambletown.Game.Tests;

public sealed class ScreenTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static bool IsSeen(BaseItem item, string path) => item.model!.Find(path)!.Active;

    [Fact]
    public void A_television_goes_through_its_channels_by_taps_and_by_its_remote_control()
    {
        var television = place.Add<TVItem>("television", x: 4);
        var remote = place.Add("homeremote", x: 8);
        var pictures = television.model!.Find("Light")!.GetComponent<SpriteAssets>()!;
        place.Tap(television);
        place.Tap(remote);
        place.Run(3);
        // The tap on the television and the one on the remote control each go one channel further
        // and click once, hence 2 and 2.
        Assert.Equal((2, 2), (television.GetDisPlayIdx(), place.TimesHeard("sound_btn_1")));
        Assert.Same(pictures.GetSprite(2), television.model.Find("Light")!.GetComponent<SpriteRenderer>()!.Sprite);

        television = place.Reload(television);
        Assert.Equal(2, television.GetDisPlayIdx());
        television.SetDisplay(-1);
        // Below the range the index goes round to the last picture, and one step on from there
        // leads back to 0.
        Assert.Equal(pictures.GetSpriteCount() - 1, television.GetDisPlayIdx());
        television.ChangeDisplayer();
        Assert.Equal(0, television.GetDisPlayIdx());
        television.SetDisplay(99);
        Assert.Equal(0, television.GetDisPlayIdx());
    }

    [Fact]
    public void A_tablet_shows_nothing_but_a_battery_while_it_is_charged()
    {
        var (tablet, charger) = (place.Add<PadItem>("schooltablet", x: 4), place.Add("schooltabletcharger", x: 8));
        place.Drop(tablet, 8, 2);
        place.Run(seconds: 1);
        Assert.Same(charger, tablet.parentItem);
        place.Tap(tablet);
        tablet = place.Reload(tablet);
        // The tap while charging still raises the index to 1, but Light and Mask stay hidden. Both
        // come back as soon as the tablet is taken off the charger.
        Assert.Equal((true, false, false, 1), (IsSeen(tablet, "Charge"), IsSeen(tablet, "Light"), IsSeen(tablet, "Mask"), tablet.index));
        place.Drop(tablet, 4, 2);
        Assert.Equal((false, true, true), (IsSeen(tablet, "Charge"), IsSeen(tablet, "Light"), IsSeen(tablet, "Mask")));
    }

    [Fact]
    public void A_film_freezes_goes_out_and_begins_anew()
    {
        var monitor = place.Add<TVCItem>("televisionstudiomonitor", x: 4);
        place.Run(seconds: 1.6f);
        place.Tap(monitor);
        var film = monitor.model!.Find("Light")!.GetComponent<FrameAnimation>()!;
        // The frame is read right after the tap and again a second later, so a film that went on
        // running would be noticed.
        var frozen = film.curFrame;
        place.Run(seconds: 1);
        Assert.Equal((TVCItem.State.Stop, frozen), (monitor.state, film.curFrame));
        monitor = place.Reload(monitor);
        film = monitor.model!.Find("Light")!.GetComponent<FrameAnimation>()!;
        // Running for 1.6 seconds brings the film to frame 3, and the reloaded monitor must stand
        // still at that same frame.
        Assert.Equal((3, false, frozen), (frozen, film.isPlaying, film.curFrame));
        // The taps go round in three steps: the first froze the film, this one puts it out, and
        // the next starts it from frame 0.
        place.Tap(monitor);
        Assert.False(IsSeen(monitor, "Light"));
        place.Tap(monitor);
        Assert.True(IsSeen(monitor, "Light") && film is { isPlaying: true, curFrame: 0 });
    }

    [Fact]
    public void The_other_kind_goes_on_from_the_frozen_picture()
    {
        place.Scene.SetBehaviour<TVBItem>("barefilm");
        var television = place.Add<TVBItem>("barefilm", x: 4);
        place.Run(seconds: 0.25f);
        place.Tap(television);
        // One number holds both facts: 0 means running, and any other value is the frozen frame
        // plus 1. A film frozen at frame 2 has state 3, so freezing at frame 0 can still be told
        // from running.
        var state = television.state;
        Assert.NotEqual(0, state);
        television = place.Reload(television);
        var film = television.model!.Find("Light")!.GetComponent<FrameAnimation>()!;
        Assert.Equal((false, state - 1), (film.isPlaying, film.curFrame));
        place.Tap(television);
        Assert.True(film.isPlaying && television.state == 0);
    }

    [Fact]
    public void The_frog_catches_three_flies_a_round_while_it_is_seen()
    {
        const string tongue = "sound_arcade_tongue";
        var game = place.Add<VRGameDisplayerItem>("arcadefrogscreen", x: 4, y: 6);
        game.ChangeState();
        // Three catches fall within the first 4 seconds and three more by 8.4 seconds, so a round
        // is complete at both checks.
        place.Run(seconds: 4);
        Assert.Equal(3, place.TimesHeard(tongue));
        place.Run(seconds: 4.4f);
        Assert.Equal(6, place.TimesHeard(tongue));
        place.Tap(game.model!.Find("Spine")!.Parent!);
        Assert.Equal(VRGameDisplayerItem.State.Hide, game.GetState());
        // Five seconds are longer than the time in which a round made its three catches, so
        // silence here means that the hidden game has stopped.
        place.Run(seconds: 5);
        Assert.Equal(6, place.TimesHeard(tongue));
    }

    [Fact]
    public void A_poster_is_wiped_away_before_the_next_one()
    {
        var posters = place.Add<ShutterItem>("cinemaposters", x: 4, y: 3);
        place.Tap(posters);
        place.Run(seconds: 0.5f);
        // Taps in between don't count.
        place.Tap(posters);
        // The frame number changes only when the wipe is over. Half a second in, it is still 0,
        // and the second tap has not moved it either.
        Assert.True(posters is { isPlayAnim: true, curFrame: 0 });
        // During the wipe the old poster and the next one are both active; the old one is switched
        // off at the end.
        Assert.Equal([true, true, false, false], Shown());
        var wiped = GameUtil.GetMaterialPropertyBlock(posters.model!.Find("Displayer")!.Children[0].GetComponent<SpriteRenderer>());
        // The wipe is a fill value in the property block of the old poster's renderer, caught here
        // on its way.
        Assert.InRange(wiped!.GetFloat(ShaderConst.PARAM_FILL), 0.4f, 0.8f);
        place.Run(seconds: 0.8f);
        Assert.Equal([false, true, false, false], Shown());

        posters.SetFrame(3);
        posters = place.Reload(posters);
        // Poster 3 is the last of four, so the next one is 0. For the same reason SetFrame(4) ends
        // at 0.
        Assert.Equal((3, 0), (posters.curFrame, posters.nextFrame));
        posters.SetFrame(4);
        Assert.Equal(0, posters.curFrame);

        bool[] Shown() => [.. posters.model!.Find("Displayer")!.Children.Select(picture => picture.Active)];
    }

    [Fact]
    public void A_running_text_comes_in_again_from_the_right()
    {
        var band = place.Add<TextScrollingItem>("cinemaband", x: 6, y: 3);
        var text = band.model!.Find("TextSp")!;
        place.Run(seconds: 1);
        var x = text.LocalPosition.X;
        // The text starts near 0 and moves left by about one unit a second.
        Assert.InRange(x, -1.3f, -0.8f);
        while (text.LocalPosition.X < 0 && text.LocalPosition.X > -12.2f) place.Run(1);
        // The loop above ends when x jumps to the positive side. Its limit of -12.2 ends it also
        // when the jump fails to come, and then this check fails.
        Assert.Equal(11.604f, text.LocalPosition.X, 0.001f);
        place.Run(seconds: 0.5f);
        place.Tap(band);
        (x, var isShown) = (text.LocalPosition.X, text.Active);
        place.Run(seconds: 1);
        Assert.Equal((false, x), (isShown, text.LocalPosition.X));
        band = place.Reload(band);
        // Only the whole part of the position is saved: a text stopped at 11.1 comes back at 11.
        Assert.Equal((false, MathF.Truncate(x)), (band.isOPen, band.model!.Find("TextSp")!.LocalPosition.X));
    }

    [Fact]
    public void A_thermostat_stays_within_its_limits()
    {
        place.Scene.SetBehaviour<ThermolatorItem>("barethermostat");
        var thermostat = place.Add<ThermolatorItem>("barethermostat", x: 4);
        place.Tap(thermostat.model!.Find("BtnUp")!);
        // One tap upwards gives 18, so the thermostat starts at 17.
        Assert.Equal(18, thermostat.temprature);
        thermostat.SetNumber(29);
        // From 29 three taps upwards stop at 30, and the one downwards gives 29. Without the upper
        // limit the result would be 31.
        for (var i = 0; i < 3; i++) place.Tap(thermostat.model.Find("BtnUp")!);
        place.Tap(thermostat.model.Find("BtnDown")!);
        thermostat = place.Reload(thermostat);
        Assert.Equal("29", TestPlace.ReadDigits(thermostat.model!.Find("Num")!));
    }
}
