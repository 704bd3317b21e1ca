namespace Brambletown.Game;

/// <summary>A music player that sings for as long as something stands on it. Meanwhile it can't be carried.</summary>
[ScriptType(ItemScriptTypeConst.MUSIC_PLAYER_A)]
public class MusicPlayerAItem : MusicPlayerItem
{
    public override bool CanDrag() => (IsDIY || isDrag || childItems.Count == 0) && base.CanDrag();

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        // What was there already when the player came in stays silent.
        if (!updatePosition) PlayMusic();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (childItems.Count == 0) StopMusic();
    }
}
