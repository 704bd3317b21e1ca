/*
 * Smooths a pet's fur in two ways: LateTick counts the time over the same pet while the comb is
 * dragged, and OnLetGo does it at once if the comb is dropped on the fur. TurnToClean ignores a
 * pet that isn't messy, so repeated calls show no second effect.
 */
namespace Brambletown.Game;

/// <summary>A comb. Held to a ruffled pet for a second, it makes its fur smooth again.</summary>
[ScriptType(ItemScriptTypeConst.COMB)]
public class CombItem : BaseItem
{
    const float CombTime = 1;

    AnimalBItem? target;
    float collTimer;

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        var pet = FindNearestPet();
        // Another pet, or none, starts the count again, so half a second on each of two pets combs
        // neither.
        if (pet != target) (target, collTimer) = (pet, 0);
        else if (pet != null && (collTimer += Clock.FrameTime) >= CombTime) pet.TurnToClean();
    }

    /// <summary>
    /// Nearest means drawn foremost, by the smallest Node.Depth, not the shortest distance.
    /// Destroyed pets are passed over.
    /// </summary>
    AnimalBItem? FindNearestPet()
    {
        AnimalBItem? nearest = null;
        foreach (var touched in itemColls)
            if (touched.item is AnimalBItem { isDestroy: false } pet && (nearest == null || pet.Node.Depth < nearest.Node.Depth)) nearest = pet;
        return nearest;
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        ResetTargetAnimal();
    }

    public override void OnLetGo()
    {
        if (FindNearestPet() is { coll: { } fur } pet && IsOver(fur)) pet.TurnToClean();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        ResetTargetAnimal();
    }

    public void ResetTargetAnimal() => (target, collTimer) = (null, 0);
}
