namespace Brambletown.Game;

/// <summary>A razor on a cable. It buzzes while it is dragged, and shaves a head on which it stays for a moment.</summary>
[Preloads(Effects = [EffectConst.BLINK_1])]
public class RopeRazorItem : LinkRopeItem
{
    const float ShaveTime = 0.6f, Buzz = 0.01f;
    const int Bald = 0;

    PersonAim aim = null!;
    Jitter jitter;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        aim = new(this, ShaveTime, static slot => slot.IsHeadOfCharacter);
        jitter = new(Child(""));
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (aim.Person == null) aim.Enter(collData);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        aim.Exit(collData);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (aim.Step() is { } person) Shave(person);
        if (isDrag) jitter.Jump(Buzz);
    }

    static void Shave(CharacterItem person)
    {
        person.SetHair(Bald);
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, person.GetHeadPosition(), seconds: 3, up: 0.4f, nearer: ZAxisConst.ITEM_INSIDE_GAP);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        aim.Forget();
        jitter.Rest();
        base.TouchUp(touchEventData);
    }
}
