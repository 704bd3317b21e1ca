namespace Brambletown.Game;

// Who can be picked: all grown-ups and children of all drawers, with what they wear and without what they hold. They are made
// from the world's own records, and making them changes none.
public sealed partial class CharacterCustomView
{
    /// <summary>In a large town all of them would take half a second. So many fill a wide window, and then these are made in each frame.</summary>
    const int PeopleInView = 20, PeoplePerFrame = 3;

    /// <summary>
    /// Whoever was changed or played with last comes first. The order stays for the whole visit, and so far as they aren't made
    /// yet, the others follow.
    /// </summary>
    public readonly List<CharacterItem> characters = [];

    /// <summary>The records of those who aren't made yet.</summary>
    readonly Queue<ItemArchiveData> waitingPeople = [];

    /// <summary>The records of what people have on them, by their index.</summary>
    readonly Dictionary<string, ItemArchiveData> belongings = [];

    void InitCharacterList()
    {
        List<ItemArchiveData> people = [];
        foreach (var data in model.sbData.Values.SelectMany(drawer => drawer))
        {
            if (data.itemData?.scriptType == ItemScriptTypeConst.CHARACTER) people.Add(data);
            else if (data.itemData != null) belongings.TryAdd(data.index, data);
        }
        GameUtil.SortByOperateTime(people, static data => data);
        people.Reverse();
        foreach (var data in people) waitingPeople.Enqueue(data);
    }

    /// <summary>A few of those who aren't made yet.</summary>
    void MakeMorePeople()
    {
        var made = characters.Count;
        MakePeople(made + PeoplePerFrame);
        for (var i = made; i < characters.Count; i++) ShowOnBand(i);
    }

    /// <summary>Makes more people, hidden, until there are so many or all.</summary>
    void MakePeople(int count)
    {
        while (characters.Count < count && waitingPeople.TryDequeue(out var data)) MakePerson(data);
    }

    void MakePerson(ItemArchiveData data)
    {
        if (InitItem(data) is not CharacterItem character) return;
        List<BaseItem> items = [character];
        foreach (var link in data.Links)
            if (GameUtil.IsCharacterBodyAttachType(link.attachType) && belongings.Remove(link.index, out var record) && InitItem(record) is { } worn)
                items.Add(worn);
        foreach (var item in items) Scene.Try(item, static (item, view) => view.AttachChildNodes(item), this);
        foreach (var item in items) Scene.Try(item, static (item, _) => item.ResetState(), 0);
        character.SetVisible(false);
        characters.Add(character);
    }

    /// <summary>None if its model is missing. One record that fails doesn't keep the others from being shown.</summary>
    BaseItem? InitItem(ItemArchiveData data)
    {
        try
        {
            return scene.InitItem(data, isUIObj: true);
        }
        catch (Exception failure)
        {
            Log.Failure(data.itemData!.id, failure);
            return null;
        }
    }

    void AttachChildNodes(BaseItem item)
    {
        var data = item.archiveData;
        scene.AttachChildNodeCCView(item, data.frontNodes, DepthType.Front);
        scene.AttachChildNodeCCView(item, data.aheadNodes, DepthType.Ahead);
        scene.AttachChildNodeCCView(item, data.behindNodes, DepthType.Behind);
        scene.AttachChildNodeCCView(item, data.backNodes, DepthType.Back);
    }
}
