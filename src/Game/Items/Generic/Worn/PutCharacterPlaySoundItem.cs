namespace Brambletown.Game;

/// <summary>With "Face" in its "scriptParams", its row's tap sound is heard when the player puts it on a face, and not at a tap.</summary>
[ScriptType(ItemScriptTypeConst.PUT_CHARACTER_PLAY_SOUND), Silent(Hook.PlayQuicklyClickSound)]
public class PutCharacterPlaySoundItem : BaseItem
{
    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        if (updatePosition || parentItem is not CharacterItem) return;
        if (itemData.quicklyClickSound is not { Length: > 0 } sounds) LogBadData("it has no quicklyClickSound");
        else if (attachType == AttachType.PutFace && Params.Has("Face")) PlayAudio(Chance.Pick(sounds), isLoop: false);
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        StopAudio();
    }
}
