namespace Brambletown.Game;

/// <summary>What is eaten from and stays behind: a box, a spoon, a cob. Its kinds differ in what follows a bite.</summary>
public abstract class FeedingItem : BaseItem
{
    protected MouthFeeding feeding = null!;

    /// <summary>There is a bite left.</summary>
    protected abstract bool HasFood { get; }

    /// <summary>False leaves the mouth to the eating animation after the last timed bite.</summary>
    protected virtual bool ClosesMouth => true;

    /// <summary>Somebody has eaten: show less.</summary>
    protected abstract void OnBite();

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        feeding = new(this, () => HasFood, OnBite, ClosesMouth);
    }

    public override void LateTick()
    {
        base.LateTick();
        feeding.Step();
    }

    public override void OnItemCompTriggerEnter(ColliderData collData) => feeding.Enter(collData);

    public override void OnItemCompTriggerExit(ColliderData collData) => feeding.Exit(collData);

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        RemoveOldEatFoodItem();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        feeding.Release(touchEventData);
        base.TouchUp(touchEventData);
    }

    public override void DestroySelf()
    {
        RemoveOldEatFoodItem();
        base.DestroySelf();
    }

    public void RemoveOldEatFoodItem() => feeding.RemoveOldEatFoodItem();
}
