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
    ItemComponentTrigger? slot;
    Countdown stay;

    public CharacterItem? Person => slot?.owner is CharacterItem { isDestroy: false } person ? person : null;

    /// <summary>The tool has touched a slot, which takes the place of the one before it if it is wanted.</summary>
    public void Enter(ColliderData contact)
    {
        if (contact.trigger is { owner: CharacterItem } touched && wanted(touched)) Aim(touched);
    }

    /// <summary>The tool has left a slot.</summary>
    public void Exit(ColliderData contact)
    {
        if (contact.trigger == slot) Forget();
    }

    /// <summary>Call it in every frame. Gives somebody once, when their time is up; the tool must leave them before it finds them again.</summary>
    public CharacterItem? Step()
    {
        if (Person is not { } person || !stay.Ends()) return null;
        Forget();
        return person;
    }

    /// <summary>Looks for the nearest one in the area first. Whoever stays there is served again and again.</summary>
    public CharacterItem? StepIn(Area area)
    {
        var found = tool.NearestSlotIn(area, wanted);
        if (found != slot) Aim(found);
        return Step();
    }

    /// <summary>Whoever is found next has to wait from the start. Call it when the finger lifts.</summary>
    public void Forget() => Aim(null);

    void Aim(ItemComponentTrigger? at)
    {
        slot = at;
        stay.Start(seconds);
    }
}
