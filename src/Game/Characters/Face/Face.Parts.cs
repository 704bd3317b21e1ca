/*
 * Chooses pictures, colours and visibility of brows, eyes, nose and mouth from the expression and
 * the state of each part. The Change methods store a new state and call the matching Reset, which
 * works everything out again from the fields, so a Reset can be repeated and has to follow a
 * change of expression too. For brows and eyes, an expression with its own pictures outranks the
 * state; for the mouth, Open and Ill outrank the expression.
 */
namespace Brambletown.Game;

// Which picture each part shows: that of its state, or that of the expression, which comes first.
public sealed partial class Face
{
    public EyeState eyeState;
    public MouthState mouthState;
    public BrowState browState;

    /// <summary>Some expressions are made with one's own brows and eyes.</summary>
    public bool NeedOriginalSprite() => expression is Expression.E0 or Expression.E31 or Expression.E32;

    /// <summary>
    /// Expression number 1 is at index 0, so a number of 0 would throw. The Reset methods therefore
    /// ask NeedOriginalSprite or ShowsOwnMouth first.
    /// </summary>
    FaceSpriteData? OfExpression(FaceSpriteData?[] looks) => looks[(int)expression - 1];

    public void ChangeEyeState(EyeState val)
    {
        if (val == eyeState) return;
        eyeState = val;
        ResetEye();
    }

    public void ChangeBrowState(BrowState val)
    {
        if (val == browState) return;
        browState = val;
        ResetBrow();
    }

    public void ChangeMouthState(MouthState val, bool isForce)
    {
        // Force is for when the mouth state stays the same but ShowsOwnMouth changes, as when
        // eating begins or ends.
        if (val == mouthState && !isForce) return;
        mouthState = val;
        ResetMouth();
    }

    void ResetBrow()
    {
        Show(browSprite, browId == 0 ? null : !NeedOriginalSprite() ? OfExpression(looks.exBrow)
            : browState == BrowState.Normal ? ownBrow : looks.brow[(int)browState]);
        browSprite.SetSpriteColor(expression == Expression.E29 ? Color.White : browColor);
    }

    void ResetEye()
    {
        var isOwn = NeedOriginalSprite();
        Show(eyeSprite, !isOwn ? OfExpression(looks.exEye) : eyeState == EyeState.Normal ? ownEye : looks.eye[(int)eyeState]);
        // The back picture belongs to the face's own open eye and would show behind a closed or
        // borrowed one.
        eyeBackSprite?.Node.SetObjectActive(isOwn && eyeState == EyeState.Normal);
        exAnimTrans.SetObjectActive(!isOwn);
        ResetEyeColor();
    }

    void ResetEyeColor() => eyeSprite.SetSpriteColor(NeedOriginalSprite() ? eyeColor : Color.White);

    /// <summary>
    /// An adult's nose is placed from ownNose, not from where it is now, so the 0.06 by which E26
    /// lowers it doesn't add up over repeated calls.
    /// </summary>
    void ResetNose()
    {
        if (characterType == CharacterItem.Type.Baby) nose.SetObjectActive(expression is Expression.E0 or Expression.E4 or Expression.E31);
        else if (characterType == CharacterItem.Type.Child) nose.SetObjectActive(expression != Expression.E6);
        else if (ownNose != null) noseSprite?.Node.SetLocalXY(ownNose.x, ownNose.y - (expression == Expression.E26 ? 0.06f : 0));
    }

    void ResetMouth()
    {
        var isOwn = mouthState == MouthState.Normal && ShowsOwnMouth;
        mouthFrontSprite?.Node.SetObjectActive(isOwn);
        // For E24 and E31 the look may be a place without a sprite, because the flip-book
        // exMouthAnim then draws the mouth.
        Show(mouthSprite, isOwn ? ownMouth : mouthState == MouthState.Normal ? OfExpression(looks.exMouth) : looks.mouth[(int)mouthState]);
        ResetMouthColor();
        if (exMouthAnim == null) return;
        // The flip-book must not run on over an own, open or ill mouth.
        if (isOwn || mouthState != MouthState.Normal) exMouthAnim.Stop();
        else if (expression == Expression.E24)
        {
            exMouthAnim.GotoFrame(exMouthAnim.curFrame);
            exMouthAnim.Continue();
        }
        else if (expression == Expression.E31)
        {
            exMouthAnim.Stop();
            exMouthAnim.GotoLastFrame();
        }
    }

    /// <summary>Open and ill mouths have colours of their own, those of expressions too.</summary>
    void ResetMouthColor() => mouthSprite.SetSpriteColor(mouthState == MouthState.Normal && ShowsOwnMouth ? mouthColor : Color.White);

    /// <summary>
    /// E31 leaves everybody their own brows and eyes, but only a baby its own mouth, unless
    /// IsUseEatMouth gives it back for chewing.
    /// </summary>
    bool ShowsOwnMouth => expression is Expression.E0 or Expression.E32
        || expression == Expression.E31 && characterType == CharacterItem.Type.Baby || IsUseEatMouth();

    /// <summary>Chewing is done with one's own mouth, except in expressions that chew well.</summary>
    public bool IsUseEatMouth() => state == State.Eat && !(characterType switch
    {
        CharacterItem.Type.Adult => expression is Expression.E4 or Expression.E5 or Expression.E7 or Expression.E10 or Expression.E12
            or Expression.E13 or Expression.E16 or Expression.E17,
        CharacterItem.Type.Child => expression is Expression.E3 or Expression.E4 or Expression.E5 or Expression.E10 or Expression.E12
            or Expression.E13 or Expression.E16 or Expression.E17,
        _ => expression is Expression.E4 or Expression.E10 or Expression.E13 or Expression.E16 or Expression.E17,
    });
}
