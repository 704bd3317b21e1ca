using System.Text.Json.Nodes;
using Brambletown.Game;

/// <summary>A thing of the world, as a playtest sees it.</summary>
/// <param name="Index">Tells things of one kind apart.</param>
/// <param name="Parent">The index of the thing that it hangs on, if it does.</param>
record Thing(string Id, string Index, string Place, string? Parent, JsonNode? State, Node Node)
{
    /// <summary>All that is there at the moment.</summary>
    public static IEnumerable<Thing> InPlace()
    {
        var scene = Scene.Instance;
        return scene.GetAllItem().Select(item =>
        {
            var state = new JsonObject();
            item.PackData(state);
            return new Thing(item.itemData.id, item.archiveData.index, $"{scene.GetMapId()}", item.parentItem?.archiveData.index, state, item.Node);
        });
    }
}
