using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game.Tests;

/// <summary>What the tests of the tools on cables share: a place where each hangs on its dock, and patients.</summary>
public abstract class HospitalTests : FurnitureTests
{
    protected const string Baby = "pip", Pet = "petshopcat";

    protected HospitalTests() => place.Enter(Corner);

    /// <summary>The place <c>map98.svg</c> of the tests.</summary>
    const int Corner = 98;

    protected T Get<T>(string id) where T : BaseItem => (T)place.Scene.GetItemById(id)!;

    protected ECGItem Monitor => Get<ECGItem>("hospitalmonitor");

    /// <summary>Saves and loads the place: all items are new objects.</summary>
    protected void Reload() => place.Enter(Corner);

    protected static string? Loop(BaseItem item) => item.audioPlayer?.source is { IsPlaying: true, Clip: { } clip } ? clip.Name : null;

    protected static Node SlotOf(BaseItem person, Slot type) =>
        person.Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == type && slot.owner == person).Node;

    /// <summary>A whole drag of a tool to a part of somebody.</summary>
    protected void Give(BaseItem tool, BaseItem person, Slot type) => place.Give(tool, SlotOf(person, type));

    /// <summary>A finger that has something takes it there.</summary>
    protected void MoveTo(Vector2 point)
    {
        place.Move(point);
        place.Run(seconds: 0.7f);
    }

    protected void MoveTo(BaseItem patient, Slot part = Slot.Body) =>
        MoveTo((patient.IsAnimal() ? patient.coll! : SlotOf(patient, part).GetComponent<BoxCollider>()!).Bounds.Center);
}
