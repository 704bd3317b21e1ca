namespace Brambletown.Game;

/// <summary>The sprites of a top: front and back of the torso, and the parts of both arms. No name, no sprite there.</summary>
public sealed class TopsData
{
    public static readonly FieldList<TopsData> Table = new FieldList<TopsData>("tops")
        .Text(t => ref t.id).Int32(t => ref t.typeId)
        .Sprite(t => ref t.topsSprite, t => ref t.topsX, t => ref t.topsY)
        .Sprite(t => ref t.topsBackSprite, t => ref t.topsBackX, t => ref t.topsBackY)
        .Sprite(t => ref t.leftUpperSprite, t => ref t.leftUpperX, t => ref t.leftUpperY)
        .Sprite(t => ref t.leftLowerSprite, t => ref t.leftLowerX, t => ref t.leftLowerY)
        .Sprite(t => ref t.rightUpperSprite, t => ref t.rightUpperX, t => ref t.rightUpperY)
        .Sprite(t => ref t.rightLowerSprite, t => ref t.rightLowerX, t => ref t.rightLowerY);

    public string id = "";
    public int typeId;
    public string topsSprite = "", topsBackSprite = "";
    public float topsX, topsY, topsBackX, topsBackY;
    public string leftUpperSprite = "", leftLowerSprite = "", rightUpperSprite = "", rightLowerSprite = "";
    public float leftUpperX, leftUpperY, leftLowerX, leftLowerY, rightUpperX, rightUpperY, rightLowerX, rightLowerY;
}
