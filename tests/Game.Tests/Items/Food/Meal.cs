/*
 * Gives the food tests a room of their own and short steps for acting and looking. Usually an item
 * is held with HoldAt, moved with MoveTo and let go with LetGo, in that order. The looking methods
 * read collider, model or sound and change nothing.
 */
namespace Brambletown.Game.Tests;

/// <summary>A bare room for the tests of what is cooked and eaten.</summary>
public abstract class Meal : IDisposable
{
    private protected readonly TestPlace place = new();

    public void Dispose()
    {
        place.Dispose();
        GC.SuppressFinalize(this);
    }

    protected BaseItem? Find(string id) => place.Scene.GetItemById(id);

    /// <summary>Saves and loads the room, and gives what the item has become.</summary>
    protected T Reload<T>(T item) where T : BaseItem
    {
        // Read before the room is entered again, which replaces the items. Variables that held the
        // old ones must be looked up anew.
        var id = item.itemData.id;
        place.Enter(TestPlace.BareRoom);
        return (T)Find(id)!;
    }

    protected void HoldAt(BaseItem item, Vector2 point) => place.Hold(item, point.X, point.Y);

    protected void DropOn(BaseItem item, BaseItem other) => place.Drop(item, MiddleOf(other).X, MiddleOf(other).Y);

    protected void MoveTo(Vector2 point, float seconds = 0.4f)
    {
        place.Move(point);
        place.Run(seconds);
    }

    protected void LetGo()
    {
        place.Release();
        // Leaves time for the item to fall and for what the letting go has set off.
        place.Run(seconds: 1.5f);
    }

    protected static Vector2 MiddleOf(BaseItem item) => item.coll!.Node.PointToWorld(item.coll.Offset);

    protected static Node SlotOf(BaseItem person, ItemComponentTrigger.Type type) =>
        person.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == type).Node;

    protected static Vector2 MouthOf(BaseItem person) => SlotOf(person, ItemComponentTrigger.Type.Mouth).Position.XY;

    protected static bool IsMouthOpen(CharacterItem person) => person.face!.mouthState == Face.MouthState.Open;

    protected static bool Shows(BaseItem item, string path) => item.model!.Find(path)!.Active;

    /// <summary>
    /// Names the clip set in the player without asking whether it plays; null if there is no
    /// player, source or clip.
    /// </summary>
    protected static string? Hums(BaseItem item) => item.audioPlayer?.source?.Clip?.Name;
}
