/*
 * Describes a row of the "shoes" table: a number and, for left and right, a sprite name with X and
 * Y, which Table reaches by reference.
 */
namespace Brambletown.Game;

/// <summary>The sprites of a pair of shoes.</summary>
public sealed class ShoesData
{
    public static readonly FieldList<ShoesData> Table = new FieldList<ShoesData>("shoes")
        .Int32(s => ref s.id)
        .Sprite(s => ref s.leftSprite, s => ref s.leftX, s => ref s.leftY)
        .Sprite(s => ref s.rightSprite, s => ref s.rightX, s => ref s.rightY);

    public int id;
    public string leftSprite = "", rightSprite = "";
    public float leftX, leftY, rightX, rightY;
}
