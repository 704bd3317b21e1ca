namespace Brambletown.Game;

/// <summary>A ride whose model rocks while somebody is on it. A tap changes an empty one into a variant.</summary>
[ScriptType(ItemScriptTypeConst.RIDE_C)]
public class RideCItem : MountItem
{
    /// <summary>Degrees to each side, and the seconds from one to the other.</summary>
    const float SHAKE_ANGLE = 3, Duration = 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        depthSystem.isFrontBackSameTickness = true;
    }

    protected override void OnRiderChange()
    {
        var body = Child("");
        Tween.StopAll(body);
        if (rideCharacter == null) Tween.LocalRotation(body, 0, Duration);
        else Tween.LocalRotation(body, SHAKE_ANGLE, Duration / 2, Rock);

        void Rock() => Tween.LocalRotation(body, -SHAKE_ANGLE, Duration, ease: Ease.SineInOut).BackAndForth();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (!ChangeIfEmpty()) base.QuicklyTouch(touchEventData);
    }
}
