namespace Brambletown.Game;

/// <summary>A chest whose lid turns around its hinge. The scriptParams are the closed and the open angle, and perhaps platform items.</summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_H), Needs("Model/Front/Door")]
public class ContainerHItem : MovingDoorItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        AddDoor("Door", Way.Turning, at: 0);
        ReadSpeedAndPlatformIds(at: 2);
    }
}
