namespace Brambletown.Game;

/// <summary>How an item stays in the air: its model bobs, and when it is let go it drifts back to the heights where it belongs.</summary>
public sealed class Hovering(BaseItem item)
{
    const float DriftPerFrame = 0.1f;

    /// <summary>Neighbours are sorted by the y in their records, the lowest before all. What is saved is the true place.</summary>
    const float BeforeAll = -100;

    /// <summary>The heights between which it belongs.</summary>
    public float floatMinY, floatMaxY;

    /// <summary>The model rises by twice the range; the speed is in radians a second.</summary>
    public float animFloatRange, floatSpeed;

    /// <summary>How far it keeps from the ends of the place.</summary>
    public float borderGap = 0.5f;

    float phase;

    /// <summary>Where it drifts to, in the world.</summary>
    Vector2? floatTargetPoint;

    public bool IsDrifting => floatTargetPoint != null;

    /// <summary>Takes the lowest and the highest y, the range and the speed from a parameter such as "2=8=0.05=3".</summary>
    public void Read(Parameters values)
    {
        if (values.Numbers() is [var lowest, var highest, var range, var speed])
            (floatMinY, floatMaxY, animFloatRange, floatSpeed) = (lowest, highest, range, speed);
    }

    /// <summary>So that neighbours don't bob in step.</summary>
    public void BeginAnywhere() => phase = Chance.Range(0, MathF.Tau);

    public void BeginAtRest() => phase = 0.75f * MathF.Tau;

    /// <summary>Takes this frame's step. What hangs on something only bobs.</summary>
    public void Step()
    {
        phase = (phase + floatSpeed * Clock.FrameTime) % MathF.Tau;
        item.model.SetLocalY(item.originalModelOffsetY + animFloatRange * (1 + MathF.Sin(phase)));
        if (item.parentItem != null) floatTargetPoint = null;
        if (floatTargetPoint is not { } target) return;
        var position = item.GetPosition().XY;
        if (Vector2.Distance(position, target) > DriftPerFrame) target = position + Vector2.Normalize(target - position) * DriftPerFrame;
        else floatTargetPoint = null;
        item.SetPosition(target.X, target.Y);
    }

    /// <summary>Starts the drift to the nearest point that is within its heights and well inside the place.</summary>
    public void DriftFrom(Vector2 point)
    {
        var camera = CameraManager.Instance;
        floatTargetPoint = Vector2.Clamp(point, new(camera.GetBorderLeft() + borderGap, floatMinY), new(camera.GetBorderRight() - borderGap, floatMaxY));
    }

    /// <summary>After loading. It may have been left on its way, or held over the upper edge of the view.</summary>
    public void DriftOn()
    {
        SortBeforeAll();
        DriftFrom(item.GetPosition().XY);
    }

    public void StopDrift() => floatTargetPoint = null;

    /// <summary>Leaves the item in the air where it is, before all that stands on the floor.</summary>
    public void StayInAir()
    {
        Scene.Instance.AttachItemToLayer(item, GameConst.LAYER_SCENE);
        SortBeforeAll();
        item.depthSystem.SortBaseNode();
    }

    /// <summary>Leaves whatever holds it, and turns upright: an arm may have hung down.</summary>
    public void TakeOff()
    {
        item.ReleaseFromParent();
        StayInAir();
        item.PlayDragRotateAnim(isBack: true);
    }

    /// <summary>Holds from the next sorting on.</summary>
    public void SortBeforeAll() => item.SetArchiveDataPosition(item.GetPosition().X, BeforeAll);
}
