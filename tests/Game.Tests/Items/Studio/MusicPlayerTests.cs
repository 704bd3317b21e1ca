/*
 * Checks when three kinds of music player sound and when they fall silent, reading
 * GetMusicProgress, where -1 stands for silence. The tests tap, carry, drop and store real items
 * in a TestPlace that is built for the test and disposed after it. Reload hands back the item to
 * go on with, so its result replaces the earlier reference.
 */
namespace Brambletown.Game.Tests;

public sealed class MusicPlayerTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_microphone_sings_in_a_hand_and_the_second_one_joins_in()
    {
        var radio = place.Add<MusicPlayerCItem>("musichouseboombox", x: 3);
        var mike = place.Add<MusicPlayerBItem>("musichousemike", x: 6);
        var singer = place.Add<CharacterItem>("character7", x: 9);
        place.Tap(radio);
        place.Run(seconds: 3);
        Assert.Equal(-1, mike.GetMusicProgress());
        place.Give(mike, singer.leftHand!.lowerArm!);
        Assert.Equal(radio.GetMusicProgress(), mike.GetMusicProgress(), 0.02f);
        // Three seconds have run since the tap on the radio, so a microphone that began at the
        // start of the tune would fail here.
        Assert.True(mike.GetMusicProgress() > 3);

        singer.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        Assert.Equal(-1, mike.GetMusicProgress());
        singer.SetLayer(GameConst.LAYER_SCENE, TestPlace.BareRoom);
        mike.ReleaseFromParent();
        place.Drop(mike, x: 4, y: 1);
        Assert.Equal(-1, mike.GetMusicProgress());
        place.Give(mike, singer.leftHand!.lowerArm!);
        Assert.True(place.Reload(mike).GetMusicProgress() == -1, "it was in that hand before the player came in");
    }

    [Fact]
    public void A_squeezebox_plays_for_as_long_as_somebody_sits_on_it()
    {
        var stool = place.Add<MusicPlayerAItem>("squeezestool", x: 4);
        var teddy = place.Add("teddy", x: 8);
        place.Drop(teddy, x: 4, y: 2.5f);
        Assert.True(teddy.parentItem == stool && stool.GetMusicProgress() >= 0 && !stool.CanDrag());
        stool = place.Reload(stool);
        Assert.True(stool is { childItems.Count: 1, audioPlayer: null }, "what was there already is silent");
        // The reloaded stool has no audio player, so music is started by hand to give the teddy's
        // leaving something to stop.
        stool.PlayMusic();
        place.Drop(stool.childItems[0], x: 8, y: 2);
        Assert.True(stool.GetMusicProgress() < 0 && stool.CanDrag());
    }

    [Fact]
    public void A_radio_is_silent_in_the_drawer_and_goes_on_outside()
    {
        var radio = place.Add<MusicPlayerCItem>("musichouseboombox", x: 3);
        place.Tap(radio);
        radio.SetLayer(GameConst.LAYER_STORAGE_BOX, 0);
        // The drawer silences the radio but leaves isPlayMusic set, and by that it goes on once
        // outside.
        Assert.Equal((true, -1), (radio.isPlayMusic, radio.GetMusicProgress()));
        radio.SetLayer(GameConst.LAYER_SCENE, TestPlace.BareRoom);
        radio = place.Reload(radio);
        Assert.True(radio.GetMusicProgress() >= 0);
        place.Tap(radio);
        Assert.Equal((false, -1), (radio.isPlayMusic, radio.GetMusicProgress()));
    }
}
