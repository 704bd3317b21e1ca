namespace Brambletown.Game;

// What other things do to this one. Each kind answers in its own way, most of them not at all.
public partial class BaseItem
{
    public enum ChildDoThingType { Eat }

    /// <summary>Every frame while it is dragged or moves by itself.</summary>
    public virtual void OnMove() { }

    /// <summary>A child tells that it has eaten something.</summary>
    public virtual void OnChildDoThing(BaseItem item, ChildDoThingType type, BaseItem? parms) { }

    public virtual void PlayBlowHairAnim(float strength) { }

    public virtual void StopBlowHairAnim() { }

    public virtual void PlayElectricShockAnim() { }

    public virtual void StopElectricShockAnim() { }

    /// <summary>Put into an oven or a pan.</summary>
    public virtual void StartBurn() { }

    /// <summary>Every frame in there.</summary>
    public virtual void Burn(float time) { }

    public virtual void ResetComponentState() { }

    /// <summary>Legs look for seats only while their owner is dragged.</summary>
    public virtual void SetComponentTriggerEnabled(bool val) { }

    public virtual bool IsChild() => false;

    public virtual bool IsAdult() => false;

    public virtual bool IsAnimal() => false;

    public virtual bool NeedCheckRideState() => false;

    public virtual void CheckRideCharacter() { }
}
