namespace Brambletown.Game;

/// <summary>
/// A kettle or a teapot, drawn with its spout to the left. Dragged over cups, it tilts and fills the nearest one in its
/// "CheckArea"; its stream "Water" starts hidden. With "Hot" in its <c>scriptParams</c> it pours hot, and the row's
/// <c>effect</c> rises from "Efc". With the parameter "p" it doesn't tilt.
/// </summary>
[ScriptType(ItemScriptTypeConst.KETTLE)]
public class KettleItem : BaseItem
{
    const float PourAngle = 45, TiltSpeed = 6, FillTime = 2;

    readonly List<CupItem> targetItems = [];

    /// <summary>The dispenser that it is held under, which runs meanwhile. The kettle itself is never empty.</summary>
    WaterDispenserItem? dispenser;

    CupItem.WaterType waterType;
    bool pour;
    Node? water;
    BoxCollider? checkArea;

    protected Node? efcTrans;

    /// <summary>1 as it is drawn, -1 when it is mirrored and pours to the right.</summary>
    float Facing => model?.Scale.X < 0 ? -1 : 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waterType = Params.Has("Hot") ? CupItem.WaterType.Hot : CupItem.WaterType.Normal;
        pour = itemData.parmsKey?.Contains("p") != true;
        (water, efcTrans) = (model?.Find("Water"), model?.Find("Efc"));
        water?.GetComponent<SpriteRenderer>()?.Color = itemData.bodyColor;
        checkArea = model?.Find("CheckArea")?.GetComponent<BoxCollider>();
        LoopEffect(itemData.effect, efcTrans, on: waterType == CupItem.WaterType.Hot);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag) UpdateKettleState();
    }

    /// <summary>One frame of a drag.</summary>
    protected virtual void UpdateKettleState() => PourInto(GetTargetItem());

    protected void PourInto(CupItem? cup)
    {
        var angle = cup == null ? 0 : PourAngle * Facing;
        if (pour && targetModelAngle != angle) RotateToAngle(angle, TiltSpeed);
        ShowPouring(cup != null);
        if (cup == null) return;
        cup.AddFill(Clock.FrameTime / FillTime);
        cup.UpdateMixColor(itemData.bodyColor);
        cup.SetWaterType(waterType);
    }

    CupItem? GetTargetItem()
    {
        if ((checkArea ?? coll) is not { } box) return null;
        // An area that tilted along would lose the cup at its edge, and the kettle would rock to and fro.
        var area = box == checkArea ? Area.Upright(box) : Area.Of(box);
        var (nearest, minDis) = ((CupItem?)null, float.MaxValue);
        foreach (var cup in ItemsIn(area, targetItems, static cup => cup.CanAdd()))
        {
            var way = cup.GetPosition().XY - GetPosition().XY;
            if (way.X * Facing <= 0 && way.Length() < minDis) (nearest, minDis) = (cup, way.Length());
        }
        return nearest;
    }

    void ShowPouring(bool isOn)
    {
        water.SetObjectActive(isOn);
        Hum(AudioConst.FRUIT_MACHINE, on: isOn);
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (collData.trigger is { type: ItemComponentTrigger.Type.WaterOutlet } outlet) SetDispenser(outlet.owner as WaterDispenserItem);
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (collData.trigger?.owner == dispenser) SetDispenser(null);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        ShowPouring(false);
        SetDispenser(null);
    }

    public override void DestroySelf()
    {
        SetDispenser(null);
        base.DestroySelf();
    }

    void SetDispenser(WaterDispenserItem? next)
    {
        if (dispenser.IsAlive()) dispenser.RemoveTargetItem(this);
        dispenser = next;
        next?.AddTargetItem(this);
    }
}
