namespace Brambletown.Game;

// The item's own sounds, heard from where it is.
public partial class BaseItem
{
    public AudioPlayer? audioPlayer;

    /// <summary>Its own player, borrowed when first asked for.</summary>
    public virtual AudioPlayer? GetAudioPlayer(bool is3DAudio, float range) => audioPlayer;

    public void PlayAudio(string name, bool isLoop)
    {
    }

    public void StopAudio()
    {
    }

    /// <summary>Gives the player back, which ends its sound.</summary>
    public void RemoveAudioPlayer()
    {
    }
}
