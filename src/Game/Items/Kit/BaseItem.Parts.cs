namespace Brambletown.Game;

// Parts that are only a picture while they are mounted, and an item while they are loose: tyres, the plates of a barbell.
public partial class BaseItem
{
    /// <summary>Makes the loose item for a part that comes off, with a bang, and drops it before this one. False if it can't be made.</summary>
    /// <param name="id">The loose item.</param>
    /// <param name="mount">Where the part was.</param>
    /// <param name="puffHeight">How far above this item's foot the puff is.</param>
    protected bool PopOff(string id, Node mount, float puffHeight = 0.1f)
    {
        const float nearer = 0.39f;
        if (Scene.Instance.CreateItem(id, mount.Position.X, mount.Position.Y) is not { } loose) return false;
        var foot = GetPosition() with { X = mount.Position.X };
        loose.DropDown(new(foot.X, foot.Y - nearer), isChosen: false);
        Bang(foot, puffHeight);
        return true;
    }

    /// <summary>Removes a part that has been mounted. What lay on it falls once it is gone, or it would land on it again.</summary>
    protected void BeUsedUp()
    {
        BaseItem[] load = [.. childItems];
        ReleaseAllAttachItems();
        RemoveSelf();
        foreach (var item in load) item.DropDown(item.GetPosition().XY);
    }
}
