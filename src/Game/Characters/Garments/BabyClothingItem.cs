namespace Brambletown.Game;

/// <summary>A baby's top.</summary>
[ScriptType(ItemScriptTypeConst.BABY_CLOTHING)]
public class BabyClothingItem : Garment
{
    private protected override void UpdateLook()
    {
    }
}
