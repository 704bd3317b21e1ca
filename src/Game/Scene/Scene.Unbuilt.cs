namespace Brambletown.Game;

// What hangs on a thing that can't be built isn't built either: its record only makes sense together with that one, and waits
// with it for a better day. People are too dear for that, and come without what they sat on.
public sealed partial class Scene
{
    /// <summary>People whose seat is missing, until they stand in the place.</summary>
    readonly HashSet<ItemArchiveData> unseated = [];

    /// <summary>All records that are built when the place opens: its own, everybody's, and what has travelled here.</summary>
    IEnumerable<ItemArchiveData> RecordsToBuild => ListsToBuild.SelectMany(list => list);

    IEnumerable<List<ItemArchiveData>> ListsToBuild => model.sbData.Values.Prepend(model.itemArchiveData)
        .Concat(model.archiveContainerData.Where(container => container.isSceneExist).Select(container => container.archiveData));

    /// <summary>Before anything is built, as a record may come before the one that it hangs on.</summary>
    void LeaveOutUnbuildable()
    {
        unseated.Clear();
        foreach (var index in model.world.ChildrenOfUnread) LeaveOut(index);
        foreach (var data in RecordsToBuild)
            if (!HasModel(data)) LeaveOutChildren(data);
        // What travels in such a thing stays in it.
        foreach (var container in model.archiveContainerData)
        {
            container.isSceneExist &= model.itemArchiveData.Exists(data =>
                data.itemData!.type == container.itemType && HasModel(data) && !model.unbuiltArchiveData.Contains(data));
        }
    }

    bool HasModel(ItemArchiveData data) => IsModelLoaded(data.itemData!.model);

    void LeaveOutChildren(ItemArchiveData parent)
    {
        foreach (var links in (List<ChildNodeData>?[])[parent.frontNodes, parent.aheadNodes, parent.behindNodes, parent.backNodes])
        {
            // Whoever comes goes their own way, and mustn't be pulled back when the seat returns.
            foreach (var link in links?.ToArray() ?? [])
                if (!LeaveOut(link.index)) links!.Remove(link);
        }
    }

    /// <summary>False for one that is there all the same.</summary>
    bool LeaveOut(string index)
    {
        if (RecordsToBuild.FirstOrDefault(data => data.index == index) is not { } child) return true;
        // A baby has no drawer of its own: in the arms of somebody who is elsewhere, it waits with them.
        var isPerson = child.itemData!.scriptType == ItemScriptTypeConst.CHARACTER || child.itemData.scriptType == ItemScriptTypeConst.BABY && IsHere(child);
        // The failure of a thing shows only when its turn has come, and some are built before that.
        if (isPerson && HasModel(child) || GetItem(index) != null)
        {
            unseated.Add(child);
            return false;
        }
        if (model.unbuiltArchiveData.Add(child)) LeaveOutChildren(child);
        return true;
    }

    static void Fall(BaseItem item) =>
        item.DropDown(item.GetPosition().XY, needCheckPlatform: true, checkAmount: 0, platforms: null, needUpdateState: true);
}
