namespace Brambletown.Game;

/// <summary>A seesaw: the heavier seat goes all the way down, and with equal weights it is level.</summary>
[ScriptType(ItemScriptTypeConst.SEESAW)]
[Needs("Model/Pole/LeftPoint", "Model/Pole/RightPoint")]
public class SeesawItem : BeamItem<SeesawChairItem>
{
    const float MaxAngle = 10;

    public override void LateTick()
    {
        base.LateTick();
        TiltToHeavierSide(MaxAngle);
    }
}
