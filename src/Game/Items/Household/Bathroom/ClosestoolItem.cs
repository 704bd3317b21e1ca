namespace Brambletown.Game;

/// <summary>A toilet. With its lid up it swallows what is let go just over the bowl, so nothing vanishes that was held high above it.</summary>
[ScriptType(ItemScriptTypeConst.CLOSESTOOL)]
public class ClosestoolItem : LiddedTrashcanItem
{
    const float MostHeight = 0.4f;

    Vector2 modelScale;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        modelScale = model?.LocalScale.XY ?? Vector2.One;
    }

    public override bool CanDestroyItem(BaseItem item, int collType) =>
        base.CanDestroyItem(item, collType) && item.GetPosition().Y - GetDestroyPoint().Position.Y <= MostHeight;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        ToggleLid();
        Sound(IsOpen ? AudioConst.CLOSESTOOL_OPEN_CLOSE : AudioConst.CLOSESTOOL_1);
    }

    public override void LateUpdateShakeAnim()
    {
        var size = StepSquash() * modelScale;
        model?.LocalScale = new(size.X, size.Y, 1);
    }
}
