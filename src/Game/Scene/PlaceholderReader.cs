using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// Makes records for what a place or a container holds at first. In a drawing each thing has an empty node there whose
/// name says which it is, and below another thing also how it hangs there: "apple", "apple,front,1", "Ccharacter001,ahead,5".
/// The C marks a person, who has a record already.
/// </summary>
/// <param name="layer">0 for what is near, 1 for the distance.</param>
/// <param name="container">What the placeholders belong into, if that isn't the place itself.</param>
sealed class PlaceholderReader(SceneModel model, int mapId, int layer, ArchiveContainerData? container = null)
{
    readonly List<ItemArchiveData> records = container?.archiveData ?? model.itemArchiveData;
    int contents;

    /// <summary>Reads all below a node, and empties it.</summary>
    public void Read(Node placeholders)
    {
        foreach (var node in placeholders.GetChildren())
        {
            if (model.GetItemData(node.Name) is not { } row) Log.Error($"ID为{node.Name}的物件不存在 (the place names an item that has no row)");
            else if (Add(row, node) is { } data) ReadChilds(node, data);
            node.DestroyNow();
        }
    }

    void ReadChilds(Node placeholder, ItemArchiveData parent)
    {
        foreach (var node in placeholder.Children)
        {
            var isCharacter = node.Name.StartsWith('C');
            if (ReadLink(node.Name[(isCharacter ? 1 : 0)..]) is not var (id, sortType, attachType) || model.GetItemData(id) is not { } row)
            {
                Log.Error($"ID为{node.Name}的物件不存在 (expected id,depth,attachType with an id that has a row)");
                continue;
            }
            if (isCharacter) ComeIn(id, node);
            var data = isCharacter ? null : Add(row, node);
            if (!isCharacter && data == null) continue;
            RecoverParentNodes(data?.index ?? CharacterIndex(id), id, sortType, parent, attachType);
            if (data != null) ReadChilds(node, data);
        }
    }

    /// <summary>What the name of a thing that hangs on another says, but for the C.</summary>
    public static (string Id, string SortType, BaseItem.AttachType Type)? ReadLink(string name) =>
        name.Split(',') is [var id, var sortType, var type] && int.TryParse(type, CultureInfo.InvariantCulture, out var attachType)
            ? (id, sortType, (BaseItem.AttachType)attachType) : null;

    /// <summary>
    /// The record of one thing; what hangs on it is left to the caller. None if its row has a mistake. An empty vehicle is filled again and again: what
    /// is drawn in it has one name for ever, and isn't made while that is anywhere.
    /// </summary>
    public ItemArchiveData? Add(ItemData row, Node node)
    {
        var name = container == null ? model.GenerateItemIndex() : $"{container.key}{++contents}";
        if (container != null && model.world.Indexes.Contains(name)) return null;
        if (NewRecord(row, container == null ? layer : 0, node.Position.X, node.Position.Y) is not { } data) return null;
        data.index = name;
        data.mapId = container?.mapId ?? mapId;
        // Drawn mirrored, it faces the other way.
        if (node.Scale.X < 0) data.dirX = -1;
        if (container != null) (data.localX, data.localY) = (node.LocalPosition.X, node.LocalPosition.Y);
        records.Add(data);
        return data;
    }

    /// <summary>Somebody who is nowhere yet comes into the container.</summary>
    void ComeIn(string id, Node node)
    {
        if (container == null || model.GetItemArchiveData(id) is not { mapId: 0 } data) return;
        (data.localX, data.localY) = (node.LocalPosition.X, node.LocalPosition.Y);
        data.layer = 0;
        data.mapId = container.mapId;
    }

    /// <summary>None if the row has a mistake: one thing less, and the others are there.</summary>
    public static ItemArchiveData? NewRecord(ItemData row, int layer, float x, float y)
    {
        try
        {
            return BaseItem.CreateBasicData(row, layer, x, y);
        }
        catch (FormatException failure)
        {
            Log.Failure(row.id, failure);
            return null;
        }
    }

    /// <summary>Each person exists once in the world, and so goes by their kind.</summary>
    public static string CharacterIndex(string id)
    {
        var rest = id.Replace("character", "");
        return rest.Length > 3 ? "c" + rest : rest;
    }

    /// <summary>Writes down that one thing hangs on another.</summary>
    public static void RecoverParentNodes(string index, string id, string sortType, ItemArchiveData parent, BaseItem.AttachType attachType)
    {
        switch (sortType)
        {
            case "front": (parent.frontNodes ??= []).Add(new(index, attachType)); break;
            case "ahead": (parent.aheadNodes ??= []).Add(new(index, attachType)); break;
            case "behind": (parent.behindNodes ??= []).Add(new(index, attachType)); break;
            case "back": (parent.backNodes ??= []).Add(new(index, attachType)); break;
            default: Log.Error($"{id} 配置错误 (expected front, ahead, behind or back)"); break;
        }
    }
}
