namespace Brambletown.Game;

// Channels that are lent out, for sounds that last or come from somewhere.
public sealed partial class AudioManager
{
    /// <summary>However many points are so far apart on a ring, no two of them are close together.</summary>
    const float GoldenPart = 0.618f;

    float earsX;

    /// <summary>Lends a channel; give it back by <see cref="RemoveAudio"/>.</summary>
    /// <param name="owner">Where the sound comes from.</param>
    /// <param name="is3DAudio">Whether the distance from the camera counts.</param>
    /// <param name="range">How far it can be heard.</param>
    public AudioPlayer CreateAudioPlayer(Node? owner, bool is3DAudio, float range)
    {
        var player = audioSources.Find(static player => !player.inUse);
        if (player == null) audioSources.Add(player = new(ears.AddComponent<SoundSource>(source => source.Mute = IsMuted)));
        player.inUse = true;
        player.owner = owner;
        player.is3DAudio = is3DAudio;
        player.range = range;
        player.volumn = player.source.Volume = 1;
        return player;
    }

    public void PlayAudio(string? name, bool isLoop, AudioPlayer? player)
    {
        name = name?.Trim();
        if (!string.IsNullOrEmpty(name) && playSound) StartPlayAudio(LoadAudioClip(name), isLoop, player);
    }

    /// <summary>Nothing happens with a channel that was given back, or whose place was left.</summary>
    public void StartPlayAudio(SoundClip? clip, bool isLoop, AudioPlayer? player)
    {
        if (clip == null || !playSound || player is not { inUse: true } || !player.source.IsAlive()) return;
        UpdateVolumn(player);
        player.Play(clip, isLoop);
        if (isLoop) KeepApart(player, clip);
    }

    /// <summary>
    /// What begins in many things at once, as when a place is entered, would be one sound as loud as all of them together: each
    /// goes round from another point. Tunes stay together.
    /// </summary>
    void KeepApart(AudioPlayer player, SoundClip clip)
    {
        if (clip.Name.StartsWith("music_", StringComparison.Ordinal)) return;
        var (twins, isTogether) = (0, false);
        foreach (var other in audioSources)
        {
            if (other == player || other.source is not { IsPlaying: true, Loop: true } source || source.Clip != clip) continue;
            twins++;
            isTogether |= source.Position == player.source.Position;
        }
        if (isTogether) player.source.Position = twins * GoldenPart % 1 * clip.Length;
    }

    public void StopAudio(AudioPlayer? player) => player?.source.Stop();

    public void RemoveAudio(AudioPlayer? player)
    {
        if (player == null) return;
        player.Reset();
        if (audioSources.Count > AUDIO_PLAYER_NUM && audioSources.Remove(player)) player.source.Destroy();
    }

    /// <summary>Every frame: how loud each sound is for somebody who stands there.</summary>
    public void UpdateAudioPlayers(float x)
    {
        earsX = x;
        foreach (var player in audioSources)
            if (player.source.IsPlaying) UpdateVolumn(player);
    }

    void UpdateVolumn(AudioPlayer player)
    {
        if (player is not { is3DAudio: true, inUse: true, owner: { } owner }) return;
        var distance = MathF.Abs(earsX - owner.Position.X);
        var share = distance / player.range;
        player.source.Volume = owner.IsShown && distance < player.range ? (1 - share * share) * player.volumn : 0;
    }
}
