namespace Brambletown.Game;

/// <summary>A mask for mouth and nose: in its bag while it lies, unfolded under the finger and on a face.</summary>
[ScriptType(ItemScriptTypeConst.FACE_MASK)]
public class FaceMaskItem : BaseItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowWorn(false);
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        ShowWorn(true);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        CheckState();
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    /// <summary>The character creator puts it on without a finger.</summary>
    protected override void OnParentChange(bool updatePosition) => CheckState();

    void CheckState() => ShowWorn(attachType is AttachType.PutHead or AttachType.PutFace);

    void ShowWorn(bool val)
    {
        if (model?.GetComponent<SpriteRenderer>() is { } lying) lying.Enabled = !val;
        model?.Find("DragModel").SetObjectActive(val);
    }
}
