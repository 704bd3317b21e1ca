namespace Brambletown.Game;

/// <summary>
/// A test tube. Held against another one that stands level with it or to its left, it tilts and pours, until it is empty. The other
/// one smokes in the colour that has come of it: the row's <c>effect</c> rises from "Efc".
/// </summary>
[ScriptType(ItemScriptTypeConst.TEST_TUBE), Needs("Model/WaterFill", "Model/Efc")]
public class TestTubeItem : CupItem
{
    const float PourAngle = 45, TiltSpeed = 10, PouredPerSecond = 0.25f;

    /// <summary>Seconds: so long it must touch another tube before it pours, and so long that one smokes afterwards.</summary>
    const float LeastContact = 0.5f, SmokeTime = 2;

    /// <summary>The smoke is in all colours from the liquid's to this one.</summary>
    static readonly Color palest = Color.FromBytes(230, 230, 230);

    /// <summary>The tubes that it touches, in the order in which it met them.</summary>
    readonly List<TestTubeCollItemData> targetItems = [];

    bool isPouring;
    Countdown smoke;
    Node? risingSmoke;

    public override void LateTick()
    {
        base.LateTick();
        risingSmoke.PointTop(Vector2.UnitY);
        if (smoke.Ends()) LoopEffect(itemData.effect, Child("Efc"), on: false);
    }

    protected override void LatedUpdateFill()
    {
        var tube = fillAmount > 0 ? GetTargetItem() : null;
        if (isPouring != (tube != null)) RotateToAngle((isPouring = !isPouring) ? PourAngle : 0, TiltSpeed);
        if (tube == null) base.LatedUpdateFill();
        else PourInto(tube);
    }

    void PourInto(TestTubeItem tube)
    {
        var poured = PouredPerSecond * Clock.FrameTime;
        MinusFill(poured);
        tube.AddFill(poured);
        if (waterSprite != null) tube.UpdateMixColor(waterSprite.Color);
        tube.PlaySmokeEffect();
    }

    /// <summary>Lets the time of the touched tubes go on, and gives the nearest of those that it may pour into.</summary>
    TestTubeItem? GetTargetItem()
    {
        var (nearest, least) = ((TestTubeItem?)null, float.MaxValue);
        foreach (var touched in targetItems)
        {
            touched.collTimer += Clock.FrameTime;
            if (touched.collTimer < LeastContact || !touched.item.IsAlive()) continue;
            var way = touched.item.GetPosition().XY - GetPosition().XY;
            if (way.X <= 0 && way.Length() < least) (nearest, least) = (touched.item, way.Length());
        }
        return nearest;
    }

    /// <summary>Smokes for two seconds from now on, if there is anything in it.</summary>
    public void PlaySmokeEffect()
    {
        if (fillAmount <= 0) return;
        smoke.Start(SmokeTime);
        risingSmoke = LoopEffect(itemData.effect, Child("Efc"), on: true);
        if (waterSprite?.Color.WithAlpha(1) is { } color && color != Color.White) TintEffect(risingSmoke, color, upTo: palest);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        // A potion is never diluted.
        if (fillAmount > 0 && collData.item is TestTubeItem tube and not TestTubeBItem && Find(tube) < 0) targetItems.Add(new(tube));
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        if (Find(collData.item) is >= 0 and var at) targetItems.RemoveAt(at);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        targetItems.Clear();
        // It is turning already, to its angle in a hand or on a table.
        isPouring = false;
    }

    int Find(BaseItem? tube) => targetItems.FindIndex(touched => touched.item == tube);
}
