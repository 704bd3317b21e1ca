namespace Brambletown.Game;

/// <summary>
/// A car with a seat. Dragged into another one that stands on a rink, it sends that one off the way the finger goes; the
/// other car wobbles for a second, and its driver sways against it. The driver is behind the whole model.
/// </summary>
[ScriptType(ItemScriptTypeConst.BUMPER_CAR), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/SitPoint")]
public class BumperCarItem : BaseItem
{
    const float MAX_SHAKE_RANGE = 5, ShakeTime = 1, Swings = 2, DriverSway = -3;

    Node sitPoint = null!;
    Countdown shake;

    /// <summary>The wobble's amplitude in degrees, with its sign; 0 at rest.</summary>
    public float shakeRange { get; private set; }

    /// <summary>0, 1 or 2, by chance for each new driver. It is saved, but nothing shows it.</summary>
    public int faceState { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        sitPoint = Child("SitPoint");
    }

    public bool IsInSkatingRink() => parentItem is SkatingRinkItem rink && rink.GetPathType() == SkatingRinkItem.PathType.SkatingRink;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, DepthType.Back, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (!updatePosition) faceState = (Chance.Range(0, 5) + 1) / 2;
        return true;
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (!isDrag || collData.item is not BumperCarItem other || !other.IsInSkatingRink() || !PushOnRink(other)) return;
        var way = other.GetPosition().XY - GetPosition().XY;
        other.PlayShakeAnim(way.X > 0 == way.Y > 0 ? -skateV : skateV);
        Sound(AudioConst.BUMPER_CAR_HIT);
    }

    /// <summary>A bump adds to a wobble that still runs, and gives it its own sign.</summary>
    public void PlayShakeAnim(float val)
    {
        shakeRange = MathF.Min(MathF.Abs(shakeRange) + MathF.Abs(val), MAX_SHAKE_RANGE) * (val > 0 ? 1 : -1);
        shake.Start(ShakeTime);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!shake.IsRunning) return;
        if (shake.Ends()) shakeRange = 0;
        var angle = MathF.Sin(Swings * MathF.Tau * shake.Progress) * shakeRange * (1 - shake.Progress);
        model.SetLocalRotationZ(angle);
        sitPoint.SetLocalRotationZ(DriverSway * angle);
    }
}
