/*
 * Runs an Incubation for an egg set on the stand's point. AttachItem starts the countdown once the
 * base has accepted the egg, and LateTick steps it. ReleaseAttachItem stops it and puts the light
 * out.
 */
namespace Brambletown.Game;

/// <summary>A stand that warms the egg on its point. "Hour" shows the minutes that are left, and "Minute" the seconds.</summary>
[Needs("Model/Hour", "Model/Minute", "Model/Back/Light", "Model/Platform/Point")]
public class IncubatorItem : BaseItem
{
    Incubation incubation = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        incubation = new(DigitsOn("Hour"), DigitsOn("Minute"), Child<SpriteRenderer>("Back/Light"));
        incubation.Warm(null);
    }

    public override void LateTick()
    {
        base.LateTick();
        incubation.Step();
    }

    public override bool CanPlaceItem(BaseItem? item) => item is PetEggItem;

    /// <summary>
    /// An egg that is held lower than the place point is refused before the base is asked.
    /// </summary>
    public override bool CanPlaceOnPoint(BaseItem item) => item.GetPosition().Y >= GetPlacePoint().Position.Y && base.CanPlaceOnPoint(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        // The base gets -1 instead of the caller's index, and its refusal leaves the countdown
        // untouched.
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is PetEggItem egg) incubation.Warm(egg);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        incubation.Warm(null);
    }
}
