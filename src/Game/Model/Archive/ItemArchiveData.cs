using System.Globalization;
using System.Text.Json;

namespace Brambletown.Game;

/// <summary>
/// The saved state of one thing. It lives on, and changes, with the thing that is made from it; what the parameters mean is
/// up to the thing's behaviour.
/// </summary>
public sealed partial class ItemArchiveData
{
    /// <summary>Its name in the world, by which other things refer to it.</summary>
    public string index = "";
    public ItemData? itemData;

    // Where it is
    public int mapId, diyMapId, layer, dirX;
    public float x, y, localX, localY;
    public bool forceStand, isDIYPlaceFailure;

    /// <summary>How many were put on its vehicle before it, or on the ground: of two that are equally high the later one stands before the other.</summary>
    public int loadOrder;

    // What hangs on it, and where it hangs itself
    public List<ChildNodeData>? frontNodes, aheadNodes, behindNodes, backNodes;
    public IEnumerable<ChildNodeData> Links => new[] { frontNodes, aheadNodes, behindNodes, backNodes }.SelectMany(list => list ?? []);
    public bool resetPlace;
    public float placeX, placeY;
    public string createParentIndex = "";
    public List<string> createIndexs = [];

    /// <summary>Who had it when it was saved apart from them.</summary>
    public string putParentItemIndex = "";
    public BaseItem.AttachType putParentItemAttachType;
    public DepthType putParentItemDepthType;

    // In water; the height of the water's ground isn't saved
    public float floatValue, floatY, floatRange, waterY, waterHeight;

    // How a person looks; some things keep a colour or a face here, too
    public int headId, hairId, bodyId, topsId, topsIconId, pantsId, shoesId, browId, eyeId, noseId, mouthId, featureId, tattooId;
    public Color hairColor, bodyColor, browColor, eyeColor, noseColor, mouthColor, featureColor;
    public bool isChangeFace;
    public int changeBrowId, changeEyeId, changeNoseId, changeMouthId, changeFeatureId;
    public Color changeBrowColor, changeEyeColor, changeNoseColor, changeMouthColor, changeFeatureColor, changeBodyColor;

    /// <summary>Where a person stands in their place while they are elsewhere.</summary>
    public float mapX, mapY;

    /// <summary>When a person was last changed; saved as their <see cref="stringParam"/>.</summary>
    public long operateTime;

    // What its behaviour keeps
    public int state, intParam1, intParam2;
    public float floatParam1, floatParam2, modelX, modelY;
    public string stringParam = "";
    public Color color;
    public List<int>? intList;
    public List<string>? strList;

    /// <summary>Things whose models are to be there before the place opens.</summary>
    public List<string>? preloadItemIdList;

    /// <summary>Writes a record whose thing isn't there at the moment.</summary>
    public void PackData(Utf8JsonWriter json) => AttributeName.FieldsOf(itemData!).Pack(this, json);

    /// <summary>One on which something else can be hung, while this one stays as it is.</summary>
    public ItemArchiveData Copy()
    {
        var copy = (ItemArchiveData)MemberwiseClone();
        (copy.frontNodes, copy.aheadNodes, copy.behindNodes, copy.backNodes) = (frontNodes?.ToList(), aheadNodes?.ToList(), behindNodes?.ToList(), backNodes?.ToList());
        return copy;
    }

    /// <summary>What hangs on it has got another name.</summary>
    public void Relink(string index, string newIndex)
    {
        foreach (var links in new[] { frontNodes, aheadNodes, behindNodes, backNodes })
            for (var i = 0; i < links?.Count; i++)
                if (links[i].index == index) links[i] = new(newIndex, links[i].attachType, links[i].attachTypeIndex);
    }

    /// <summary>The entries with commas between them.</summary>
    public static string PackIntList(IEnumerable<int> list) => string.Join(',', list.Select(value => value.ToString(CultureInfo.InvariantCulture)));

    /// <inheritdoc cref="PackIntList"/>
    public static string PackStringList(IEnumerable<string> list) => string.Join(',', list);

    /// <summary>Each child as "index,type" or "index,type,point", with "|" between them.</summary>
    public static string PackNodeData(IEnumerable<ChildNodeData> list) => string.Join('|', list.Select(node =>
        $"{node.index},{(int)node.attachType}" + (node.attachTypeIndex > 0 ? $",{node.attachTypeIndex}" : "")));
}
