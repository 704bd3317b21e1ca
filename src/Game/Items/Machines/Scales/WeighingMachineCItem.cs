namespace Brambletown.Game;

/// <summary>Scales with a dial: the needle swings round, up to one whole turn. <c>scriptParams</c>: the weight at which it gets there, if that isn't 300.</summary>
[ScriptType(ItemScriptTypeConst.WEIGHING_MACHINE_C)]
public class WeighingMachineCItem : WeighingItem
{
    const float Speed = 180;

    Node pole = null!;
    float curAngle, targetAngle, maxWeight;

    /// <summary>Where the needle stops, in degrees.</summary>
    protected float maxAngle = 359;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = frontMask?.Find("Pole") ?? Child("Pole");
        maxWeight = Params.Number(or: 300);
    }

    public override void CheckWeight() => SetWeight(GetLoad() * GameConst.WEIGHT);

    public void SetWeight(float weight) => targetAngle = weight >= maxWeight ? maxAngle : weight / maxWeight * maxAngle;

    public override void LateTick()
    {
        base.LateTick();
        if (curAngle == targetAngle) return;
        curAngle = MathUtil.Toward(curAngle, targetAngle, Speed * Clock.FrameTime);
        pole.SetLocalRotationZ(-curAngle);
    }
}
