namespace Brambletown.Game;

/// <summary>A mask for mouth and nose: flat while it lies, with its bands while it is held or worn.</summary>
[ScriptType(ItemScriptTypeConst.FACE_MASK)]
public class FaceMaskItem : BaseItem
{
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

    void CheckState() => ShowWorn(attachType is AttachType.PutHead or AttachType.PutFace && parentItem is CharacterItem);

    void ShowWorn(bool val)
    {
        if (model?.GetComponent<SpriteRenderer>() is { } lying) lying.Enabled = !val;
        model?.Find("DragModel").SetObjectActive(val);
    }
}
