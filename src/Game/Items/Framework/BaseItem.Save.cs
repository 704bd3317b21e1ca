using System.Text.Json.Nodes;

namespace Brambletown.Game;

// The item writes its record.
public partial class BaseItem
{
    /// <summary>Whether what hangs on it is written, too.</summary>
    public bool saveChildNodesData = true;

    /// <summary>Writes the record. A kind calls the base first and adds what is its own.</summary>
    public virtual void PackData(JsonObject json)
    {
    }

    public void PackArchiveData(JsonObject json, string key, string value) => JsonUtil.SetJsonData(json, key, value);

    public void PackArchiveData(JsonObject json, string key, int value) => JsonUtil.SetJsonData(json, key, value);

    public void PackArchiveData(JsonObject json, string key, float value) => JsonUtil.SetJsonData(json, key, value);

    public virtual string PackUIntList(List<uint> list) => string.Join(',', list);

    public virtual string PackIntList(List<int> list) => string.Join(',', list);

    public virtual string PackIntList(int[] list) => string.Join(',', list);

    public virtual string PackStringList(List<string> list) => string.Join(',', list);

    /// <summary>The record of a thing that is made in play.</summary>
    public static ItemArchiveData CreateBasicData(ItemData row, int layer, float x, float y) =>
        new() { itemData = row, layer = layer, x = x, y = y };

    public void SetArchiveDataPosition(float x, float y) => (archiveData.x, archiveData.y) = (x, y);

    /// <summary>Notes where it is now.</summary>
    public void ResetArchiveDataPosition()
    {
    }

    public void ResetAllArchiveDataPosition()
    {
    }

    /// <summary>The drawer of the person who has it, or -1.</summary>
    public int GetStorageBoxID() => -1;

    public void CheckCanPutOtherScene()
    {
    }

    public void CheckDontPutOtherSceneItem()
    {
    }
}
