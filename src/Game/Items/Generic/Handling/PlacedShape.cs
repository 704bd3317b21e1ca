namespace Brambletown.Game;

/// <summary>The two shapes of an item: "B" on a parent that lists one of some place types, and "A" anywhere else.</summary>
sealed class PlacedShape
{
    readonly BaseItem item;
    readonly Node shapeA, shapeB;
    readonly int[] targetPlaceTypes;

    public PlacedShape(BaseItem item, Node shapeA, Node shapeB, Parameters placeTypes)
    {
        (this.item, this.shapeA, this.shapeB) = (item, shapeA, shapeB);
        targetPlaceTypes = [.. Enumerable.Range(0, placeTypes.Count).Where(at => placeTypes.Text(at, or: "") != "").Select(at => placeTypes.Int(at))];
        CheckState(updatePosition: false);
    }

    /// <summary>Shows the shape that is due, and gives the item its box.</summary>
    public void CheckState(bool updatePosition)
    {
        var isB = item.parentItem?.itemData.canPlaceTypes?.Any(type => targetPlaceTypes.Contains(type)) == true;
        (shapeA.Active, shapeB.Active) = (!isB, isB);
        if (item.coll != null && (isB ? shapeB : shapeA).GetComponent<BoxCollider>() is { } box) item.ChangeColl(item.coll, box);
        // An item that is restored onto a hook has been hung there by the height of its other shape.
        if (updatePosition && item.attachType is BaseItem.AttachType.PlaceUpperPoint or BaseItem.AttachType.PlaceCenterPoint)
            item.Node.SetLocalXY(item.GetPlacePointPos(item.attachType));
    }
}
