/*
 * Taps and slides the controls of speakers, dancers and turntables and checks which track plays,
 * how the model looks and what survives a reload. Playing gives the name of the sounding clip or
 * null, Part finds a piece of the model, and Slide moves a knob by a finger. musicIndex is 0 in
 * silence and otherwise one more than the track's place in dragSound. Tests with partners add both
 * items first and enter the place again, then fetch them anew through Get.
 */
namespace Brambletown.Game.Tests;

public sealed class SpeakerTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    T Get<T>(string id) where T : BaseItem => (T)place.Scene.GetItemById(id)!;

    /// <summary>
    /// Gives null both without an audio player and with one whose source has stopped, so silence
    /// looks the same in either case.
    /// </summary>
    static string? Playing(BaseItem item) => item.audioPlayer?.source is { IsPlaying: true } source ? source.Clip!.Name : null;

    static Node Part(BaseItem item, string path) => item.model!.Find(path)!;

    /// <summary>Slides a knob so far, in units, with a finger that rests at last.</summary>
    void Slide(BaseItem item, string path, float x, float y)
    {
        // The finger starts where the knob is now, so x and y are a shift from its present
        // position and not a place on its track.
        var from = Part(item, path).Position.XY;
        place.Press(from);
        // The frames between the steps let press, move and release arrive one after another
        // instead of at once.
        place.Run(frames: 2);
        place.Move(from + new Vector2(x, y));
        place.Run(frames: 2);
        place.Release();
        place.Run(frames: 2);
    }

    /// <summary>
    /// Both values are read from the audio player, so the deck must have one when this is called.
    /// </summary>
    static void AssertKnobs(BaseItem deck, float volume, float pitch)
    {
        Assert.Equal(volume, deck.audioPlayer!.volumn, 0.01f);
        Assert.Equal(pitch, deck.audioPlayer.source.Pitch, 0.01f);
    }

    [Fact]
    public void Taps_go_through_the_tracks_and_end_in_silence()
    {
        var lion = place.Add<SpeakerItem>("musichousespeaker", x: 5);
        var tracks = lion.itemData.dragSound!;
        var faces = Part(lion, "Displayer");
        Assert.Equal((null, false), (Playing(lion), faces.Active));
        for (var i = 0; i < tracks.Length; i++)
        {
            place.Tap(lion);
            Assert.Equal((tracks[i], true), (Playing(lion), faces.Active));
            // Exactly one face is active, and its place among the children equals that of the
            // track.
            Assert.Equal(faces.Children[i], Assert.Single(faces.Children, static face => face.Active));
        }
        place.Tap(lion);
        Assert.Equal((null, false), (Playing(lion), faces.Active));
        // The tap that ends the music clicks too: three tracks would make four clicks.
        Assert.Equal(tracks.Length + 1, place.TimesHeard("sound_btn_1"));

        place.Tap(lion);
        place.Tap(lion);
        lion = place.Reload(lion);
        // Two taps lead to the second track, at index 1, and the reloaded speaker plays it without
        // another tap.
        Assert.Equal(tracks[1], Playing(lion));
        // The highest state in use equals the number of tracks. One that lies beyond it must load
        // as silence and not reach past the end of the array.
        lion.archiveData.state = tracks.Length + 3;
        lion = place.Reload(lion);
        Assert.Equal((0, null), (lion.musicIndex, Playing(lion)));
    }

    [Theory]
    [InlineData("musichousespeaker")]
    [InlineData("gardencentresunflower")]
    public void Who_is_carried_goes_on_with_the_same_track(string id)
    {
        var singer = place.Add<TapMusicItem>(id, x: 5);
        place.Tap(singer);
        var track = singer.itemData.dragSound![0];
        place.Hold(singer, 8, 4);
        Assert.Equal(track, Playing(singer));
        place.Release();
        place.Run(seconds: 1);
        // The index is still 1, so picking the item up and letting it go didn't count as a tap.
        Assert.Equal((1, track), (singer.musicIndex, Playing(singer)));
    }

    [Fact]
    public void A_dancer_finishes_its_round_when_the_music_ends()
    {
        var cactus = place.Add<SpeakerItem>("musichousecactus", x: 5);
        var dance = Part(cactus, "Spine").GetComponent<SkeletalAnimation>()!.State!;
        place.Tap(cactus);
        place.Run(seconds: 3);
        Assert.True(dance.GetCurrent(0)!.IsLooping);
        while (cactus.musicIndex > 0) place.Tap(cactus);
        // The dance is still there but no longer loops, so it ends with its round instead of
        // breaking off.
        Assert.False(dance.GetCurrent(0)!.IsLooping);
    }

    [Theory]
    [InlineData("cinemasoundbox", "Displayer/1", "Displayer/0")]
    [InlineData("icerinkhornbell", "Lights", null)]
    public void Its_look_is_that_of_the_track(string id, string playing, string? silent)
    {
        var speaker = place.Add<TapMusicItem>(id, x: 5);
        // The first pass looks at the item before any tap and the second after one. Both passes
        // end with a tap, so two have been made after the loop and the second track, at index 1,
        // must be playing.
        foreach (var isPlaying in new[] { false, true })
        {
            Assert.Equal(isPlaying, Part(speaker, playing).Active);
            if (silent != null) Assert.Equal(!isPlaying, Part(speaker, silent).Active);
            place.Tap(speaker);
        }
        Assert.Equal(speaker.itemData.dragSound![1], Playing(place.Reload(speaker)));
    }

    [Fact]
    public void The_pandas_weight_sets_the_pace_also_of_the_next_track()
    {
        var panda = place.Add<SpeakerEItem>("gympanda", x: 5);
        // The shift of 3 is more than the weight can move, so it stops at its end, where btnSpeedX
        // is 1. The tap on the weight that follows must not start the music.
        Slide(panda, "Btn/BtnSpeed", 3, 0);
        place.Tap(Part(panda, "Btn/BtnSpeed"));
        Assert.Equal((1, 0), (panda.btnSpeedX, panda.musicIndex));
        place.Tap(Part(panda, "Displayer").Position.XY + new Vector2(0, 0.3f));
        // The weight was moved before any music played: at 1 it doubles the pitch, and at 0 the
        // pitch is 0.
        Assert.Equal(2, panda.audioPlayer!.source.Pitch);
        Slide(panda, "Btn/BtnSpeed", -3, 0);
        Assert.Equal(0, panda.audioPlayer.source.Pitch);

        panda = place.Reload(panda);
        Assert.Equal((0, 0, 0), (panda.btnSpeedX, Part(panda, "Btn/BtnSpeed").LocalPosition.X, panda.audioPlayer!.source.Pitch));
    }

    [Fact]
    public void The_chicks_sing_with_their_hen_and_a_tap_on_one_counts_for_her()
    {
        place.Add("musichousestereo", x: 5);
        place.Add("musichousechick", x: 8);
        place.Tap(Get<SpeakerBItem>("musichousechick"));
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));
        place.Enter(TestPlace.BareRoom);
        var (hen, chick) = (Get<SpeakerBItem>("musichousestereo"), Get<SpeakerBItem>("musichousechick"));
        place.Tap(chick);
        // The tap on the chick raises the hen's index, and the sound comes from her alone, while
        // both show the effect.
        Assert.Equal((1, "music_march", null), (hen.musicIndex, Playing(hen), Playing(chick)));
        Assert.True(hen.dragEfc != null && chick.dragEfc != null);
        place.Enter(TestPlace.BareRoom);
        (hen, chick) = (Get<SpeakerBItem>("musichousestereo"), Get<SpeakerBItem>("musichousechick"));
        Assert.True(Playing(hen) == "music_march" && chick.dragEfc != null);
        // With the chick gone, the hen must still be able to go through her tracks to the end and
        // drop her effect.
        chick.RemoveSelf();
        place.Run(frames: 2);
        while (hen.musicIndex > 0) place.Tap(hen);
        Assert.Null(hen.dragEfc);
    }

    [Fact]
    public void The_turntables_knobs_count_for_every_track_also_when_they_were_moved_in_silence()
    {
        place.Add("musichouseturntable", x: 5);
        place.Add("musichouseowl", x: 9);
        place.Enter(TestPlace.BareRoom);
        var deck = Get<TuningMachineItem>("musichouseturntable");
        // At rest the pole stands at 346, 14 short of a full turn, and it swings to 0 once music
        // plays.
        Assert.Equal(346, Part(deck, "Pole").LocalRotation, 0.01f);
        // Both knobs are moved before the start button: this shift halves the volume, and the
        // next, longer than the track, ends at the highest pitch of 2.
        Slide(deck, "BtnAPanel/BtnA", 0, -0.215f);
        Slide(deck, "BtnBPanel/BtnB", 0, 5);
        place.Tap(Part(deck, "BtnPS"));
        AssertKnobs(deck, 0.5f, 2);
        Assert.True(Part(deck, "Anim").Active && Get<TuningMachineItem>("musichouseowl").dragEfc != null);
        place.Run(seconds: 1.5f);
        Assert.Equal(0, Part(deck, "Pole").LocalRotation);

        place.Enter(TestPlace.BareRoom);
        deck = Get<TuningMachineItem>("musichouseturntable");
        AssertKnobs(deck, 0.5f, 2);
        // After entering, the pole is at 0 without any time having run, so it is set there and
        // doesn't swing again.
        Assert.Equal(0, Part(deck, "Pole").LocalRotation);
        Slide(deck, "BtnBPanel/BtnB", 0, -5);
        // At pitch 0 the track is still on but stands still: half a second later neither the
        // record's angle nor the position in the clip may differ.
        var (angle, position) = (Part(deck, "RotateObj").LocalRotation, deck.audioPlayer!.source.Position);
        place.Run(seconds: 0.5f);
        Assert.Equal((angle, position), (Part(deck, "RotateObj").LocalRotation, deck.audioPlayer!.source.Position));
        place.Tap(Part(deck, "BtnReset"));
        AssertKnobs(deck, 1, 1);

        var heard = place.TimesHeard("sound_btn_1");
        place.Tap(Part(deck, "RotateObj"));
        // A tap on the record itself neither changes the track nor clicks, unlike one on the owl,
        // which moves the deck on.
        Assert.Equal((1, heard), (deck.musicIndex, place.TimesHeard("sound_btn_1")));
        place.Tap(Get<TuningMachineItem>("musichouseowl"));
        Assert.Equal(2, deck.musicIndex);
    }
}
