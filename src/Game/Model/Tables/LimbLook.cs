/*
 * Holds a sprite name with its X and Y for four limb parts, and adds them all to a row type's
 * field list in one call, as PantsData does at the end of its table.
 */
namespace Brambletown.Game;

/// <summary>The sprites of two sleeves or two trouser legs. No name, no sprite there.</summary>
public abstract class LimbLook
{
    public string leftUpperSprite = "", leftLowerSprite = "", rightUpperSprite = "", rightLowerSprite = "";
    public float leftUpperX, leftUpperY, leftLowerX, leftLowerY, rightUpperX, rightUpperY, rightLowerX, rightLowerY;
}

static class LimbLookFields
{
    /// <summary>
    /// The lambdas return the fields by reference, so that the list can read and also set them in
    /// whichever row it is given.
    /// </summary>
    public static FieldList<T> Limbs<T>(this FieldList<T> fields) where T : LimbLook, new() => fields
        .Sprite(l => ref l.leftUpperSprite, l => ref l.leftUpperX, l => ref l.leftUpperY)
        .Sprite(l => ref l.leftLowerSprite, l => ref l.leftLowerX, l => ref l.leftLowerY)
        .Sprite(l => ref l.rightUpperSprite, l => ref l.rightUpperX, l => ref l.rightUpperY)
        .Sprite(l => ref l.rightLowerSprite, l => ref l.rightLowerX, l => ref l.rightLowerY);
}
