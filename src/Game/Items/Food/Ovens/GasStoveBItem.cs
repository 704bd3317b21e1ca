namespace Brambletown.Game;

/// <summary>A stove whose "Button" shows its picture "0" while it is lit, and "1" while it is out.</summary>
[ScriptType(ItemScriptTypeConst.GAS_STOVE_B)]
public class GasStoveBItem : StoveItem
{
    protected override void ShowControls(bool isLit)
    {
        if (model?.Find("Button") is { } button) ShowOnly(button, isLit ? 0 : 1);
    }
}
