/*
 * Checks a sound source: its position, speed, looping, hiding, and what happens without a clip.
 * The constructor writes small clip files into a temporary folder, starts a stage on it and loads
 * "bell" into a source. The clips hold one second of silence, so the tests judge by Position and
 * IsPlaying as time passes. Dispose takes the stage down before it deletes the folder.
 */
namespace Brambletown.Engine.Tests;

public class SoundSourceTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory().FullName;
    readonly TestStage stage;
    readonly SoundSource source;

    public SoundSourceTests()
    {
        Directory.CreateDirectory(Path.Combine(content, "Audio"));
        foreach (var name in new[] { "bell", "song" })
            File.WriteAllBytes(Path.Combine(content, "Audio", name + ".clip"), ClipCodec.Encode(new short[44100], 1, 44100));
        // This isn't a clip, so loading it has to fail.
        File.WriteAllText(Path.Combine(content, "Audio", "broken.clip"), "clippety clop");
        stage = new(new() { ContentFolder = content });
        source = new Node("camera").AddComponent<SoundSource>();
        source.Clip = SoundClip.Load("bell");
    }

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(content, recursive: true);
    }

    [Fact]
    public void The_pitch_is_its_speed_from_then_on_and_at_0_it_waits()
    {
        source.Play();
        stage.Host.Step(0.25f);
        // A quarter second at 0.5 adds 0.125. At -1 the source stands still but still counts as
        // playing, and 9 is held at 2, which adds 0.5.
        foreach (var (pitch, position) in new[] { (0.5f, 0.375f), (-1, 0.375f), (9, 0.875f) })
        {
            source.Pitch = pitch;
            stage.Host.Step(0.25f);
            Assert.Equal((position, true), (source.Position, source.IsPlaying));
        }
        source.Enabled = false;
        Assert.Equal(0.875f, source.Position);
    }

    [Fact]
    public void A_sound_ends_in_its_time_and_can_be_played_again()
    {
        source.Play();
        stage.Run(seconds: 0.5f);
        Assert.True(source.IsPlaying);
        Assert.Equal(0.5f, source.Position, 0.02f);
        stage.Run(seconds: 0.6f);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, source.Position);
        source.Loop = true;
        // Turning the loop on doesn't revive a sound that has ended; that takes another Play.
        Assert.False(source.IsPlaying);
        source.Play();
        stage.Run(seconds: 10.3f);
        Assert.True(source.IsPlaying);
        // Ten whole rounds of one second drop out of the 10.3.
        Assert.Equal(0.3f, source.Position, 0.03f);
        // The current round is still played to its end: at 0.8 it goes on, by 1.1 it is over.
        source.Loop = false;
        stage.Run(seconds: 0.5f);
        Assert.True(source.IsPlaying);
        stage.Run(seconds: 0.3f);
        Assert.False(source.IsPlaying);
        // The rounds of a loop aren't counted, only the two calls of Play.
        Assert.Equal((2, 0), (stage.TimesHeard("bell"), stage.TimesHeard("song")));
    }

    [Fact]
    public void The_position_can_be_set_and_another_clip_or_a_stop_resets_it()
    {
        // A position set before Play is where the sound begins.
        source.Position = 0.75f;
        source.Play();
        stage.Run(seconds: 0.1f);
        Assert.True(source.IsPlaying);
        source.Position = 0.2f;
        stage.Run(seconds: 0.5f);
        Assert.Equal(0.7f, source.Position, 0.02f);
        source.Clip = SoundClip.Load("song");
        // Another clip stops the source, and it needs a new Play even if the old clip was still
        // sounding.
        Assert.False(source.IsPlaying);
        source.Play();
        stage.Run(seconds: 0.5f);
        source.Stop();
        Assert.Equal((false, 0f), (source.IsPlaying, source.Position));
    }

    [Fact]
    public void Hidden_it_waits_and_then_goes_on()
    {
        source.Play();
        stage.Run(seconds: 0.5f);
        source.Node.Active = false;
        stage.Run(seconds: 5);
        // The five hidden seconds don't count, so half of the clip is left: 0.9 still plays, 1.1
        // is past the end.
        Assert.Equal(0.5f, source.Position, 0.02f);
        source.Node.Active = true;
        stage.Run(seconds: 0.4f);
        Assert.True(source.IsPlaying);
        stage.Run(seconds: 0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void A_template_names_what_its_copies_play()
    {
        var template = Node.NewTemplate("radio");
        Settings.Read(template.AddComponent<SoundSource>(), """{"Clip": "song", "Loop": true}""");
        // The settings hold the clip by its name, which the copy's source can then play.
        Assert.Contains("\"song\"", Settings.Write(template.GetComponent<SoundSource>()!));
        var radio = template.Copy().GetComponent<SoundSource>()!;
        radio.Play();
        // Five seconds are far more than the clip has, so the copy must have taken over the loop
        // as well.
        stage.Run(seconds: 5);
        Assert.True(radio.IsPlaying);
    }

    [Fact]
    public void Without_a_clip_there_is_silence()
    {
        Assert.Null(SoundClip.Load("unheard_of"));
        // A clip that doesn't exist gives null without a word, while one that can't be read gives
        // null and a message in the log.
        Assert.Empty(stage.Logged);
        Assert.Null(SoundClip.Load("broken"));
        Assert.Single(stage.Logged);
        source.Clip = null;
        source.Play();
        Assert.False(source.IsPlaying);
    }
}
