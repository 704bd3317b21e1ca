namespace Brambletown.Game;

/// <summary>Scales: the beam "Dish" sinks a little on the heavier side, and the pointer "Pole" shows it six times as large.</summary>
[ScriptType(ItemScriptTypeConst.BALANCE_SCALE)]
[Needs("Model/Pole", "Model/Dish/LeftPoint", "Model/Dish/RightPoint")]
public class BalanceScaleItem : BeamItem<BalanceScalePlatformItem>
{
    const float MaxAngle = 5, PointerGain = 6;

    Node pointer = null!;

    protected override string BeamName => "Dish";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pointer = Child("Pole");
    }

    public override void LateTick()
    {
        base.LateTick();
        TiltToHeavierSide(MaxAngle);
    }

    protected override void SetPoleAngle(float angle)
    {
        base.SetPoleAngle(angle);
        pointer.SetLocalRotationZ(PointerGain * angle);
    }
}
