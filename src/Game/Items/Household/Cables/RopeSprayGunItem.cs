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

    protected override void OnDragChange() => CheckState();

    protected override void OnParentChange(bool updatePosition) => CheckState();

    void CheckState()
    {
        modelSprite?.Enabled = !IsInUse;
        dragModel.SetObjectActive(IsInUse);
    }
}
