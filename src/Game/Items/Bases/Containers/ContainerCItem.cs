namespace Brambletown.Game;

/// <summary>A till or a shutter: its one door slides. The scriptParams are "v" or "h", closed, open, and perhaps platform items.</summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_C), Needs("Model/Front/Door")]
public class ContainerCItem : MovingDoorItem, IRemoteTarget
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        AddDoor("Door", SlidingWay, at: 1);
        ReadSpeedAndPlatformIds(at: 3);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Switch) return RemoteAnswer.Ignored;
        if (isPlayAnim) return RemoteAnswer.Refused;
        if (call.IsOn) Open();
        else Close();
        return RemoteAnswer.Done;
    }
}
