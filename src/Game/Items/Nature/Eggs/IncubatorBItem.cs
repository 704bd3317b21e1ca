/*
 * Runs an Incubation for the egg in a container, as long as that is shut. CheckState passes on the
 * first child, or null if the box is open or that child is no egg. Init, SetState and
 * OnChildrenChange call it, and LateTick steps the countdown.
 */
namespace Brambletown.Game;

/// <summary>A box that warms the egg in it while it is shut. Whoever looks in has to begin again.</summary>
[Needs("Model/Back/Hour", "Model/Back/Minute", "Model/Back/Light", "Model/Platform/Point")]
public class IncubatorBItem : ContainerItem
{
    Incubation incubation = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        incubation = new(DigitsOn("Back/Hour"), DigitsOn("Back/Minute"), Child<SpriteRenderer>("Back/Light"));
        CheckState();
    }

    public override void LateTick()
    {
        base.LateTick();
        incubation.Step();
    }

    public override bool CanPlaceItem(BaseItem? item) => item is PetEggItem;

    public override bool CanPlaceOnPoint(BaseItem item) => item.GetPosition().Y >= GetPlacePoint().Position.Y && base.CanPlaceOnPoint(item);

    protected override void OnChildrenChange() => CheckState();

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        CheckState();
    }

    /// <summary>
    /// Each call with an egg restarts its whole time, even if nothing has changed.
    /// </summary>
    void CheckState() => incubation.Warm(IsShut ? childItems.FirstOrDefault() as PetEggItem : null);
}
