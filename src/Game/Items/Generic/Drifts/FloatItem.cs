namespace Brambletown.Game;

/// <summary>
/// It bobs in the air and never falls: it stays where it is let go, or drifts back to the heights where it belongs. Only a hand takes
/// it. The parameter "f" has the lowest and the highest y, how far it bobs and how fast: "2=8=0.05=3".
/// </summary>
[ScriptType(ItemScriptTypeConst.FLOAT_ITEM)]
public class FloatItem : BaseItem
{
    const float DriftPerFrame = 0.1f, BorderGap = 0.5f;

    /// <summary>Neighbours are sorted by the y in their records, the lowest before all.</summary>
    const float BeforeAll = -100;

    float floatMinY, floatMaxY, animFloatRange, floatSpeed, phase;

    /// <summary>Where it drifts to, in the world.</summary>
    Vector2? floatTargetPoint;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        for (var i = 0; i < itemData.parmsKey?.Length; i++)
            if (itemData.parmsKey[i] == "f" && Params.KeyAt(i, '=').Numbers() is [var lowest, var highest, var range, var speed])
                (floatMinY, floatMaxY, animFloatRange, floatSpeed) = (lowest, highest, range, speed);
    }

    public override void ResetState()
    {
        base.ResetState();
        SetArchiveDataPosition(GetPosition().X, BeforeAll);
        phase = Chance.Range(0, MathF.Tau);
    }

    public override void LateTick()
    {
        base.LateTick();
        LateUpdateFloatAnim();
    }

    public void LateUpdateFloatAnim()
    {
        phase += floatSpeed * Clock.FrameTime;
        model.SetLocalY(originalModelOffsetY + animFloatRange * (1 + MathF.Sin(phase)));
        if (parentItem != null) floatTargetPoint = null;
        if (floatTargetPoint is not { } target) return;
        var way = target - GetPosition().XY;
        if (way.Length() > DriftPerFrame) target = GetPosition().XY + Vector2.Normalize(way) * DriftPerFrame;
        else floatTargetPoint = null;
        SetPosition(target.X, target.Y);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        floatTargetPoint = null;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        CalculateFloatTargetPoint(GetPosition().XY);
    }

    /// <summary>Starts the drift to the nearest point that is within its heights and well inside the place.</summary>
    public void CalculateFloatTargetPoint(Vector2 point)
    {
        var camera = CameraManager.Instance;
        floatTargetPoint = Vector2.Clamp(point, new(camera.GetBorderLeft() + BorderGap, floatMinY), new(camera.GetBorderRight() - BorderGap, floatMaxY));
    }

    /// <summary>Without the base: nobody eats it, nothing combines with it, and no bin swallows it.</summary>
    public override void CheckColls()
    {
        if (CheckHoldInHand()) return;
        Scene.Instance.AttachItemToLayer(this, GameConst.LAYER_SCENE);
        SetArchiveDataPosition(GetPosition().X, BeforeAll);
        depthSystem.SortBaseNode();
    }
}
