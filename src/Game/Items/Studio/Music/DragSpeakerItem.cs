namespace Brambletown.Game;

/// <summary>A speaker to carry about: each tap plays the next of its tracks, and the music comes along. In the drawer it is off.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_SPEAKER), Silent(Hook.DragSound | Hook.DragEffect)]
public class DragSpeakerItem : TapMusicItem
{
    public override void ResetState()
    {
        base.ResetState();
        if (!InStorageBox()) PlayMusic();
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (!InStorageBox()) return;
        musicIndex = 0;
        StopMusic();
    }

    /// <summary>Shown again, it goes on with its track.</summary>
    public override void OnActivated()
    {
        base.OnActivated();
        if (IsSetUp) PlayMusic();
    }

    public override void OnDeactivated()
    {
        base.OnDeactivated();
        if (IsSetUp) StopMusic();
    }

    bool IsSetUp => archiveData != null && model != null;

    void StopMusic()
    {
        RemoveAudioPlayer();
        RunDragEffect(on: false);
    }
}
