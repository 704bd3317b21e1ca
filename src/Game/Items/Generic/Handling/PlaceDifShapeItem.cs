namespace Brambletown.Game;

/// <summary>A towel that lies folded ("A"), but hangs ("B") on what takes one of the place types in its <c>scriptParams</c>.</summary>
[ScriptType(ItemScriptTypeConst.PLACE_DIF_SHAPE)]
[Needs("Model/A", "Model/B")]
public class PlaceDifShapeItem : BaseItem
{
    PlacedShape shape = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        shape = new(this, Child("A"), Child("B"), Params);
    }

    protected override void OnParentChange(bool updatePosition) => shape.CheckState(updatePosition);
}
