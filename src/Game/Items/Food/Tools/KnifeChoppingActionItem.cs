namespace Brambletown.Game;

/// <summary>
/// A knife that chops the frontmost food on a chopping board into the first of its <c>changeIds</c>. Held over the board it rocks
/// around "RotatePoint" and chops once in each rock; carried there in somebody's hand it chops once, after a second.
/// </summary>
[ScriptType(ItemScriptTypeConst.KNIFE_CHOPPING_ACTION), Needs("Model/RotatePoint")]
public class KnifeChoppingActionItem : CarriedToolItem
{
    const float MAX_ROTATION_ANGLE = 30, ROTATE_SPEED = 3.14f;

    /// <summary>It chops beyond the first angle, and not again before it has been back below the second.</summary>
    const float ChopAngle = 29, ReadyAngle = 25;

    const float CarriedChopTime = 1;

    Node rotatePoint = null!;
    BaseItem? choppingBoardItem;
    float animTimer;
    bool hasChopped;

    /// <summary>The same since it came to the board.</summary>
    bool hasWorked;

    Countdown carriedChop;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotatePoint = Child("RotatePoint");
    }

    public void SetChoppingBoardItem(BaseItem? item) => choppingBoardItem = item;

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        if (!collData.item.IsType(ItemTypeConst.CHOPPING_BOARD)) return;
        (choppingBoardItem, hasWorked) = (collData.item, false);
        if (!isDrag) carriedChop.Start(CarriedChopTime);
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        if (collData.item != choppingBoardItem) return;
        choppingBoardItem = null;
        carriedChop.Stop();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        choppingBoardItem = null;
    }

    public override void OnLetGo()
    {
        if (!hasWorked && choppingBoardItem?.coll is { } board && IsOver(board)) GetItemFromChoppingBoard();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        choppingBoardItem = null;
        rotatePoint.SetLocalRotationZ(0);
        base.TouchUp(touchEventData);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag && choppingBoardItem != null) Rock();
        else if (!isDrag && carriedChop.Ends()) GetItemFromChoppingBoard();
    }

    void Rock()
    {
        animTimer += Clock.FrameTime;
        var angle = MAX_ROTATION_ANGLE * MathF.Sin(animTimer * ROTATE_SPEED);
        rotatePoint.SetLocalRotationZ(angle);
        if (angle < ReadyAngle) hasChopped = false;
        if (angle <= ChopAngle || hasChopped) return;
        hasChopped = hasWorked = true;
        GetItemFromChoppingBoard();
    }

    /// <summary>Chops once.</summary>
    public void GetItemFromChoppingBoard() => choppingBoardItem?.childItems.OfType<FoodItem>()
        .Where(static food => food.itemData.changeIds != null).MinBy(static food => food.GetPosition().Z)?.Change();
}
