namespace Brambletown.Game;

// Where an item is saved, and what it remembers of its place.
public partial class BaseItem
{
    /// <summary>Thrown away, itself or with what it hangs on: it isn't saved any more.</summary>
    public bool IsLeaving => isDestroy || parentItem is { IsLeaving: true };

    /// <summary>
    /// The drawer of the person who has it, with whom it is saved and travels; -1 if it belongs to the place. Somebody who
    /// has no drawer is a mistake in their row, and gives 0.
    /// </summary>
    public int GetStorageBoxID()
    {
        for (var at = this; at != null && at.CheckCanPutOtherScene(); at = at.parentItem)
            if (at.IsScriptType(ItemScriptTypeConst.CHARACTER)) return at.itemData.sbId;
        return -1;
    }

    /// <summary>
    /// False for what somebody has in their hand but can't take along: it is saved as if they had let go of it, with a note
    /// of who had it.
    /// </summary>
    public bool CheckCanPutOtherScene() => !itemData.dontPutOtherScene || parentItem is not IPerson;

    /// <summary>When somebody goes into the drawer: what has to stay falls out of their hands.</summary>
    public void CheckDontPutOtherSceneItem()
    {
        foreach (var child in childItems.LastFirst)
        {
            if (child.CheckCanPutOtherScene())
            {
                child.CheckDontPutOtherSceneItem();
                continue;
            }
            ReleaseAttachItem(child);
            // A tool is back on its dock by now.
            if (child.parentItem == null) child.DropDown(child.GetPosition().XY);
        }
    }

    /// <summary>Where an item is shown in a screen says nothing about where it is in the world.</summary>
    public void SetArchiveDataPosition(float x, float y)
    {
        if (!isUIObj) (archiveData.x, archiveData.y) = (x, y);
    }

    /// <summary>Notes where it is now.</summary>
    public void ResetArchiveDataPosition()
    {
        var position = HasPlaceOnParent ? GetLocalPosition() : GetPosition();
        SetArchiveDataPosition(position.X, position.Y);
    }

    public void ResetAllArchiveDataPosition()
    {
        ResetArchiveDataPosition();
        foreach (var child in childItems) child.ResetAllArchiveDataPosition();
    }
}
