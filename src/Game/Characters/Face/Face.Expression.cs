/*
 * Puts an expression on a face: it resets the parts and the mask, starts a timed effect and hangs
 * copies of animation templates under the eye or the effect node. SetExpression stores the value
 * before the steps that choose by it, and sets the depths last, when the new copies exist. The
 * copies belong to the face and are destroyed at the next change. UpdateExpressionDepth has to run
 * again whenever the depths of the body change.
 */
namespace Brambletown.Game;

// The expressions that a player gives somebody: other parts, something that moves before the eyes or the mouth, an effect.
public sealed partial class Face
{
    /// <summary>The plain face, and those that a player can choose.</summary>
    public enum Expression
    {
        E0, E1, E2, E3, E4, E5, E6, E7, E8, E9, E10, E11, E12, E13, E14, E15, E16, E17, E18, E19, E20, E21, E22, E23, E24, E25, E26,
        E27, E28, E29, E30, E31, E32,
    }

    public Expression expression;

    /// <summary>A blush, tears and the like, over the whole face.</summary>
    readonly SpriteRenderer? exMaskSprite;

    /// <summary>Where effects are.</summary>
    readonly Node? exEfc;

    /// <summary>What moves before the eyes, and around the head.</summary>
    Node? exAnimTrans, exEfcAnimTrans;
    /// <summary>
    /// Sits on the mouth's node and is kept from one mouth expression to the next; null while none
    /// is wanted.
    /// </summary>
    FrameAnimation? exMouthAnim;

    public void SetExpression(Expression val)
    {
        // Sleep ends before the new value is stored, so this change of state still sees the old
        // expression.
        if (state == State.Sleep) ChangeAnimation(State.Default, isFoceChange: false, isChangeMouth: true);
        expression = val;
        ResetBrow();
        ResetEye();
        ResetNose();
        ResetMouth();
        ResetExMask();
        ShowExEffect();
        ChangeExAnims();
        StartExMotion();
        UpdateExpressionDepth();
    }

    void ResetExMask()
    {
        if (exMaskSprite == null) return;
        // Without a look the node is switched off too, so no mask of the former expression stays
        // visible.
        var look = NeedOriginalSprite() ? null : OfExpression(looks.exMask);
        exMaskSprite.Node.Active = look != null;
        Show(exMaskSprite, look);
    }

    void ShowExEffect()
    {
        // Some expressions borrow the effect of another: E28 shows 7 and E26 shows 5. Those not
        // listed get number 0 and show none. Offsets and size are for adults and shrink with age:
        // E11 on a child lies at 0.22 * 0.77 = 0.169 with size 1.5 * 0.77 = 1.155.
        var (effect, x, y, size, seconds) = expression switch
        {
            Expression.E1 or Expression.E4 or Expression.E5 or Expression.E29 => ((int)expression, 0f, 0f, 1f, 5f),
            Expression.E6 => (6, 0.5f, 0.12f, 1, 3),
            Expression.E7 or Expression.E28 => (7, 0, -0.2f, 1, 5),
            Expression.E11 => (11, 0, 0.22f, 1.5f, 3),
            Expression.E15 => (15, 0, -0.5f, 1, 5),
            Expression.E26 => (5, 0, 0, 1, 6),
            _ => default,
        };
        if (effect == 0) return;
        var scale = OfAge(1, 0.77f, 0.65f);
        EffectManager.Instance.ShowEffect($"{EffectConst.EXPRESSION}{effect}", exEfc, new(x * scale, y * scale, 0), new(size * scale, size * scale, 1), needResetRotate: true, seconds);
    }

