namespace Brambletown.Game;

/// <summary>
/// The sprite of one part of a body or a face. Its id is "child_", "baby_" or nothing, the name of the part, a number, and
/// for some parts "Front" or "Back".
/// </summary>
public sealed class BodyData
{
    public const string PARM_BODY = "body";
    public const string PARM_BODY_LEFT_UPPER_ARM = "leftUpperArm";
    public const string PARM_BODY_LEFT_LOWER_ARM = "leftLowerArm";
    public const string PARM_BODY_RIGHT_UPPER_ARM = "rightUpperArm";
    public const string PARM_BODY_RIGHT_LOWER_ARM = "rightLowerArm";
    public const string PARM_BODY_LEFT_UPPER_LEG = "leftUpperLeg";
    public const string PARM_BODY_LEFT_LOWER_LEG = "leftLowerLeg";
    public const string PARM_BODY_RIGHT_UPPER_LEG = "rightUpperLeg";
    public const string PARM_BODY_RIGHT_LOWER_LEG = "rightLowerLeg";
    public const string PARM_HEAD = "head";
    public const string PARM_BROW = "brow";
    public const string PARM_EYE = "eye";
    public const string PARM_NOSE = "nose";
    public const string PARM_MOUTH = "mouth";
    public const string PARM_FEATURE = "feature";
    public const string PARM_TATTOO = "tattoo";
    public const string PARM_FRONT_HAIR = "frontHair";
    public const string PARM_BACK_HAIR = "backHair";

    public static readonly FieldList<BodyData> Table = new FieldList<BodyData>("body")
        .Text(b => ref b.id).Int32(b => ref b.typeId)
        .Sprite(b => ref b.sprite, b => ref b.spriteX, b => ref b.spriteY);

    public string id = "";
    public int typeId;
    public string sprite = "";
    public float spriteX, spriteY;
}
