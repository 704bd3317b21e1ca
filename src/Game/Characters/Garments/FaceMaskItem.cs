namespace Brambletown.Game;

/// <summary>A mask for mouth and nose: in its bag while it lies, unfolded under the finger and on a face.</summary>
[ScriptType(ItemScriptTypeConst.FACE_MASK)]
[Needs("Model/DragModel")]
public class FaceMaskItem() : SecondPictureItem("DragModel")
{
    /// <summary>The character creator puts it on without a finger.</summary>
    protected override void OnParentChange(bool updatePosition) => CheckState();

    public override void CheckState() => ShowSecond(isDrag || attachType is AttachType.PutHead or AttachType.PutFace);
}
