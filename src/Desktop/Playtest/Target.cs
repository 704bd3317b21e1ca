using Brambletown.Game;

/// <summary>
/// What a script names: an item ("cup", or "cup:2" for the second one), a part of it ("oven/Door", "character7/mouth"), or
/// any other node ("BtnStart").
/// </summary>
/// <param name="Item">The item that it is, or is a part of.</param>
sealed record Target(string Name, Node Node, BaseItem? Item)
{
    public bool IsWholeItem => Node == Item?.Node;

    /// <summary>Its middle, in the world.</summary>
    public Vector2 Middle => IsWholeItem ? ItemTouchPoint.MiddleOf(Item!) : Camera.Main!.ScreenToWorld(TouchPoint.Of(Node) ?? default).XY;

    public static Target Of(string name) => Find(name) ?? throw new FormatException($"there is no '{name}'");

    public static BaseItem ItemOf(string name) => Of(name).Item ?? throw new FormatException($"'{name}' is no item");

    /// <summary>Also what is hidden.</summary>
    public static Target? Find(string name)
    {
        var path = name.Split('/');
        var (id, number) = path[0].Split(':') is [var kind, var nth] && int.TryParse(nth, out var n) ? (kind, n) : (path[0], 1);
        var item = Scene.Instance.GetItemsById(id).ElementAtOrDefault(number - 1);
        var node = item?.Node ?? Node.FindAnywhere(path[0]);
        foreach (var part in path[1..])
            node = node?.GetTree().Where(below => below.Name == part).OrderBy(below => !below.IsShown).FirstOrDefault()
                ?? SlotOf(item, part) ?? CarriedBy(item, part);
        return node == null ? null : new(name, node, item);
    }

    /// <summary>The name by which a script finds this item.</summary>
    public static string NameOf(BaseItem item) =>
        item.itemData.id + (Scene.Instance.GetItemsById(item.itemData.id).IndexOf(item) is > 0 and var at ? $":{at + 1}" : "");

    /// <summary>Where a press reaches it, in pixels of the screen.</summary>
    public Vector2 ToPress()
    {
        if (IsWholeItem && ItemTouchPoint.Of(Item!) is { } point) return Camera.Main!.WorldToScreen(new(point));
        var middle = InWindow();
        if (!IsWholeItem) return middle;
        throw new FormatException(ItemTouchPoint.TouchedAt(Middle) is { } other ? $"'{Name}' is covered by '{NameOf(other)}'" : $"'{Name}' has no collider to press");
    }

    /// <summary>Its middle in pixels of the screen. No finger gets at what is hidden or outside the window.</summary>
    public Vector2 InWindow()
    {
        if (!Node.IsShown || TouchPoint.Of(Node) is not { } at) throw new FormatException($"'{Name}' is hidden");
        return new Rect(Vector2.Zero, Device.ScreenSize).Contains(at) ? at
            : throw new FormatException($"'{Name}' is outside the window: 'view {Name}' brings it in");
    }

    static Node? CarriedBy(BaseItem? item, string id) => item == null ? null : Scene.Instance.GetItemsById(id).Find(item.ContainsChild)?.Node;

    /// <summary>By the name of its type; "hand" is a free one.</summary>
    static Node? SlotOf(BaseItem? item, string name)
    {
        if (name == "hand") name = item is CharacterItem person && !person.IsLeftHandCanTake() ? "righthand" : "lefthand";
        return item != null && Enum.TryParse(name, ignoreCase: true, out ItemComponentTrigger.Type type) ? ItemTouchPoint.SlotOf(item, type)?.Node : null;
    }
}
