namespace Brambletown.Game;

// What other things do to this one. Each kind answers in its own way, most of them not at all.
public partial class BaseItem
{
    public enum ChildDoThingType { Eat }

    /// <summary>Every frame while it is dragged or moves by itself.</summary>
    public virtual void OnMove() { }

    /// <summary>A child tells that it has eaten something.</summary>
    public virtual void OnChildDoThing(BaseItem item, ChildDoThingType type, BaseItem? parms) { }

    /// <summary>For a hair dryer to call on whom it is aimed at. People's hair flutters until <see cref="StopBlowHairAnim"/>.</summary>
    public virtual void PlayBlowHairAnim(float strength) { }

    /// <summary>For the hair dryer to call when it stops or leaves.</summary>
    public virtual void StopBlowHairAnim() { }

    /// <summary>For what gives shocks to call on whom it touches. People show it until <see cref="StopElectricShockAnim"/>.</summary>
    public virtual void PlayElectricShockAnim() { }

    /// <summary>Ends the look of a shock.</summary>
    public virtual void StopElectricShockAnim() { }

    /// <summary>Put into an oven or a pan. The base hands the heat on to what lies on the item.</summary>
    public virtual void StartBurn()
    {
        foreach (var child in childItems)
            if (child.CanBurn()) child.StartBurn();
    }

    /// <summary>Every frame in there.</summary>
    public virtual void Burn(float time) => BurnChildren(time);

    /// <summary>Called on people when their parent has released them: their limbs go back to standing.</summary>
    public virtual void ResetComponentState() { }

    /// <summary>Legs look for seats only while their owner is dragged.</summary>
    public virtual void SetComponentTriggerEnabled(bool val) { }

    /// <summary>True for a person who is a child. Asked for where things are held and worn, and for where they lie in a bed.</summary>
    public virtual bool IsChild() => false;

    /// <summary>True for a grown-up. Asked by <see cref="CanSit"/>, and by what only fits grown-ups.</summary>
    public virtual bool IsAdult() => false;

    /// <summary>For an animal's class to say true. The framework itself goes by script type, in <c>GameUtil.IsAnimal</c>.</summary>
    public virtual bool IsAnimal() => false;

    /// <summary>
    /// Asked of a person's parent whenever the person's depth is sorted. True makes them call <see cref="CheckRideCharacter"/>.
    /// </summary>
    public virtual bool NeedCheckRideState() => false;

    /// <summary>Called on such a ride right before the rider's limbs are sorted: the moment to tell the rider how they sit in it.</summary>
    public virtual void CheckRideCharacter() { }
}
