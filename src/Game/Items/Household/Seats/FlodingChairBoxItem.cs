namespace Brambletown.Game;

/// <summary>A rack for folding chairs. It takes none that has somebody or something on it.</summary>
public class FlodingChairBoxItem : BaseItem
{
    public override bool CanPlaceItem(BaseItem? item) => item?.IsNull() == true && base.CanPlaceItem(item);
}
