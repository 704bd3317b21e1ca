namespace Brambletown.Game;

/// <summary>A watering can. It shows "DragEfc" while it is carried, and a plant that is in its "CheckArea" for two seconds grows.</summary>
[ScriptType(ItemScriptTypeConst.WATERPOT), Needs("Model/CheckArea", "Model/DragEfc")]
public class WaterPotItem : BaseItem
{
    const float TIME_SUM = 2;

    BoxCollider checkColl = null!;
    Node pouring = null!;
    IGrowingPlant? targetItem;
    Metronome stayTimer;

    /// <summary>That one has grown since the can came there.</summary>
    bool hasWorked;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        checkColl = Child<BoxCollider>("CheckArea");
        pouring = Child("DragEfc");
        checkColl.Node.Active = pouring.Active = false;
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        pouring.Active = isDrag;
    }

    public override void OnLetGo()
    {
        if (!hasWorked) targetItem?.GrowUp();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        pouring.Active = false;
        targetItem = null;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        var plant = NearestIn<IGrowingPlant>(Area.Upright(checkColl), static plant => plant.CanGrowUp());
        if (plant != targetItem)
        {
            (targetItem, hasWorked) = (plant, false);
            stayTimer.Reset();
        }
        if (plant == null || !stayTimer.Every(TIME_SUM)) return;
        hasWorked = true;
        // A seedling takes the place of its seed.
        targetItem = plant.GrowUp() as IGrowingPlant;
    }
}
