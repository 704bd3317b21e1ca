namespace Brambletown.Game;

/// <summary>A razor on a cable. It buzzes while it is dragged, and shaves a head on which it stays for a moment.</summary>
[Preloads(Effects = [EffectConst.BLINK_1])]
public class RopeRazorItem : LinkRopeItem
{
    const float ShaveTime = 0.6f, Buzz = 0.01f;
    const int Bald = 0;

    ItemComponentTrigger? head;
    Countdown stay;
    Jitter jitter;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        jitter = new(Child(""));
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (head != null || collData.trigger is not { IsHeadOfCharacter: true } slot) return;
        head = slot;
        stay.Start(ShaveTime);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (collData.trigger == head) head = null;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (head?.owner is CharacterItem person && stay.Ends()) Shave(person);
        if (isDrag) jitter.Jump(Buzz);
    }

    void Shave(CharacterItem person)
    {
        head = null;
        if (!person.IsAlive()) return;
        person.SetHair(Bald);
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, person.GetHeadPosition(), seconds: 3, up: 0.4f, nearer: ZAxisConst.ITEM_INSIDE_GAP);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        head = null;
        jitter.Rest();
        base.TouchUp(touchEventData);
    }
}
