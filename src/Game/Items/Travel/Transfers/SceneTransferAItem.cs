namespace Brambletown.Game;

/// <summary>
/// A seat that changes the place as soon as somebody has settled on it. They stay behind, and are set down when the player comes
/// back. With <c>scriptParams</c> "2" it only does the latter, at its "DropPoint".
/// </summary>
public class SceneTransferAItem : BaseItem
{
    public enum Type { A, B }

    const int TargetSceneId = 4;

    Type type;
    BaseItem? targetItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        type = Params.Whole == "2" ? Type.B : Type.A;
    }

    public override void ResetState()
    {
        base.ResetState();
        var dropY = Child("").Position.Y - (type == Type.B ? 0.01f : 0.4f);
        foreach (var rider in childItems.LastFirst)
        {
            ReleaseAttachItem(rider);
            // Its own ResetState may still come, and must not put it back where it sat.
            rider.archiveData.resetPlace = false;
            if (type == Type.B) rider.SetPosition(Child("DropPoint").Position.X, Child("DropPoint").Position.Y);
            rider.DropDown(new(rider.GetPosition().X, dropY));
        }
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        if (type != Type.A || updatePosition) return true;
        targetItem = item;
        TouchLock.Set(true);
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (targetItem is not { moveAnimType: MoveAnimType.Static }) return;
        targetItem = null;
        GlobalEventSystem.Fire(new(GameEvent.CHANGE_SCENE_BY_SCENE_TRANSFER, TargetSceneId));
    }
}
