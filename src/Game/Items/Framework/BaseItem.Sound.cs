namespace Brambletown.Game;

// The item's own sounds, heard from where it is.
public partial class BaseItem
{
    public AudioPlayer? audioPlayer;

    /// <summary>How far away its sounds can be heard.</summary>
    protected const float HearingRange = 20;

    /// <summary>Its own player, borrowed when first asked for.</summary>
    public virtual AudioPlayer GetAudioPlayer(bool is3DAudio, float range) =>
        audioPlayer ??= AudioManager.Instance.CreateAudioPlayer(Node, is3DAudio, range);

    public void PlayAudio(string? name, bool isLoop)
    {
        if (!string.IsNullOrEmpty(name)) AudioManager.Instance.PlayAudio(name, isLoop, GetAudioPlayer(true, HearingRange));
    }

    /// <summary>Plays one of a row's list, by chance, or the other one if there is no list.</summary>
    public void PlayAudio(string[]? oneOf, bool isLoop, string? or = null) => PlayAudio(oneOf is { Length: > 0 } ? Chance.Pick(oneOf) : or, isLoop);

    public void StopAudio() => AudioManager.Instance.StopAudio(audioPlayer);

    /// <summary>Gives the player back, which ends its sound.</summary>
    public void RemoveAudioPlayer()
    {
        if (audioPlayer == null) return;
        AudioManager.Instance.RemoveAudio(audioPlayer);
        audioPlayer = null;
    }
}
