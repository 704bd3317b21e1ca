namespace Brambletown.Game;

/// <summary>A music player that plays while somebody holds it.</summary>
[ScriptType(ItemScriptTypeConst.MUSIC_PLAYER_B)]
public class MusicPlayerBItem : MusicPlayerItem
{
    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        // Whoever held it already when the player came in holds it in silence.
        if (!updatePosition && !InStorageBox() && parentItem?.IsCharacter() == true) PlayMusic();
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        StopMusic();
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (InStorageBox()) StopMusic();
    }
}
