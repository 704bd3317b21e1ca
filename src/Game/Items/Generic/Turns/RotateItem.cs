namespace Brambletown.Game;

/// <summary>Taps turn it through its angles and back. A new one begins at the first, whatever its row's "state".</summary>
[ScriptType(ItemScriptTypeConst.ROTATE), Saves(AttributeName.INT_PARAM_2)]
public class RotateItem : ToAndFroStepperItem
{
    public override int state { get => archiveData.intParam2; protected set => archiveData.intParam2 = value; }
}
