/*
 * Switches between two behaviours by HasFood: slot contacts go to the MouthFeeding helper while
 * there is food, and to the base cup afterwards. The helper gets a callback that sets Empty. The
 * tick, the lifted finger and the removal reach the helper in either state, along with the base.
 */
namespace Brambletown.Game;

/// <summary>A glass full of "Food". Once that is eaten it is an ordinary cup, until the place is entered again.</summary>
[ScriptType(ItemScriptTypeConst.FOOD_CUP), Needs("Model/Food")]
public class FoodCupItem : CupItem
{
    public enum FoodState { Full, Empty, Null }

    MouthFeeding feeding = null!;
    Node foodObj = null!;

    /// <summary>The collider as it is drawn: that of the glass alone.</summary>
    Vector2 emptySize, emptyOffset;

    /// <summary>
    /// Null differs from Full, so the first SetFoodState in Init isn't dropped as a repeat.
    /// </summary>
    public FoodState foodState { get; private set; } = FoodState.Null;

    bool HasFood => foodState == FoodState.Full;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        feeding = new(this, () => HasFood, () => SetFoodState(FoodState.Empty));
        // Read before SetFoodState is called, since that writes both values back to the collider.
        if (coll != null) (emptySize, emptyOffset) = (coll.Size, coll.Offset);
        foodObj = Child("Food");
        SetFillAmount(0);
        UpdateSmokeEfc();
        SetFoodState(FoodState.Full);
    }

    public void SetFoodState(FoodState val)
    {
        if (val == foodState) return;
        foodState = val;
        waterSprite?.Node.SetObjectActive(val == FoodState.Empty);
        // Each change puts the glass's own box back before FeelLike is called.
        SetModelCollSize(emptySize);
        SetModelCollOffset(emptyOffset);
        FeelLike(ShowEither(HasFood, foodObj, null));
    }

    /// <summary>
    /// Refuses while the food is in the glass, and accepts once it is Empty.
    /// </summary>
    public override bool CanAdd() => !HasFood;

    public override void LateTick()
    {
        base.LateTick();
        feeding.Step();
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        if (HasFood) feeding.Enter(collData);
        else base.OnItemCompTriggerEnter(collData);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        if (HasFood) feeding.Exit(collData);
        else base.OnItemCompTriggerExit(collData);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        feeding.Release(touchEventData);
        base.TouchUp(touchEventData);
    }

    public override void DestroySelf()
    {
        feeding.RemoveOldEatFoodItem();
        base.DestroySelf();
    }
}
