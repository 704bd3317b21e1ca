namespace Brambletown.Game;

/// <summary>Taps turn it through its angles and back. A new one begins at the angle that its row's "state" chooses.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_ROTATE_A), Saves(AttributeName.STATE)]
public class ClickRotateAItem : ToAndFroStepperItem;
