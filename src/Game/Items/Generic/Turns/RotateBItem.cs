namespace Brambletown.Game;

/// <summary>Taps turn it through its angles, and after the last one to the first.</summary>
[ScriptType(ItemScriptTypeConst.ROTATE_B), Saves(AttributeName.STATE)]
public class RotateBItem : AngleStepperItem
{
    protected override int NextState(int count) => (state + 1) % count;
}
