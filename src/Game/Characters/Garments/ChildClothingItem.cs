namespace Brambletown.Game;

/// <summary>A child's outfit.</summary>
[ScriptType(ItemScriptTypeConst.CHILD_CLOTHING)]
public class ChildClothingItem : Garment
{
    private protected override void UpdateLook()
    {
    }
}
