namespace Brambletown.Game;

// Who can be picked: all grown-ups and children of all drawers, with what they wear and without what they hold. They are made
// from the world's own records, and making them changes none.
public sealed partial class CharacterCustomView
{
    /// <summary>Whoever was changed or played with last comes first. The order stays for the whole visit.</summary>
    public readonly List<CharacterItem> characters = [];

    void InitCharacterList()
    {
        List<ItemArchiveData> people = [];
        Dictionary<string, ItemArchiveData> itemDic = [];
        foreach (var data in model.sbData.Values.SelectMany(drawer => drawer))
        {
            if (data.itemData?.scriptType == ItemScriptTypeConst.CHARACTER) people.Add(data);
            else if (data.itemData != null) itemDic.TryAdd(data.index, data);
        }
        List<BaseItem> items = [];
        foreach (var data in people)
        {
            if (InitItem(data) is not CharacterItem character) continue;
            items.Add(character);
            characters.Add(character);
            InitCharacterAttachItems(data.Links, items, itemDic);
        }
        foreach (var item in items) AttachChildNodes(item);
        foreach (var item in items) item.ResetState();
        GameUtil.SortCharactersByOperateTime(characters);
        characters.Reverse();
        maxPage = (characters.Count + MAX_CHARACTER_NUM - 1) / MAX_CHARACTER_NUM;
    }

    void InitCharacterAttachItems(IEnumerable<ChildNodeData> childs, List<BaseItem> items, Dictionary<string, ItemArchiveData> itemDic)
    {
        foreach (var link in childs)
            if (GameUtil.IsCharacterBodyAttachType(link.attachType) && itemDic.Remove(link.index, out var data) && InitItem(data) is { } worn)
                items.Add(worn);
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
