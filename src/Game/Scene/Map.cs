namespace Brambletown.Game;

/// <summary>The backdrop of a place, with the nodes that its things hang under.</summary>
public sealed class Map
{
    /// <summary>Just behind what is being dragged: a finger can take things along beyond the edge.</summary>
    const double BorderZ = ZAxisConst.DRAG_ITEM + ZAxisConst.DRAG_ITEM_GAP;

    static readonly Color borderColor = new(120 / 255f, 120 / 255f, 120 / 255f);

    public readonly int mapId;

    /// <summary>All of the place.</summary>
    public readonly Node map;

    /// <summary>What is near: its pictures, its things, and sounds that belong to no thing.</summary>
    public readonly Node sceneLayer, sceneLayerTex, sceneLayerItem, sceneLayerAudio;

    /// <summary>What is far away, and can only be seen through gaps of the pictures before it.</summary>
    public readonly Node distLayer, distLayerItem;

    /// <summary>Where things come to rest that fall beside all others.</summary>
    public readonly Node groundTrans;

    /// <summary>How wide the place is.</summary>
    public readonly float sceneLayerBorder;

    /// <param name="mapId">The place's number.</param>
    /// <param name="place">A copy of what was drawn.</param>
    public Map(int mapId, Node place)
    {
        this.mapId = mapId;
        map = place;
        map.Name = "Map";
        map.LocalPosition = Vector3.Zero;
        sceneLayer = Part(map, "SceneLayer");
        sceneLayerItem = ItemPart(sceneLayer);
        sceneLayerAudio = Part(sceneLayer, "Audio");
        sceneLayerBorder = Part(sceneLayer, "Border").Position.X;
        sceneLayer.SetZ(ZAxisConst.SCENE_LAYER_Z);
        sceneLayerTex = Part(sceneLayer, "Texture");
        sceneLayerTex.SetZ(ZAxisConst.SCENE_LAYER_TEXTURE_Z);
        sceneLayerTex.Find("Front").SetZ(ZAxisConst.SCENE_LAYER_Z);
        distLayer = Part(map, "DistLayer");
        distLayerItem = ItemPart(distLayer);
        groundTrans = Part(map, "Ground");
    }

    /// <summary>Each place is drawn in a bundle of its own.</summary>
    public static ResourceLoader NewLoader(int mapId) => new(BundleOf(mapId), $"Map{mapId}.prefab");

    /// <summary>Whether there is anything to see yet in that place.</summary>
    public static bool IsDrawn(int mapId) => Bundle.Exists(BundleOf(mapId));

    /// <summary>Hides what lies beyond the edges, where the drawing has a picture for that.</summary>
    public void InitBorderBlock()
    {
        if (sceneLayerTex.Find("BorderBlock") is not { } block) return;
        block.Active = false;
        if (block.GetComponent<SpriteRenderer>() is { } sprite) sprite.Color = borderColor;
        var width = sceneLayerBorder;
        Copy("LeftBorder", 10, 26, -5, 5.12f);
        Copy("RightBorder", 10, 26, width + 5, 5.12f);
        Copy("UpBorder", width + 10, 6, width / 2, 13.24f);
        Copy("DownBorder", width + 10, 6, width / 2, -3);

        void Copy(string name, float scaleX, float scaleY, float x, float y)
        {
            var copy = block.Copy(sceneLayerTex);
            copy.Name = name;
            copy.LocalScale = new(scaleX, scaleY, 1);
            copy.Position = new(x, y, BorderZ);
            copy.Active = true;
        }
    }

    public void ClearMap() => map.Destroy();

    /// <summary>What hangs on no other thing is saved and sorted by its place in the world. So its node stands at the world's origin.</summary>
    static Node ItemPart(Node layer)
    {
        var (drawn, things) = (layer.Find("Item"), new Node("Item", layer));
        things.SetXY(0, 0);
        foreach (var placeholder in drawn?.GetChildren() ?? []) placeholder.SetParent(things);
        drawn.DestroyNow();
        return things;
    }

    static string BundleOf(int mapId) => $"prefabs/map/map{mapId}";

    /// <summary>What a drawing has no use for is there all the same, and empty.</summary>
    static Node Part(Node of, string name) => of.Find(name) ?? new Node(name, of);
}
