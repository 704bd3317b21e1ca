namespace Brambletown.Game;

/// <summary>A picture or a screen that shows something else at each tap. "ShowObj" belongs to all looks but the first.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_H)]
public class ClickChangerHItem : NumberedLooksItem, IRemoteTarget
{
    public int getIndx() => index;

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        Change();
        return RemoteAnswer.Done;
    }

    protected override void OnLookShown(Node? look) => model?.Find("ShowObj").SetObjectActive(index > 0);

    protected override void PlayLookSound(string sound) => PlayAudio(sound, isLoop: false);
}
