namespace Brambletown.Game;

// All else is silent while a microphone listens, or it would hear the game.
public sealed partial class AudioManager
{
    /// <summary>Records into a new clip of that source, which alone can still be heard. Without a microphone nothing happens.</summary>
    public void StartRecord(SoundSource? audioSource, string deviceName, bool loop, int lengthSec, int frequency)
    {
        if (audioSource == null || Microphone.Names.Count == 0) return;
        audioSource.Clip = Microphone.Start(deviceName, loop, lengthSec, frequency);
        IsMute(true);
        audioSource.Mute = false;
    }

    public void EndRecord(string deviceName)
    {
        Microphone.End(deviceName);
        IsMute(false);
    }
}
