/*
 * Plays through the music house: a press that makes discs from picture cards, a player that takes
 * them, a DJ desk and a singing koala. AddPress builds the press with its tongue, onto which
 * finished discs come, and Tap works the buttons on its front. Time has to pass after a button
 * before a disc is there, so the tests run some seconds and then count discs and sounds. Reload
 * checks what is kept; items are assigned or looked up again after it.
 */
namespace Brambletown.Game.Tests;

public sealed class DiscTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    CDMachineItem AddPress()
    {
        var press = place.Add<CDMachineItem>("musichousepress", x: 8);
        var tongue = place.Add("musichousetongue", x: 8, y: 1.16f);
        // Attached by hand, since the press and its tongue are added as two separate items.
        press.AttachItem(tongue, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        tongue.SetLocalPosition(0, 0.16f);
        place.Run(1);
        return press;
    }

    void Tap(CDMachineItem press, string button) => place.Tap(press.model!.Find("Front/" + button)!);

    /// <summary>
    /// Counts the discs of the whole scene, those lying about as well as the one on the tongue.
    /// </summary>
    int Discs => place.Scene.GetItemsByScriptType(ItemScriptTypeConst.CD_A).Count;

    [Fact]
    public void A_picture_becomes_a_disc_of_the_chosen_colour_and_stays_so()
    {
        var press = AddPress();
        // Dropped at the spot where the press takes its cards, half a unit left of its middle.
        place.Drop(place.Add("musichousecardwhale", x: 4), 7.5f, 2.7f);
        place.Run(seconds: 0.5f);
        Tap(press, "BtnChange");
        Tap(press, "BtnChange");
        Tap(press, "BtnConfirm");
        place.Run(seconds: 1);
        // A tilt shows that it is still at work. The second press of the button falls into this
        // time and must bring neither another disc nor an error sound.
        Assert.NotEqual(0, press.model!.LocalRotation);
        Tap(press, "BtnConfirm");
        place.Run(seconds: 2);
        var disc = place.Scene.GetItemsByScriptType(ItemScriptTypeConst.CD_A).Cast<CDAItem>().Single();
        // Two changes of colour give filter 2, and the whale card gives icon 3; both return in the
        // names of the sprites below.
        Assert.Equal((3, 2, "musichousetongue"), (disc.iconIndex, disc.filterIndex, disc.parentItem?.itemData.id));
        Assert.Equal((0, 0), (press.model.LocalRotation, place.TimesHeard("sound_error")));

        disc = place.Reload(disc);
        Assert.Equal("cd_1_3", disc.model!.Find("Icon")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
        Assert.Equal("cd_1_filter_2", disc.model.Find("Filter")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
        // Found by its id, as the variable was filled before the reload.
        Assert.Equal(2, ((CDMachineItem)place.Scene.GetItemById("musichousepress")!).filterIndex);
    }

    [Fact]
    public void All_discs_are_seen_the_newest_on_the_tongue()
    {
        var press = AddPress();
        place.Drop(place.Add("musichousecardwhale", x: 4), 7.5f, 2.7f);
        // One card serves for all four discs.
        for (var i = 0; i < 4; i++)
        {
            Tap(press, "BtnConfirm");
            place.Run(seconds: 4);
        }
        var discs = place.Scene.GetItemsByScriptType(ItemScriptTypeConst.CD_A);
        // Each new disc pushes the one before off the tongue, so the three older ones lie free.
        Assert.Equal([null, null, null, "musichousetongue"], discs.Select(static disc => disc.parentItem?.itemData.id));
        // Not even the first may be hidden completely behind the others.
        Assert.All(discs, static disc => Assert.InRange(Sight.ReachOf(disc), 0.3f, 1));
    }

    [Fact]
    public void Without_a_picture_the_press_only_shakes_and_after_the_last_disc_it_refuses()
    {
        var press = AddPress();
        Tap(press, "BtnConfirm");
        place.Run(seconds: 3);
        // Quite empty, the press sounds an error and makes nothing.
        Assert.Equal((0, 1), (Discs, place.TimesHeard("sound_error")));
        var other = place.Add("musichousedisc", x: 3);
        press.AttachItem(other, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        Tap(press, "BtnConfirm");
        place.Run(seconds: 3);
        // The one disc is the one just put in. The press takes it for no picture, so none is made,
        // but the error isn't heard again either.
        Assert.Equal((1, 1), (Discs, place.TimesHeard("sound_error")));

        // From here on, a single disc uses up what the press may make.
        press.itemData.createAmount = 1;
        place.Drop(place.Add("musichousecardstar", x: 4), 7.5f, 2.7f);
        Tap(press, "BtnConfirm");
        place.Run(seconds: 3);
        Tap(press, "BtnConfirm");
        // The refusal is heard at once, without any time passing.
        Assert.Equal((2, 2), (Discs, place.TimesHeard("sound_error")));
        // Taking the finished disc away makes room for another: the count is back at 2 and no
        // further error is heard.
        press.childItems.First(child => child.itemData.id == "musichousetongue").childItems[0].RemoveSelf();
        Tap(press, "BtnConfirm");
        place.Run(seconds: 3);
        Assert.Equal((2, 2), (Discs, place.TimesHeard("sound_error")));
    }

    /// <summary>
    /// There are five colours, and the sixth tap comes back to 0, where the lens is hidden.
    /// </summary>
    [Fact]
    public void The_colours_go_round_by_way_of_none()
    {
        var press = AddPress();
        var lens = press.model!.Find("Front/Filter")!;
        Assert.False(lens.Active);
        for (var i = 1; i <= 5; i++)
        {
            Tap(press, "BtnChange");
            Assert.Equal((i, true), (press.filterIndex, lens.Active));
        }
        Tap(press, "BtnChange");
        Assert.Equal((0, false), (press.filterIndex, lens.Active));
    }

    [Fact]
    public void The_player_lights_up_while_a_disc_is_shut_in()
    {
        var player = place.Add("musichouseladybird", x: 8);
        // Asks for both lamps, so that a player showing the two at once, or neither, doesn't pass
        // as lit.
        bool IsLit() => player.model!.Find("Front/Light/On")!.Active && !player.model!.Find("Front/Light/Off")!.Active;
        // The player starts open. This tap shuts it empty, which leaves it dark, and the next one
        // opens it for the disc.
        place.Tap(player);
        Assert.False(IsLit());
        place.Tap(player);
        place.Drop(place.Add("musichousedisc", x: 3), 8, 2);
        place.Run(seconds: 0.5f);
        Assert.Equal((1, false), (player.childItems.Count, IsLit()));
        place.Tap(player);
        Assert.True(IsLit());
        player = place.Reload(player);
        Assert.True(IsLit());
        // The light follows the disc and not the lid, which is still shut.
        player.childItems[0].RemoveSelf();
        Assert.False(IsLit());
    }

    [Fact]
    public void The_desk_goes_through_four_tunes_and_wakes_the_mirror_ball_also_after_loading()
    {
        var desk = place.Add<DJAnimaCtrlItem>("musichousedjdesk", x: 8);
        place.Add("musichousediscoball", x: 4, y: 9);
        // The numbers of the buttons that are pressed, which are those whose raised picture is
        // hidden: "2" is the third alone.
        string Pressed() => string.Concat(Enumerable.Range(0, 4).Where(i => !desk.model!.Find("BtnSp" + i)!.Active));
        bool IsBallAwake() => place.Scene.GetItemById("musichousediscoball")!.model!.Find("Anim")!.Active;
        Assert.Equal(("", false, false), (Pressed(), desk.model!.Find("Anima")!.Active, IsBallAwake()));
        for (var i = 0; i < 3; i++) place.Tap(desk);
        Assert.Equal(("2", true, 1), (Pressed(), IsBallAwake(), place.TimesHeard("music_rocknroll")));

        desk = place.Reload(desk);
        // The tune starts afresh on loading, so it is heard a second time.
        Assert.Equal(("2", true, 2), (Pressed(), IsBallAwake(), place.TimesHeard("music_rocknroll")));
        // The first of these goes on to the fourth tune and the second switches the desk off, so
        // five taps make a full round.
        place.Tap(desk);
        place.Tap(desk);
        Assert.Equal(("", false), (Pressed(), IsBallAwake()));
        Assert.Null(desk.audioPlayer);
        place.Tap(desk);
        Assert.Equal("0", Pressed());
    }

    [Fact]
    public void The_koala_sings_on_while_it_is_carried_but_not_in_the_drawer_and_not_while_it_is_hidden()
    {
        var koala = place.Add<DragSpeakerItem>("musichousekoala", x: 8);
        place.Tap(koala);
        place.Tap(koala);
        var player = koala.audioPlayer;
        place.Drop(koala, 5, 4);
        // Still heard once: carrying goes on with the same tune and doesn't start it anew.
        Assert.Equal((2, true, 1), (koala.musicIndex, player!.source.IsPlaying, place.TimesHeard("music_prairie")));
        koala.Node.Active = false;
        Assert.Null(koala.audioPlayer);
        koala.Node.Active = true;
        // Hiding gives up the player but not the chosen tune, which begins again when the koala is
        // shown.
        Assert.Equal(2, place.TimesHeard("music_prairie"));
        koala = place.Reload(koala);
        Assert.Equal((2, 3), (koala.musicIndex, place.TimesHeard("music_prairie")));
        koala.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        // In the drawer the choice itself is lost, unlike when it is hidden.
        Assert.Equal((0, null), (koala.musicIndex, koala.audioPlayer));
    }
}
