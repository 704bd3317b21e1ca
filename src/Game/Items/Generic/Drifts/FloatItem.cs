namespace Brambletown.Game;

/// <summary>
/// It bobs in the air and never falls: it stays where it is let go, or drifts back to the heights where it belongs. Only people
/// and bins take it. The parameter "f" has the lowest and the highest y, how far it bobs and how fast: "2=8=0.05=3".
/// </summary>
[ScriptType(ItemScriptTypeConst.FLOAT_ITEM)]
public class FloatItem : BaseItem
{
    Hovering hovering = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hovering = new(this);
        for (var i = 0; i < itemData.parmsKey?.Length; i++)
            if (itemData.parmsKey[i] == "f") hovering.Read(Params.KeyAt(i, '='));
    }

    public override void ResetState()
    {
        base.ResetState();
        hovering.DriftOn();
        hovering.BeginAnywhere();
    }

    public override void LateTick()
    {
        base.LateTick();
        LateUpdateFloatAnim();
    }

    public void LateUpdateFloatAnim() => hovering.Step();

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        hovering.StopDrift();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        CalculateFloatTargetPoint(GetPosition().XY);
    }

    public void CalculateFloatTargetPoint(Vector2 point) => hovering.DriftFrom(point);

    /// <summary>Without the base: nobody eats it, and nothing combines with it.</summary>
    public override void CheckColls()
    {
        if (!CheckPutOn() && !CheckHoldInHand() && !CheckThrowAway()) hovering.StayInAir();
    }
}
