namespace Brambletown.Game;

/// <summary>A stethoscope: on a chest or an animal one hears the heart. Babies keep theirs to themselves.</summary>
[ScriptType(ItemScriptTypeConst.STETHOSCOPE)]
public class StethoscopeItem : ContactToolItem
{
    protected override bool CanTreat(BaseItem person) => person.IsScriptType(ItemScriptTypeConst.CHARACTER);

    /// <summary>It is on its dock at once, without gliding there, also if a finger still has it.</summary>
    public void PutBackPlaceItemImmediately()
    {
        if (placeItem is not { } dock) return;
        Scene.Instance.ReleaseDragItem(this);
        StopMoveAnim();
        ReleaseFromParent();
        dock.AttachItem(this, DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        needBack = false;
    }
}
