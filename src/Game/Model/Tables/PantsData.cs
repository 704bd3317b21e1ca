namespace Brambletown.Game;

/// <summary>The sprites of trousers or a skirt: front and back of the hips, and the parts of both legs. No name, no sprite there.</summary>
public sealed class PantsData : LimbLook
{
    public static readonly FieldList<PantsData> Table = new FieldList<PantsData>("pants")
        .Text(p => ref p.id).Int32(p => ref p.typeId)
        .Sprite(p => ref p.pantsSprite, p => ref p.pantsX, p => ref p.pantsY)
        .Sprite(p => ref p.pantsBackSprite, p => ref p.pantsBackX, p => ref p.pantsBackY)
        .Limbs();

    public string id = "";
    public int typeId;
    public string pantsSprite = "", pantsBackSprite = "";
    public float pantsX, pantsY, pantsBackX, pantsBackY;
}
