namespace Brambletown.Game;

// A decoration may not cross the borders of a house, such as its ends, its ceiling and the foot of its stairs.
public partial class BaseItem
{
    /// <summary>Its upright shape and a strip along its foot: neither may cross a border of the house.</summary>
    public BoxCollider? diyUDColl, diyLRColl;

    const float LR_PLACE_AREA_HEIGHT = 0.01f;

    /// <summary>The borders that it has crossed in this drag, and crosses still.</summary>
    readonly List<Node> udCollTrans = [], lrCollTrans = [];

    /// <summary>What its last search has found; nobody reads it later.</summary>
    readonly List<Collider> diyAreas = [];

    void InitBorderTriggers()
    {
        var upDown = Node.Find("DIYUD") ?? CopyModelBox("DIYUD");
        if (upDown == null)
        {
            Log.Error($"{itemData.id}未配置DIYUD! (a decoration's model needs a box)");
            return;
        }
        var leftRight = Node.Find("DIYLR") ?? CopyBeside(upDown, "DIYLR");
        diyUDColl = upDown.GetComponent<BoxCollider>();
        diyLRColl = leftRight?.GetComponent<BoxCollider>();
        if (diyLRColl != null)
        {
            var size = diyLRColl.Size;
            diyLRColl.Offset -= new Vector2(0, (size.Y - LR_PLACE_AREA_HEIGHT) / 2);
            diyLRColl.Size = size with { Y = LR_PLACE_AREA_HEIGHT };
        }
        InitPlaceAreaTrigger(upDown, ItemPlaceAreaTrigger.Type.UD, OnDIYUDEnterTrigger, OnDIYUDExitTrigger);
        InitPlaceAreaTrigger(leftRight, ItemPlaceAreaTrigger.Type.LR, OnDIYLREnterTrigger, OnDIYLRExitTrigger);
    }

    /// <summary>Most drawings take up as much room as a finger finds.</summary>
    Node? CopyModelBox(string name)
    {
        if (coll == null) return null;
        var node = new Node(name, Node) { LocalPosition = model!.LocalPosition };
        node.AddComponent<BoxCollider>(box => (box.Offset, box.Size) = (coll.Offset, coll.Size));
        return node;
    }

    void InitPlaceAreaTrigger(Node? node, ItemPlaceAreaTrigger.Type type, ItemPlaceAreaTrigger.EnterCollision onEnter, ItemPlaceAreaTrigger.ExitCollision onExit)
    {
        if (node == null || isUIObj) return;
        node.Layer = LayerConst.ITEM_PLACE_AREA;
        node.AddComponent<ItemPlaceAreaTrigger>().Init(this, type, onEnter, onExit);
    }

    public void OnDIYUDEnterTrigger(Node trans, bool isItem) => CrossBorder(udCollTrans, trans, isItem);

    public void OnDIYLREnterTrigger(Node trans, bool isItem) => CrossBorder(lrCollTrans, trans, isItem);

    public void OnDIYUDExitTrigger(Node trans) => LeaveBorder(udCollTrans, trans);

    public void OnDIYLRExitTrigger(Node trans) => LeaveBorder(lrCollTrans, trans);

    void CrossBorder(List<Node> borders, Node border, bool isItem)
    {
        if (!isDrag || isDestroy || isItem || IsOwnPart(border) || borders.Contains(border)) return;
        borders.Add(border);
        CheckDIYPlaceArea();
    }

    void LeaveBorder(List<Node> borders, Node border)
    {
        if (!isDestroy && borders.Remove(border)) CheckDIYPlaceArea();
    }

    /// <summary>Forgets which borders it crosses.</summary>
    public void ClearDIYUDLRData()
    {
        udCollTrans.Clear();
        lrCollTrans.Clear();
    }

    /// <summary>Whether it would cross a border if it stood there.</summary>
    public bool IsHitDIYBorder(Vector2 point) =>
        Crosses(diyLRColl, point, ItemPlaceAreaTrigger.LR_BORDER) || Crosses(diyUDColl, point, ItemPlaceAreaTrigger.UD_BORDER);

    bool Crosses(BoxCollider? box, Vector2 point, string border)
    {
        if (box == null) return false;
        var bounds = box.Bounds;
        Hits.InBox(bounds.Center + point - GetPosition().XY, bounds.Size, 0, LayerConst.HOUSE_DIY_PLACE_AREA, diyAreas);
        foreach (var area in diyAreas)
            if (area.Node.Name == border && !IsOwnPart(area.Node)) return true;
        return false;
    }

    /// <summary>What belongs to it or to something that it carries moves along, and neither takes nor stops it.</summary>
    bool IsOwnPart(Node part) => part.IsBelow(Node);
}
