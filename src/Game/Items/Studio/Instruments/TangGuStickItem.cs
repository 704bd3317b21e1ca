namespace Brambletown.Game;

/// <summary>
/// A drumstick. Over a drum it strikes by itself, again and again. Somebody who holds it and is dragged against a drum strikes
/// once.
/// </summary>
[ScriptType(ItemScriptTypeConst.TANG_GU_STICK), Needs("Model/RotatePoint")]
public class TangGuStickItem : CarriedToolItem
{
    const float MAX_ROTATION_ANGLE = 30, ROTATE_SPEED = 4, MiddleAngle = 20;

    /// <summary>The stick is down at the top of its swing, and up again a little below.</summary>
    const float StrikeAngle = 49, LiftAngle = 45;

    readonly List<TangGuItem> tangGuItems = [];
    Node rotatePoint = null!;
    float animTimer;
    bool isDown;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotatePoint = Child("RotatePoint");
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (collData.item is not TangGuItem drum) return;
        if (isDrag) tangGuItems.Add(drum);
        else drum.TouchTangGu();
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        if (collData.item is TangGuItem drum && tangGuItems.Remove(drum)) drum.ShowStruck(false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag || tangGuItems.Count == 0) return;
        animTimer += Clock.FrameTime;
        var angle = MathF.Sin(ROTATE_SPEED * animTimer) * MAX_ROTATION_ANGLE + MiddleAngle;
        rotatePoint.SetLocalRotationZ(angle);
        if (isDown ? angle >= LiftAngle : angle <= StrikeAngle) return;
        isDown = !isDown;
        tangGuItems[0].ShowStruck(isDown);
        if (isDown) tangGuItems[0].OnClick(quick: false);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        LeaveDrums();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        LeaveDrums();
        rotatePoint.SetLocalRotationZ(0);
        base.TouchUp(touchEventData);
    }

    void LeaveDrums()
    {
        foreach (var drum in tangGuItems) drum.ShowStruck(false);
        tangGuItems.Clear();
    }
}
