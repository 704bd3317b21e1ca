namespace Brambletown.Game;

/// <summary>A tank with a lever, "Pole", which makes a quarter turn to the left and comes back.</summary>
[ScriptType(ItemScriptTypeConst.TOILET_TANK_B), Needs("Model/Pole")]
public class ToiletTankBItem : CisternItem
{
    const float TurnTime = 1, Turn = 90;

    Node poleTrans = null!;
    float restAngle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        poleTrans = Child("Pole");
        restAngle = poleTrans.LocalRotation;
    }

    protected override void ShowHandle(float seconds) =>
        poleTrans.SetLocalRotationZ(restAngle + Turn * MathF.Max(0, 1 - MathF.Abs(2 * seconds / TurnTime - 1)));
}
