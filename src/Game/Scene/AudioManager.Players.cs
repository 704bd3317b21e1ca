namespace Brambletown.Game;

// Channels that are lent out, for sounds that last or come from somewhere.
public sealed partial class AudioManager
{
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