    void ChangeExAnims()
    {
        // Cleared for every expression, since most branches below set only one of the two or
        // neither.
        exAnimTrans.Destroy();
        exEfcAnimTrans.Destroy();
        exAnimTrans = exEfcAnimTrans = null;
        var age = characterType switch { CharacterItem.Type.Adult => "", CharacterItem.Type.Child => "child", _ => "baby" };
        var isBaby = characterType == CharacterItem.Type.Baby;
        switch (expression)
        {
            case Expression.E3 or Expression.E8 or Expression.E12 or Expression.E14 or Expression.E24 or Expression.E25 or Expression.E28:
            // The condition belongs to this label alone: E4 and E5 have a moving part only for
            // babies, with keys such as "baby4", while the label above holds for all ages.
            case Expression.E4 or Expression.E5 when isBaby:
                exAnimTrans = Copy(BundleManager.Instance.GetFaceExAnim($"{age}{(int)expression}"), eye);
                break;
            case Expression.E20:
                // The same on the other side.
                exAnimTrans = Copy(BundleManager.Instance.GetFaceExAnim(age + "8"), eye);
                // Mirrored and moved slightly outward: a template at 0.5, 0.2 ends at -0.55, 0.23.
                if (exAnimTrans != null) exAnimTrans.SetLocalXYZ(exAnimTrans.LocalPosition.X * -1.1f, exAnimTrans.LocalPosition.Y * 1.15f, 0);
                break;
            case Expression.E32:
                exEfcAnimTrans = Copy(BundleManager.Instance.GetFaceExEfcAnim(age + "32"), exEfc);
                if (exEfcAnimTrans == null) break;
                exEfcAnimTrans.LocalPosition = default;
                exEfcAnimTrans.SetLocalScaleXY(exEfcAnimTrans.LocalScale.X * OfAge(1, 0.86f, 0.7f), exEfcAnimTrans.LocalScale.Y * OfAge(1, 0.86f, 0.7f));
                break;
        }
        // "And" binds before "or": E24 has a mouth animation at every age, E31 not for babies. A
        // child's E24 gives "child24mouth"; null ends the one that is running.
        ChangeExMouthAnim(expression == Expression.E24 || expression == Expression.E31 && !isBaby ? $"{age}{(int)expression}mouth" : null);
    }

    /// <summary>
    /// Returns null when the template or the parent is missing, but logs only the missing template.
    /// Callers must cope with null.
    /// </summary>
    Node? Copy(Node? template, Node? under)
    {
        if (template == null) Trace.LogError($"{expression}表情不存在 (the expression has no template)");
        var copy = template != null && under != null ? template.Copy(under) : null;
        copy.SetLocalRotationZ(0);
        return copy;
    }

    /// <summary>
    /// A null key, an unknown one or a face without a mouth sprite removes the animation; otherwise
    /// the existing component gets new frames and starts over.
    /// </summary>
    void ChangeExMouthAnim(string? key)
    {
        var book = BundleManager.Instance.GetFaceExMouthAnim(key);
        if (book == null || mouthSprite == null)
        {
            if (key != null) Trace.LogError($"{key}不存在 (no such mouth animation)");
            exMouthAnim.Destroy();
            exMouthAnim = null;
            return;
        }
        exMouthAnim ??= mouthSprite.Node.AddComponent<FrameAnimation>();
        exMouthAnim.SetAssets(book.assets);
        exMouthAnim.interval = book.interval;
        exMouthAnim.GotoFirstFrame();
        // E24 goes on until the expression changes; E31 runs through once.
        exMouthAnim.Play(isLoop: expression == Expression.E24);
        // Nobody sings with a full mouth.
        if (mouthState != MouthState.Normal || ShowsOwnMouth) ResetMouth();
    }

    /// <summary>After the depths of the body have changed: effects are before all that somebody holds.</summary>
    public void UpdateExpressionDepth()
    {
        // The plain face has no animation copies to place.
        if (expression == Expression.E0) return;
        var front = character.GetForefrontZ() - ZAxisConst.ITEM_INSIDE_GAP;
        exEfc.SetZ(front);
        // These three go before everything held, like the effects. The others stay relative to
        // their parent, one gap in front of it, or level with it for E12.
        if (expression is Expression.E8 or Expression.E20 or Expression.E24) exAnimTrans.SetZ(front);
        else exAnimTrans.SetLocalZ(expression == Expression.E12 ? 0 : -ZAxisConst.ITEM_INSIDE_GAP);
    }

    /// <summary>
    /// Whatever is neither adult nor child counts as a baby.
    /// </summary>
    float OfAge(float adult, float child, float baby) =>
        characterType switch { CharacterItem.Type.Adult => adult, CharacterItem.Type.Child => child, _ => baby };
}
