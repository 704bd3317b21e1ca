namespace Brambletown.Game;

/// <summary>The sprites of trousers or a skirt: front and back of the hips, and the parts of both legs. No name, no sprite there.</summary>
public sealed class PantsData
{
    public static readonly FieldList<PantsData> Table = new FieldList<PantsData>("pants")
        .Text(p => ref p.id).Int32(p => ref p.typeId)
        .Sprite(p => ref p.pantsSprite, p => ref p.pantsX, p => ref p.pantsY)
        .Sprite(p => ref p.pantsBackSprite, p => ref p.pantsBackX, p => ref p.pantsBackY)
        .Sprite(p => ref p.leftUpperSprite, p => ref p.leftUpperX, p => ref p.leftUpperY)
        .Sprite(p => ref p.leftLowerSprite, p => ref p.leftLowerX, p => ref p.leftLowerY)
        .Sprite(p => ref p.rightUpperSprite, p => ref p.rightUpperX, p => ref p.rightUpperY)
        .Sprite(p => ref p.rightLowerSprite, p => ref p.rightLowerX, p => ref p.rightLowerY);

    public string id = "";
    public int typeId;
    public string pantsSprite = "", pantsBackSprite = "";
    public float pantsX, pantsY, pantsBackX, pantsBackY;
    public string leftUpperSprite = "", leftLowerSprite = "", rightUpperSprite = "", rightLowerSprite = "";
    public float leftUpperX, leftUpperY, leftLowerX, leftLowerY, rightUpperX, rightUpperY, rightLowerX, rightLowerY;
}
