namespace Brambletown.Game;

/// <summary>
/// What makes another thing of the kind that lies on it. The new one comes fresh from its row: whatever has been done to the
/// original isn't copied. Its scriptParams say how many copies there may be at a time.
/// </summary>
public abstract class CopierItem : BaseItem
{
    int createAmount;

    /// <summary>How many more copies there may be. Not above 0 at the limit.</summary>
    protected int Left => createAmount - archiveData.createIndexs.Count;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        createAmount = Params.Int();
    }

    /// <summary>What was put on it last, of all that can be copied.</summary>
    protected BaseItem? FindOriginal()
    {
        foreach (var child in childItems.LastFirst)
            if (CanCopy(child)) return child;
        return null;
    }

    public static bool CanCopy(BaseItem? item) => item?.itemData.canCopy == true;

    /// <summary>Makes a copy that hangs in the air, and counts it.</summary>
    protected BaseItem? Copy(BaseItem original, Node at)
    {
        var copy = Scene.Instance.CreateItem(original.itemData.id, at.Position.X, at.Position.Y);
        AddCreateItem(copy);
        return copy;
    }
}
