namespace Brambletown.Game;

/// <summary>The two shapes of an item: "B" on a parent that lists one of some place types, and "A" anywhere else.</summary>
sealed class PlacedShape(BaseItem item, Node shapeA, Node shapeB, Parameters placeTypes)
{
    readonly int[] targetPlaceTypes = [.. Enumerable.Range(0, placeTypes.Count).Where(at => placeTypes.Text(at, or: "") != "").Select(at => placeTypes.Int(at))];

    public bool IsDue => item.parentItem?.itemData.canPlaceTypes?.Any(type => targetPlaceTypes.Contains(type)) == true;

    public void Show(bool isB)
    {
        (shapeA.Active, shapeB.Active) = (!isB, isB);
        if (item.coll != null && (isB ? shapeB : shapeA).GetComponent<BoxCollider>() is { } box) item.ChangeColl(item.coll, box);
    }

    /// <summary>An item that is restored onto a hook has been hung there by the height of its other shape.</summary>
    public void HangAgain()
    {
        if (item.attachType is BaseItem.AttachType.PlaceUpperPoint or BaseItem.AttachType.PlaceCenterPoint)
            item.Node.SetLocalXY(item.GetPlacePointPos(item.attachType));
    }
}
