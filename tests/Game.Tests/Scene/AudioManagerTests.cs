/*
 * Checks how AudioManager shares out its players: repeated requests, loudness, distance, missing
 * sounds, borrowing and returning, and muting while recording. The manager is a singleton, so the
 * tests work on the same instance, and each gets a new TestPlace that is disposed after it. Some
 * tests count starts with TimesHeard, others measure what Listen returns, for which they call
 * OpenEars first. Time passes only as far as a test lets the place run, and that decides whether
 * two requests count as one.
 */
namespace Brambletown.Game.Tests;

public sealed class AudioManagerTests : IDisposable
{
    readonly TestPlace place = new();
    readonly AudioManager audio = AudioManager.Instance;

    public void Dispose() => place.Dispose();

    [Fact]
    public void What_is_asked_for_twice_at_once_is_heard_once()
    {
        audio.PlaySound("sound_btn_1");
        // The blanks around the name must not make it another sound: it is counted together with
        // the first request.
        audio.PlaySound(" sound_btn_1 ");
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));
        // After 0.04 seconds the same request is a new one, and the count goes from 1 to 2.
        place.Run(seconds: 0.04f);
        audio.PlaySound("sound_btn_1");
        Assert.Equal(2, place.TimesHeard("sound_btn_1"));
    }

    [Fact]
    public void Hammering_makes_a_long_sound_hardly_louder_and_each_go_is_heard()
    {
        place.OpenEars();
        var once = Hear();
        place.Run(seconds: 3f);
        // The lower bound shows that each go is heard, the upper one that the tails of up to 20
        // goes don't pile up. Both are relative to a single go measured before.
        for (var i = 0; i < 20; i++) Assert.InRange(Hear(), 0.9f * once, 1.6f * once);

        float Hear()
        {
            audio.PlaySound("sound_barrel_organ");
            place.Run(seconds: 0.2f);
            return Tones.LoudnessOf(place.Listen(seconds: 0.2f));
        }
    }

    [Fact]
    public void What_hums_in_many_things_at_once_is_far_softer_than_all_of_them_together()
    {
        place.OpenEars();
        // The single stove is measured first and is never stopped, so the second figure comes from
        // 16 loops. They may be at most 6 times as loud as the one.
        var (one, many) = (Hear(things: 1), Hear(things: 15));
        Assert.InRange(many, one, 6 * one);

        float Hear(int things)
        {
            for (var i = 0; i < things; i++)
                audio.PlayAudio("sound_gas_stove", isLoop: true, audio.CreateAudioPlayer(null, is3DAudio: false, range: 0));
            place.Run(seconds: 1f);
            return Tones.LoudnessOf(place.Listen(seconds: 1f));
        }
    }

    [Fact]
    public void A_sound_that_is_missing_is_told_once()
    {
        for (var i = 0; i < 3; i++)
        {
            audio.PlaySound("sound_of_nothing");
            // This pause is longer than the 0.04 seconds after which a sound is played anew, so
            // three separate requests share the single line in the log.
            place.Run(seconds: 0.1f);
        }
        Assert.Single(place.Logged, line => line.Message.Contains("sound_of_nothing"));
    }

    [Fact]
    public void Music_goes_on_when_it_is_asked_for_again_or_the_next_one_is_missing()
    {
        audio.PlayMusic("music_main_scene");
        audio.PlayMusic("music_main_scene");
        audio.PlayMusic("music_of_nothing");
        Assert.Equal(1, place.TimesHeard("music_main_scene"));
        // The name of the missing piece is remembered although the old one plays on. Asking for
        // the old one again must therefore not start it a second time.
        Assert.Equal("music_of_nothing", audio.musicName);
        audio.PlayMusic("music_main_scene");
        Assert.Equal(1, place.TimesHeard("music_main_scene"));
    }

    [Theory]
    [InlineData(0, 10, 1)]
    [InlineData(5, 10, 0.75f)]
    [InlineData(10, 10, 0)]
    [InlineData(11, 10, 0)]
    [InlineData(0, 0, 0)]
    public void Far_sounds_are_softer(float distance, float range, float volume)
    {
        // The bell is placed relative to the camera, so distance is the gap between them along x.
        // At 5 of 10 the volume is 0.75, not 0.5, so it doesn't fall in a straight line; a range
        // of 0 is silent even at distance 0.
        var bell = new Node("Bell") { Position = new(CameraManager.Instance.GetPosition().X + distance, 0, 0) };
        var player = audio.CreateAudioPlayer(bell, is3DAudio: true, range);
        audio.PlayAudio("sound_wind_bell", isLoop: true, player);
        place.Run(frames: 1);
        Assert.Equal(volume, player.source.Volume, 3);
        // An inactive node silences its player at any distance, also in the row that was at full
        // volume.
        bell.Active = false;
        place.Run(frames: 1);
        Assert.Equal(0, player.source.Volume);
    }

    [Fact]
    public void A_player_that_was_given_back_or_whose_place_was_left_stays_silent()
    {
        var returned = audio.CreateAudioPlayer(null, is3DAudio: false, range: 0);
        var left = audio.CreateAudioPlayer(null, is3DAudio: false, range: 0);
        audio.RemoveAudio(returned);
        audio.PlayAudio("sound_wind_bell", isLoop: true, returned);
        place.Enter(TestPlace.BareRoom);
        audio.PlayAudio("sound_wind_bell", isLoop: true, left);
        Assert.Equal(0, place.TimesHeard("sound_wind_bell"));
    }

    [Fact]
    public void The_next_borrower_of_a_player_doesnt_get_its_pitch()
    {
        var player = audio.CreateAudioPlayer(null, is3DAudio: false, range: 0);
        player.source.Pitch = 0;
        audio.RemoveAudio(player);
        // Being handed the same player is the precondition here; with another one, the check of
        // the pitch would prove nothing.
        Assert.Same(player, audio.CreateAudioPlayer(null, is3DAudio: false, range: 0));
        Assert.Equal(1, player.source.Pitch);
    }

    [Fact]
    public void While_the_microphone_listens_all_else_is_mute_and_leaving_the_place_ends_that()
    {
        var (own, before) = (new Node("Recorder").AddComponent<SoundSource>(), audio.CreateAudioPlayer(null, is3DAudio: false, range: 0));
        var (name, all) = (Microphone.Names[0], CameraManager.Instance.camera!.Node);
        audio.StartRecord(own, name, loop: false, lengthSec: 10, frequency: 44100);
        // Made while recording is under way, this player must start out mute, just like the one
        // that existed before.
        var meanwhile = audio.CreateAudioPlayer(null, is3DAudio: false, range: 0);
        Assert.Equal((true, false, true, true), (place.IsMicrophoneOpen, own.Mute, before.source.Mute, meanwhile.source.Mute));
        Assert.All(all.GetComponents<SoundSource>(), static source => Assert.True(source.Mute));
        audio.EndRecord(name);
        Assert.False(place.IsMicrophoneOpen);
        Assert.All(all.GetComponents<SoundSource>(), static source => Assert.False(source.Mute));

        audio.IsMute(true);
        // Clear has to lift the mute from the sources that exist and also from players made
        // afterwards, which is why a new one is added to the list below.
        audio.Clear();
        Assert.All([.. all.GetComponents<SoundSource>(), audio.CreateAudioPlayer(null, is3DAudio: false, range: 0).source], static source => Assert.False(source.Mute));
    }
}
