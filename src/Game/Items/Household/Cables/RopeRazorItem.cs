namespace Brambletown.Game;

/// <summary>A razor on a cable. It buzzes while it is dragged, and shaves a head on which it stays for a moment.</summary>
public class RopeRazorItem : LinkRopeItem
{
    const float ShaveTime = 0.6f, Buzz = 0.01f;

    PersonAim aim = null!;
    Jitter jitter;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        aim = new(this, ShaveTime, static slot => slot.IsHeadOfCharacter) { StaysWithFirst = true };
        jitter = new(Child(""));
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        aim.Enter(collData);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        aim.Exit(collData);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (aim.Step() is { } person) RazorItem.Shave(person);
        if (isDrag) jitter.Jump(Buzz);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        aim.Forget();
        jitter.Rest();
        base.TouchUp(touchEventData);
    }
}
