namespace Brambletown.Game;

/// <summary>What all faces of an age have in common: closed eyes, an open mouth, and the looks of all expressions.</summary>
sealed class FaceLooks
{
    /// <summary>By the state of the part. The first place, for the normal state, is empty: that look is the face's own.</summary>
    public readonly FaceSpriteData?[] brow, eye, mouth;

    /// <summary>By the number of the expression, less one.</summary>
    public readonly FaceSpriteData?[] exBrow, exEye, exMouth, exMask;

    FaceLooks(string prefix, string age, ExpressionSprites brow, ExpressionSprites eye, ExpressionSprites mouth, ExpressionSprites mask)
    {
        this.brow = [null, Find(prefix + "browIll")];
        this.eye = [null, Find(prefix + "eyeClose"), Find(prefix + "eyeHappy"), Find(prefix + "eyeIll")];
        this.mouth = [null, Find(prefix + "mouthOpen"), Find(prefix + "mouthIll")];
        Func<string, Sprite?> find = BundleManager.Instance.GetFaceSprite;
        (exBrow, exEye, exMouth, exMask) = (brow.Load(find), eye.Load(find), mouth.Load(find), mask.Load(find));
        TakePlace(age, Face.Expression.E24);
        TakePlace(age, Face.Expression.E31);
    }

    public static FaceLooks Of(CharacterItem.Type type) => Host.Current.Get<Shared>().Of(type);

    /// <summary>The look that a row of the body table describes.</summary>
    public static FaceSpriteData? Find(string rowId) => Find(rowId, BundleManager.Instance.GetFaceSprite);

    public static FaceSpriteData? FindHair(string rowId) => Find(rowId, BundleManager.Instance.GetHairSprite);

    static FaceSpriteData? Find(string rowId, Func<string, Sprite?> find) =>
        SceneModel.Instance.GetBodyData(rowId) is { } row ? new(find(row.sprite), row.spriteX, row.spriteY) : null;

    /// <summary>Some mouths move: they are where their flip-book is drawn.</summary>
    void TakePlace(string age, Face.Expression expression)
    {
        if (BundleManager.Instance.GetFaceExMouthAnim($"{age}{(int)expression}mouth") is { Node.LocalPosition: var place })
            exMouth[(int)expression - 1] = new(null, place.X, place.Y);
    }

    sealed class Shared
    {
        readonly FaceLooks?[] byAge = new FaceLooks?[3];

        public FaceLooks Of(CharacterItem.Type type)
        {
            if (byAge[(int)type] is { } known) return known;
            var looks = type switch
            {
                CharacterItem.Type.Adult => new FaceLooks(BundleManager.ADULT_RES_PREFIX, "", FaceConst.adultBrow, FaceConst.adultEye, FaceConst.adultMouth, FaceConst.adultMask),
                CharacterItem.Type.Child => new(BundleManager.CHILD_RES_PREFIX, "child", FaceConst.childBrow, FaceConst.childEye, FaceConst.childMouth, FaceConst.childMask),
                _ => new(BundleManager.BABY_RES_PREFIX, "baby", FaceConst.babyBrow, FaceConst.babyEye, FaceConst.babyMouth, FaceConst.babyMask),
            };
            // Before the pictures are there, nothing of this is worth keeping.
            if (BundleManager.Instance.characterResModel != null) byAge[(int)type] = looks;
            return looks;
        }
    }
}
