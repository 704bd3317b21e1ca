namespace Brambletown.Game;

/// <summary>A pair of shoes.</summary>
[ScriptType(ItemScriptTypeConst.SHOES)]
public class ShoesItem : Garment
{
    private protected override void UpdateLook()
    {
    }
}
