using System.Text.Json.Nodes;

/// <summary>A thing of the world, as a playtest sees it.</summary>
/// <param name="Index">Tells things of one kind apart.</param>
/// <param name="Parent">The index of the thing that it hangs on, if it does.</param>
record Thing(string Id, int Index, string Place, int? Parent, JsonNode? State, Node Node);
