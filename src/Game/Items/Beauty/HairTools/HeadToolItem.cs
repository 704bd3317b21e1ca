namespace Brambletown.Game;

/// <summary>A tool that does something to the hair of whoever it stays with for a moment. It has to leave their head before it does so again.</summary>
public abstract class HeadToolItem : BaseItem
{
    PersonAim aim = null!;

    /// <summary>How long it has to stay, in seconds.</summary>
    protected abstract float StayTime { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        aim = new(this, StayTime, Suits);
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
        if (aim.Step() is { } person) Serve(person);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        aim.Forget();
        base.TouchUp(touchEventData);
    }

    protected virtual bool Suits(ItemComponentTrigger slot) => slot.IsHeadOfCharacter;

    protected abstract void Serve(CharacterItem person);
}
