/*
 * Checks recording from a microphone whose input the stage makes up. Say sets what will be heard,
 * Start opens the device and returns a clip that fills as the stage runs, and End closes it.
 * Position and state are asked for by the device's name, and the recorded pitch shows which part
 * of the hum landed where in the clip.
 */
namespace Brambletown.Engine.Tests;

public class MicrophoneTests
{
    const int Rate = Tones.Rate;

    [Fact]
    public void A_recording_grows_until_its_end_and_can_be_played()
    {
        using var stage = new TestStage();
        stage.Say(Tones.Hum(220, seconds: 3));
        var name = Microphone.Names[0];
        var clip = Microphone.Start(name, loop: false, seconds: 2, Rate);
        Assert.Equal((true, true, 0), (stage.IsMicrophoneOpen, Microphone.IsRecording(name), clip.Frames));
        stage.Run(seconds: 1);
        Assert.Equal(Rate, Microphone.GetPosition(name), 1.0);
        Assert.Equal(clip.Frames, Microphone.GetPosition(name));
        stage.Run(seconds: 5);
        // The recording stops growing at its 2 seconds, although 6 have passed and the device is
        // still open.
        Assert.Equal(2 * Rate, Microphone.GetPosition(name));
        Microphone.End(name);
        Assert.Equal((false, false, 2f), (stage.IsMicrophoneOpen, Microphone.IsRecording(name), clip.Length));

        var samples = new float[3 * Rate];
        // Reading gives the number of frames that were left, 2 * Rate - (Rate + 500), and not the
        // size of the buffer.
        Assert.Equal(Rate - 500, clip.Read(samples, from: Rate + 500));
        Assert.Equal(220, Tones.PitchOf(samples.AsSpan(0, Rate / 2)), 1.0);
    }

    [Fact]
    public void In_a_loop_it_goes_on_over_the_beginning()
    {
        using var stage = new TestStage();
        stage.Say([.. Tones.Hum(220, seconds: 1), .. Tones.Hum(330, seconds: 1)]);
        var clip = Microphone.Start(Microphone.Names[0], loop: true, seconds: 1, Rate);
        stage.Run(seconds: 1.5f);
        Microphone.End(Microphone.Names[0]);
        var samples = new float[Rate];
        Assert.Equal(Rate, clip.Read(samples));
        // After 1.5 seconds the 330 hum has overwritten the first half, and the second half still
        // holds the 220 from before. The thirds at either end keep clear of the seam in the
        // middle.
        Assert.Equal(330, Tones.PitchOf(samples.AsSpan(0, Rate / 3)), 1.0);
        Assert.Equal(220, Tones.PitchOf(samples.AsSpan(Rate * 2 / 3)), 1.0);
    }

    [Fact]
    public void Without_one_there_is_no_name_and_nothing_to_end()
    {
        using var stage = new TestStage();
        stage.UnplugMicrophone();
        Assert.Empty(Microphone.Names);
        Assert.Throws<DeviceException>(() => Microphone.Start("gone", loop: false, seconds: 1, Rate));
        Microphone.End("gone");
        Assert.Equal((0, false), (Microphone.GetPosition("gone"), Microphone.IsRecording("gone")));
    }
}
