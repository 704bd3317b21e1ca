/*
 * A countdown of one second decides whether the food is coated. Touching a chocolate maker starts
 * it, and lifting the finger or losing the last maker stops it. Coat follows when LateTick sees it
 * end, or earlier when the food is let go over a maker while it still runs. SetState keeps the
 * saved state and the two pictures in step.
 */
namespace Brambletown.Game;

/// <summary>Held in a chocolate fountain for a second, it is coated for good: "Chocolate" is seen in place of the model's picture.</summary>
[ScriptType(ItemScriptTypeConst.CHOCOLATE_FOOD), Saves(AttributeName.STATE), Needs("Model/Chocolate")]
public class ChocolateFoodItem : BaseItem
{
    public enum State { Normal, ChocolateFood }

    const float DipTime = 1;

    const double EffectGap = 0.0015;

    SpriteRenderer modelSprite = null!;
    Node chocolate = null!;
    Countdown dip;

    public State state => (State)archiveData.state;

    bool IsInChocolate => itemColls.Exists(IsChocolate);

    static bool IsChocolate(ColliderData other) => other.item.IsType(ItemTypeConst.CHOCOLATE_FOOD_MAKER);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (modelSprite, chocolate) = (Child<SpriteRenderer>(""), Child("Chocolate"));
        // Needs both pictures found above, since SetState switches them at once.
        SetState((State)CheckedIndex(data.state, 2));
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        chocolate.Active = val == State.ChocolateFood;
        // Only the renderer goes off, not its node: "Chocolate" is a child of the model and would
        // vanish with it.
        modelSprite.Enabled = !chocolate.Active;
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        // A second maker touched meanwhile doesn't begin the second anew, and coated food never
        // starts it.
        if (state == State.Normal && !dip.IsRunning && IsInChocolate) dip.Start(DipTime);
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        // The contacts in itemColls decide, not collData: while a maker is among them, the
        // countdown goes on.
        if (!IsInChocolate) dip.Stop();
    }

    public override void OnLetGo()
    {
        if (dip.IsRunning && itemColls.Exists(other => IsChocolate(other) && IsOver(other.coll))) Coat();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        dip.Stop();
        base.TouchUp(touchEventData);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (dip.Ends()) Coat();
    }

    void Coat()
    {
        SetState(State.ChocolateFood);
        Sound(AudioConst.EXPLODE);
        ShowMagic(smokeHeight: 0.8f, blinkHeight: 0.6f, EffectGap);
    }
}
