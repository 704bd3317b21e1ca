namespace Brambletown.Game;

/// <summary>
/// A spray gun whose dock is the <see cref="RopeSprayGunBoxItem"/> that it is set into. While it is dragged or in a hand,
/// "DragModel" is seen in place of the model's own picture.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROPE_SPRAY_GUN), Needs("Model/DragModel")]
public class RopeSprayGunItem : LinkRopeItem
{
    SpriteRenderer? modelSprite;
    Node dragModel = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (modelSprite, dragModel) = (model?.GetComponent<SpriteRenderer>(), Child("DragModel"));
        CheckState();
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        CheckState();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        CheckState();
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        CheckState();
    }

    void CheckState()
    {
        modelSprite?.Enabled = !IsInUse;
        dragModel.SetObjectActive(IsInUse);
    }
}
