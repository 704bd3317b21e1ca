namespace Brambletown.Game;

/// <summary>
/// Whom a tool is held to. When it has been at the same part of somebody for long enough, they are served, and the time counts
/// anew. The part is one that the tool touches (<see cref="Enter"/>), or one that lies in its box (<see cref="StepIn"/>).
/// </summary>
/// <param name="tool">The item that is held.</param>
/// <param name="seconds">How long it takes.</param>
/// <param name="wanted">Which slot of whom.</param>
public sealed class PersonAim(BaseItem tool, float seconds, Predicate<ItemComponentTrigger> wanted)
{
    /// <summary>What the tool touches and hasn't served since it came there.</summary>
    readonly List<ItemComponentTrigger> touched = [];

    ItemComponentTrigger? slot;
    Countdown stay;

    /// <summary>Who was served last since the finger came down.</summary>
    CharacterItem? served;

    /// <summary>Whoever is touched later has to wait until the tool has left the one before. Otherwise they take that one's place.</summary>
    public bool StaysWithFirst { get; init; }

    public CharacterItem? Person => slot?.owner is CharacterItem { isDestroy: false } person ? person : null;

    /// <summary>The tool has touched a slot.</summary>
    public void Enter(ColliderData contact)
    {
        if (contact.trigger is not { owner: CharacterItem } found || !wanted(found)) return;
        touched.Add(found);
        if (!StaysWithFirst || Person == null) Aim(found);
    }

    /// <summary>The tool has left a slot. On its way to a neighbour it has touched that one before: now it is their turn.</summary>
    public void Exit(ColliderData contact)
    {
        if (contact.trigger is not { } left) return;
        touched.Remove(left);
        if (slot == null || slot == left) Aim(touched.LastOrDefault());
    }

    /// <summary>Call it in every frame. Gives somebody once, when their time is up; the tool must leave them before it finds them again.</summary>
    public CharacterItem? Step()
    {
        if (Person is not { } person || !stay.Ends()) return null;
        touched.Remove(slot!);
        Aim(null);
        return served = person;
    }

    /// <summary>Looks for the nearest one in the area first. Whoever stays there is served again and again.</summary>
    public CharacterItem? StepIn(Area area)
    {
        var found = tool.NearestSlotIn(area, wanted);
        if (found != slot) Aim(found);
        return Step();
    }

    /// <summary>
    /// Whom it is let go at: the one nearest to the middle of its tip, who needn't wait any longer. Nobody is served twice, nor when it
    /// is put down beside them or at their feet.
    /// </summary>
    public CharacterItem? FindAt(Area tip)
    {
        var (nearest, least) = ((CharacterItem?)null, float.MaxValue);
        foreach (var at in touched.Append(slot))
        {
            if (at?.owner is not CharacterItem { isDestroy: false } person || person == served || !IsAt(at, tip)) continue;
            var aside = MathF.Abs(PartOf(at).Center.X - tip.Center.X);
            if (aside < least) (nearest, least) = (person, aside);
        }
        return nearest;
    }

    /// <summary>Whether a tip is at that part of somebody. One that only touches it is put down beside them, or into their hand.</summary>
    public static bool IsAt(ItemComponentTrigger slot, Area tip) =>
        slot.owner is CharacterItem person && PartOf(slot) is var part
        && MathF.Abs(part.Center.X - tip.Center.X) <= MathF.Max(part.Size.X, tip.Size.X) / 2
        && tip.Center.Y >= MathF.Min(part.Min.Y, person.GetHeadPosition().Y);

    static Rect PartOf(ItemComponentTrigger slot) => slot.Node.GetComponent<Collider>()!.Bounds;

    /// <summary>Whoever is found next has to wait from the start. Call it when the finger lifts.</summary>
    public void Forget()
    {
        touched.Clear();
        served = null;
        Aim(null);
    }

    void Aim(ItemComponentTrigger? at)
    {
        slot = at;
        stay.Start(seconds);
    }
}
