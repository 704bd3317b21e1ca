namespace Brambletown.Game;

/// <summary>
/// Food grows again, and cups come back. Whatever is drawn in a place and can be eaten or thrown away lies on a mark that remembers it: once
/// it is gone, there is another one at the next visit. What was only taken elsewhere isn't made twice.
/// </summary>
static class FoodMarks
{
    public const string Id = "foodspot";

    /// <summary>On furniture of these kinds a mark is in nobody's way. Others count what they hold, or cook it.</summary>
    static readonly HashSet<ushort> furniture =
    [
        0, ItemScriptTypeConst.CLICK_SPINE_ANIM_SEQUENCER, ItemScriptTypeConst.CLICK_SPINE_ANIM_SEQUENCER_A, ItemScriptTypeConst.CLICK_PLAY_SPINE,
        ItemScriptTypeConst.PUSH_PULL_CABINET, ItemScriptTypeConst.PUSH_PULL_UP_AND_DOWN_CABINET, ItemScriptTypeConst.CONTAINER,
        ItemScriptTypeConst.CONTAINER_B, ItemScriptTypeConst.ITEM_CREATOR, ItemScriptTypeConst.ITEM_SCANNER_B,
    ];

    /// <summary>Puts a mark below each placeholder of what can be used up.</summary>
    public static void Draw(Node placeholders, SceneModel model)
    {
        foreach (var node in placeholders.GetChildren())
        {
            if (model.GetItemData(node.Name.Split(',')[0]) is not { } row) continue;
            if ((row.canEat || row.canDestroy) && node.ChildCount == 0) DrawBelow(node);
            else if (furniture.Contains(row.scriptType) && row is { placeAmount: 0, canHold: false, canEat: false, canDestroy: false }) Draw(node, model);
        }
    }

    static void DrawBelow(Node food)
    {
        var name = food.Name.Split(',', 2);
        var mark = new Node(string.Join(',', [Id, .. name[1..]]), food.Parent) { Position = food.Position, SiblingIndex = food.SiblingIndex };
        food.Name = $"{name[0]},ahead,{(int)BaseItem.AttachType.Place}";
        food.SetParent(mark);
    }
}
