namespace Brambletown.Game;

/// <summary>A face: what it consists of, what it does by itself, and the expressions that a player gives it.</summary>
public sealed partial class Face : CharacterComponent
{
    public readonly CharacterItem character;
    public readonly CharacterItem.Type characterType;

    public readonly Node? brow, eye, nose, mouth;
    public readonly SpriteRenderer? browSprite, eyeSprite, noseSprite, mouthSprite, featureSprite, tattooSprite;

    /// <summary>Further pictures of some styles. They keep their colours.</summary>
    readonly SpriteRenderer? eyeBackSprite, mouthFrontSprite, featureBackSprite;

    readonly FaceLooks looks;

    /// <summary>Where the drawing has them.</summary>
    readonly float browOriginalY, eyeOriginalY;

    public Face(Node node, CharacterItem.Type type, CharacterItem character) : base(node)
    {
        (characterType, this.character) = (type, character);
        looks = FaceLooks.Of(type);
        SetRank(node, -5);
        brow = FindAt("Brow", -5);
        eye = FindAt("Eye", -4);
        nose = FindAt("Nose", -2);
        mouth = FindAt("Mouth", 0);
        (browOriginalY, eyeOriginalY) = (brow?.LocalPosition.Y ?? 0, eye?.LocalPosition.Y ?? 0);
        (browSprite, eyeSprite, noseSprite, mouthSprite) = (GetSpriteOf(brow), GetSpriteOf(eye), GetSpriteOf(nose), GetSpriteOf(mouth));
        eyeBackSprite = FindAt("Eye/Back", 1)?.GetComponent<SpriteRenderer>();
        mouthFrontSprite = FindAt("Mouth/Front", -1)?.GetComponent<SpriteRenderer>();
        featureSprite = GetSpriteOf(FindAt("Feature", 2));
        featureBackSprite = FindAt("Feature/Back", 1)?.GetComponent<SpriteRenderer>();
        tattooSprite = GetSpriteOf(FindAt("Tattoo", 4));
        exMaskSprite = GetSpriteOf(FindAt("ExMask", 1));
        exEfc = transform.Find("ExEfc");
        ResetExMask();
    }

    public void LateTick()
    {
        if (isPlayExAnim) LateTickExpression();
        if (state != State.Default) LateTickState();
    }

    // Where the head moves the parts to: all of them upright in the world, a little to the side or lower.

    public void SetBENMAngle(float angle)
    {
        brow.SetRotationZ(angle);
        eye.SetRotationZ(angle);
        nose.SetRotationZ(angle);
        mouth.SetRotationZ(angle);
    }

    public void SetBENMX(float x)
    {
        brow.SetLocalX(x);
        eye.SetLocalX(x);
        nose.SetLocalX(x);
        mouth.SetLocalX(x);
    }

    /// <summary>Brows and eyes, from where they are drawn.</summary>
    public void SetBEY(float dy)
    {
        brow.SetLocalY(browOriginalY + dy);
        eye.SetLocalY(eyeOriginalY + dy);
    }

    public void SetBoxColliderEnabled(bool val)
    {
        SetBoxEnabled(transform, val);
        SetBoxEnabled(mouth, val);
    }

    internal static void Show(SpriteRenderer? renderer, FaceSpriteData? look) => ChangeSprite(renderer, look?.sprite, look?.x ?? 0, look?.y ?? 0);
}
