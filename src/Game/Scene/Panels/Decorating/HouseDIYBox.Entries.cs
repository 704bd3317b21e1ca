namespace Brambletown.Game;

// An entry is the thing itself, small enough for its column, but only a picture: all that it would do is switched off.
public sealed partial class HouseDIYBox
{
    /// <summary>Before the list.</summary>
    const double EntryZ = -0.1;

    /// <summary>So far beside an entry a finger still finds it.</summary>
    const float FingerReach = 0.3f;

    /// <summary>
    /// What a finger pulls out of the list: another picture of the entry, over it and in full size. None if it can't be made.
    /// </summary>
    public Node? CopyEntry(Node entry)
    {
        if (FindRow(entry) is not { } row || CreateItem(row) is not { } item) return null;
        item.Node.AddComponent<ScreenOnly>();
        item.Node.Position = entry.Position with { Z = ZAxisConst.DRAG_HOUSE_DIY_ITEM };
        item.depthSystem.SortSelf(true);
        return item.Node;
    }

    /// <summary>The entry under a finger, or the next one right beside it: a spoon is hard to hit.</summary>
    public Node? FindEntry(Vector2 point)
    {
        var (nearest, least) = (default(Node), FingerReach);
        foreach (var item in diyItems)
        {
            if (item.coll == null) continue;
            var box = item.coll.Bounds;
            var distance = Vector2.Distance(point, Vector2.Clamp(point, box.Min, box.Max));
            if (distance < least) (nearest, least) = (item.Node, distance);
        }
        return nearest;
    }

    /// <summary>What an entry stands for, by its name.</summary>
    public static HouseDIYData? FindRow(Node entry)
    {
        if (entry.Name.Split(',') is [var tabName, var itemId]) return SceneModel.Instance.GetHouseDIYBoxData(tabName, itemId);
        Log.Error(entry.Name + "配置错误！ (an entry is named by its tab and its item)");
        return null;
    }

    /// <summary>Answers where the next one can hang.</summary>
    float HangUp(HouseDIYData row, float x, float top, Columns columns)
    {
        if (CreateItem(row) is not { } item) return top;
        diyItems.Add(item);
        var size = item.coll?.Size ?? default;
        var scale = size.X > columns.LimitWidth ? columns.LimitWidth / size.X : 1;
        var bottom = top - size.Y * scale - columns.Gap;
        var middle = (item.model?.LocalPosition.XY ?? default) + (item.coll?.Offset ?? default);
        item.Node.SetParent(content, keepWorld: false);
        item.Node.LocalPosition = new(x - scale * middle.X, bottom - scale * (middle.Y - size.Y / 2), EntryZ);
        item.SetLocalScale(scale, scale);
        if (item.model != null) item.model.Layer = LayerConst.HOUSE_DIY_BTN;
        foreach (var renderer in item.Node.GetComponentsInTree<Renderer>()) renderer.IsMasked = true;
        item.depthSystem.SortSelf(true);
        return bottom;
    }

    /// <summary>The picture of a thing with all that comes with it.</summary>
    BaseItem? CreateItem(HouseDIYData row)
    {
        var item = Scene.Instance.CreateItem(row.itemId, 0, 0, isDIYObj: true);
        if (item == null)
        {
            Log.Error($"物件 {row.itemId} 不存在！ (there is no such thing for the list)");
            return null;
        }
        item.Node.Name = $"{row.tabName},{row.itemId}";
        foreach (var childRow in row.childs)
            if (CreateItem(childRow) is { } child) Attach(child, childRow, item);
        TakeSize(item);
        foreach (var node in item.Node.GetTree()) Tween.StopAll(node);
        foreach (var component in item.Node.GetComponentsInTree<Component>()) Still(component, item.model);
        return item;
    }

    /// <summary>Puts what comes with a thing on it.</summary>
    public static void Attach(BaseItem child, HouseDIYData row, BaseItem parent)
    {
        if (row.attachType == BaseItem.AttachType.Place) child.SetPosition(parent.GetPosition().X + row.x, parent.GetPosition().Y + row.y);
        parent.AttachItem(child, GameUtil.TranslateDepthType(row.sortType), row.attachType, updatePosition: row.attachType != BaseItem.AttachType.Place, -1);
    }

    /// <summary>Some things take more or less room here than a finger finds in the house.</summary>
    static void TakeSize(BaseItem item)
    {
        var sizeNode = item.Node.Find("DIYSize");
        if (item.coll != null && sizeNode?.GetComponent<BoxCollider>() is { } box)
        {
            item.coll.Size = box.Size;
            item.coll.Offset = box.Offset - item.model!.LocalPosition.XY + sizeNode.LocalPosition.XY;
        }
        sizeNode.Destroy();
    }

    /// <summary>Nothing in it moves or can be met. It isn't dark in a list when it is in the house.</summary>
    static void Still(Component component, Node? model)
    {
        switch (component)
        {
            case Collider:
                if (component.Node != model) component.DestroyNow();
                break;
            case SkeletalAnimation figure:
                figure.State?.ClearTracks();
                figure.ChangeSpineShader(Shader.Unlit);
                break;
            case Renderer renderer and not ParticleEmitter:
                if (renderer.Material?.Shader.Name == ShaderConst.LIT) renderer.Material = BundleManager.Instance.GetMaterial(Shader.Unlit);
                break;
            case not GroupEffect:
                component.Enabled = false;
                break;
        }
    }
}
