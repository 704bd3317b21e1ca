namespace Brambletown.Game;

/// <summary>The sprites of a top: front and back of the torso, and the parts of both arms. No name, no sprite there.</summary>
public sealed class TopsData : LimbLook
{
    public static readonly FieldList<TopsData> Table = new FieldList<TopsData>("tops")
        .Text(t => ref t.id).Int32(t => ref t.typeId)
        .Sprite(t => ref t.topsSprite, t => ref t.topsX, t => ref t.topsY)
        .Sprite(t => ref t.topsBackSprite, t => ref t.topsBackX, t => ref t.topsBackY)
        .Limbs();

    public string id = "";
    public int typeId;
    public string topsSprite = "", topsBackSprite = "";
    public float topsX, topsY, topsBackX, topsBackY;
}
