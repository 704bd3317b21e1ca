namespace Brambletown.Game;

/// <summary>
/// Plays the tracks of its row's <c>dragSound</c>, each without end: a tap goes on to the next one, and after the last comes silence.
/// The row's <c>dragEfc</c> is seen while it plays.
/// </summary>
[Saves(AttributeName.STATE, AlwaysState = true)]
public abstract class TapMusicItem : MusicItem
{
    /// <summary>0 is silence, 1 the first track.</summary>
    public int musicIndex { get => archiveData.state; protected set => archiveData.state = value; }

    /// <summary>Whose tracks a tap on this item changes: its own, unless it only belongs to a machine.</summary>
    protected virtual TapMusicItem? MusicSource => this;

    /// <summary>The next track, or silence after the last one.</summary>
    public void ChangeToNextMusic()
    {
        musicIndex++;
        PlayMusic();
    }

    /// <summary>Brings sound and look to what <see cref="musicIndex"/> says. The track begins anew.</summary>
    public void PlayMusic()
    {
        if (itemData.dragSound is not { } tracks) return;
        if (musicIndex < 0 || musicIndex > tracks.Length) musicIndex = 0;
        if (musicIndex == 0) RemoveAudioPlayer();
        else if (!IsOnlyShown) AudioManager.Instance.PlayAudio(tracks[musicIndex - 1], isLoop: true, TakePlayer());
        ShowMusic(musicIndex > 0);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (AnswerTap(touchEventData)) Sound(AudioConst.BTN_1);
    }

    /// <summary>What a tap does. False if that is nothing, as on a knob: then it makes no sound.</summary>
    protected virtual bool AnswerTap(TouchEventData? finger)
    {
        MusicSource?.ChangeToNextMusic();
        return true;
    }

    /// <summary>The channel for a track that begins. It is heard everywhere, unless a class says from how far.</summary>
    protected virtual AudioPlayer TakePlayer() => GetAudioPlayer(is3DAudio: false, HearingRange);

    /// <summary>Called whenever a track begins, and for silence.</summary>
    protected virtual void ShowMusic(bool isPlaying) => RunDragEffect(isPlaying);
}
