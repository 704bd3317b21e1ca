namespace Brambletown.Game;

/// <summary>
/// A fan that a tap switches on and off. Its blades take two seconds until they are at full speed, and run down as slowly. "scriptParams"
/// may name another top speed, in degrees a second.
/// </summary>
[Saves(AttributeName.INT_PARAM_1), Silent(Hook.DragSound)]
public abstract class BladedFanItem : TapSwitchItem
{
    const float UsualSpeed = 360, ACCELERATION = 180;

    List<Node> blades = [];
    float MAX_SPEED, angle, speed;

    /// <summary>They all turn alike, each around itself.</summary>
    protected abstract IEnumerable<Node> FindBlades();

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        MAX_SPEED = Params.Number(or: UsualSpeed);
        blades = [.. FindBlades()];
        angle = data.intParam1;
        if (angle != 0) Turn();
        Switch(IsOn);
    }

    public override void LateTick()
    {
        base.LateTick();
        MathUtil.Lerp(ref speed, IsOn ? MAX_SPEED : 0, ACCELERATION);
        if (speed <= 0 || blades.Count == 0) return;
        angle = (angle + 360 - speed * Clock.FrameTime % 360) % 360;
        archiveData.intParam1 = (int)angle;
        Turn();
    }

    protected override void Switch(bool on) => Hum(itemData.dragSound, IsOn = on);

    /// <summary>Upright in the world, however the fan is held.</summary>
    void Turn()
    {
        foreach (var blade in blades) blade.Rotation = angle;
    }
}
