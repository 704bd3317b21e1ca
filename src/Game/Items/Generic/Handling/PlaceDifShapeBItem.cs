namespace Brambletown.Game;

/// <summary>A card for readers that stands upright ("B") in its holder. <c>scriptParams</c> is "kind of card|place types".</summary>
[ScriptType(ItemScriptTypeConst.PLACE_DIF_SHAPE_B)]
[Needs("Model/A", "Model/B")]
public class PlaceDifShapeBItem : DragClrOtherItem
{
    PlacedShape shape = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        shape = new(this, Child("A"), Child("B"), Params.Split('|').Piece(1));
    }

    protected override void OnParentChange(bool updatePosition) => shape.CheckState(updatePosition);
}
