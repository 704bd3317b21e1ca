namespace Brambletown.Game;

/// <summary>
/// Plays one track, its row's <c>dragSound</c>, without end. Players with the same "scriptParams" play the same one, and so the second
/// joins in where the first is. Carrying one neither starts nor stops its music.
/// </summary>
[Silent(Hook.DragSound | Hook.DragEffect | Hook.PlayClickSound)]
public class MusicPlayerItem : MusicItem
{
    /// <summary>The last moment to which a track can jump, before its end.</summary>
    const float ShortestRest = 0.01f;

    static readonly int[] kinds = [ItemScriptTypeConst.MUSIC_PLAYER_A, ItemScriptTypeConst.MUSIC_PLAYER_B, ItemScriptTypeConst.MUSIC_PLAYER_C];

    public virtual void PlayMusic()
    {
        if (itemData.dragSound == null || IsOnlyShown) return;
        PlayDragSound();
        PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 1);
        if (GetCurPlayerTimer() is >= 0 and var time) SetMusicProgress(time);
    }

    public virtual void StopMusic()
    {
        StopDragSound();
        StopDragEffect();
    }

    /// <summary>Seconds from the track's beginning, or -1 in silence.</summary>
    public float GetMusicProgress() => audioPlayer?.source is { IsPlaying: true } source ? source.Position : -1;

    public virtual void SetMusicProgress(float value)
    {
        if (audioPlayer?.source is { Clip: { } clip } source) source.Position = MathF.Min(value, clip.Length - ShortestRest);
    }

    /// <summary>Where the others are in this track, or -1 if nobody plays it.</summary>
    float GetCurPlayerTimer()
    {
        var time = -1f;
        if (itemData.scriptParams == "") return time;
        foreach (var kind in kinds)
            if ((time = CompareMusicPlayer(Scene.Instance.GetItemsByScriptType(kind))) > 0) break;
        return time;
    }

    float CompareMusicPlayer(List<BaseItem> players)
    {
        foreach (var item in players)
            if (item != this && item is MusicPlayerItem player && player.itemData.scriptParams == itemData.scriptParams
                && player.GetMusicProgress() is >= 0 and var time) return time;
        return -1;
    }
}
