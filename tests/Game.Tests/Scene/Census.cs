namespace Brambletown.Game.Tests;

/// <summary>Knows everybody and everything in the town, wherever they are, and tells who has got lost.</summary>
sealed class Census
{
    /// <summary>Of all that was ever there and wasn't taken away: by index, the ids.</summary>
    readonly Dictionary<string, string> known = [];

    List<BaseItem> here = [];

    /// <summary>Once for each start of the game. A juicer may go on with its fruit as soon as its place stands.</summary>
    public void Begin() => Scene.Instance.Bind(LoadEvent.LOAD_COMPLETE, _ => Look());

    /// <summary>The ids of those who are neither in the open place nor in any saved one, and whom no bin, mouth or machine took.</summary>
    public List<string> FindLost()
    {
        Look();
        var present = here.Select(item => item.archiveData.index).Concat(SavedElsewhere()).ToHashSet();
        return [.. known.Where(thing => !present.Contains(thing.Key)).Select(thing => thing.Value)];
    }

    void Look()
    {
        foreach (var item in here.Where(IsOnTheWayOut)) known.Remove(item.archiveData.index);
        here = [.. Scene.Instance.GetAllItem()];
        // What the character creator makes is only tried on.
        if (!Scene.Instance.IsGameStart()) return;
        foreach (var item in here.Where(item => !IsOnTheWayOut(item))) known[item.archiveData.index] = item.itemData.id;
    }

    static IEnumerable<string> SavedElsewhere()
    {
        var (model, isInPlace) = (SceneModel.Instance, Scene.Instance.IsGameStart());
        var lists = model.mapsData.Where(place => !isInPlace || place.Key != Scene.Instance.GetMapId()).Select(place => place.Value)
            .Concat(model.archiveContainerData.Where(container => !isInPlace || !container.isSceneExist).Select(container => container.archiveData));
        // In a place, everybody of the drawers is among its items.
        return (isInPlace ? lists : lists.Concat(model.sbData.Values)).SelectMany(list => list).Select(data => data.index);
    }

    /// <summary>It was eaten, thrown away or used up, alone or with what it hangs on. A decoration without a place goes back into its box.</summary>
    static bool IsOnTheWayOut(BaseItem? item) => item != null && (item.isDestroy || !item.isDIYPlaceSuccess || IsOnTheWayOut(item.parentItem));
}
