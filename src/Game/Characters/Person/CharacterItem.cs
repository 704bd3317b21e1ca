using static Brambletown.Game.AttributeName;

namespace Brambletown.Game;

/// <summary>
/// Somebody: a thing like any other that is carried, put down and saved, and besides a body whose parts hold and wear other
/// things, sit, lie, eat and make faces. Each concern has a file of its own.
/// </summary>
[ScriptType(ItemScriptTypeConst.CHARACTER), Preloads(PartsOfPeople = true, ByRecord = nameof(GarmentsOf))]
[ReadsBack(
    STRING_PARAM, HEAD_ID, HAIR_ID, BODY_ID, TOPS_ID, TOPS_ICON_ID, PANTS_ID, SHOES_ID, BROW_ID, EYE_ID, NOSE_ID, MOUTH_ID, FEATURE_ID,
    TATTOO_ID, HAIR_COLOR, BODY_COLOR, BROW_COLOR, EYE_COLOR, NOSE_COLOR, MOUTH_COLOR, FEATURE_COLOR, IS_CHANGE_FACE, CHANGE_BROW_ID,
    CHANGE_EYE_ID, CHANGE_NOSE_ID, CHANGE_MOUTH_ID, CHANGE_FEATURE_ID, CHANGE_BODY_COLOR, CHANGE_BROW_COLOR, CHANGE_EYE_COLOR, CHANGE_NOSE_COLOR,
    CHANGE_MOUTH_COLOR, CHANGE_FEATURE_COLOR, COLOR, MAP_X, MAP_Y, INT_PARAM_1)]
public partial class CharacterItem : BaseItem, IPerson
{
    public const float ADULT_SIT_Y = 0.86f, CHILD_SIT_Y = 0.43f;
    const float ADULT_HEIGHT = 2.9f, CHILD_HEIGHT = 1.86f;

    public Type type;

    /// <summary>How the names of what people of this age wear and look like begin.</summary>
    public string resPrefix = BundleManager.ADULT_RES_PREFIX;

    /// <inheritdoc/>
    public float sitY { get; set; } = ADULT_SIT_Y;

    /// <summary>With hair and hat, and without them.</summary>
    public float characterHeight = ADULT_HEIGHT, originalCharacterHeight;

    /// <summary>What of them can be touched when they strike no pose.</summary>
    public Vector2 originalCollSize, originalCollOffset;

    // The parts; babies have no hair, arms and legs.
    public Head? head;
    public Body? body;
    public Face? face;
    public Hair? frontHair, backHair;
    public Hand? leftHand, rightHand;
    public Leg? leftLeg, rightLeg;
    public CharacterAnimator? animator;

    public static IEnumerable<string> GarmentsOf(ItemArchiveData data) => Wardrobe.GetGarments(data).Select(garment => garment.id);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (itemData.scriptParams.Contains("Child"))
        {
            (type, resPrefix) = (Type.Child, BundleManager.CHILD_RES_PREFIX);
            (sitY, characterHeight) = (CHILD_SIT_Y, CHILD_HEIGHT);
        }
        originalCharacterHeight = characterHeight;
        headColor = data.color;
        InitCharacter();
        if (coll != null)
        {
            (originalCollSize, originalCollOffset) = type switch
            {
                Type.Adult => (new Vector2(1.28f, 2.82f), new Vector2(0, 1.41f)),
                Type.Child => (new(0.9f, 1.84f), new(0, 0.92f)),
                _ => (new(0.8f, 1.34f), new(0, 0.67f)),
            };
            ResetModelCollData();
        }
        ResetPosition();
    }

    /// <summary>Gives them back the touch box that people of their age have.</summary>
    public void ResetModelCollData()
    {
        SetModelCollOffset(originalCollOffset);
        SetModelCollSize(originalCollSize);
    }

    public override bool IsChild() => type == Type.Child;

    public override bool IsAdult() => type == Type.Adult;

    public Type GetCharacterType() => type;
}
