namespace Brambletown.Game;

/// <summary>A wardrobe whose two doors swing together. If it has a keyhole, "LockColl", its key opens it as a tap does.</summary>
[ScriptType(ItemScriptTypeConst.DOUBLE_DOOR_CABINET)]
public class DoubleDoorCabinetItem : TwoDoorItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (model?.Find("LockColl") is { } keyhole) ItemComponentTrigger.AddTo(keyhole, this, ItemComponentTrigger.Type.DoorLock);
    }

    /// <summary>People hide in it, unless they are taller than its inside.</summary>
    public override bool CanPlaceItem(BaseItem? item) =>
        base.CanPlaceItem(item) && (!item!.IsCharacter() || item.GetHeight() < GetPlatform().GetComponent<Collider>()?.Bounds.Size.Y);

    /// <summary>On a ball or a stool they would be taller than that.</summary>
    public override bool CanPlaceCharacter() => false;

    public override RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Tool) return base.OnRemote(call);
        if (IsClose()) QuicklyTouch(null);
        return RemoteAnswer.Done;
    }
}
