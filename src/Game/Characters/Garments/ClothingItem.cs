namespace Brambletown.Game;

/// <summary>A grown-up's top or trousers.</summary>
[ScriptType(ItemScriptTypeConst.CLOTHING)]
public class ClothingItem : Garment
{
    public enum ClothingType { Tops, Pants }

    public ClothingType clothingType => IsType(ItemTypeConst.TOPS) ? ClothingType.Tops : ClothingType.Pants;

    /// <summary>The print on a top; 0 is none.</summary>
    public int topsIconId;

    public void SetIcon(int id) => topsIconId = id;

    private protected override void UpdateLook()
    {
    }
}
