/*
 * Keeps the number, look and colour of each facial part and brings them to the sprites. A setter
 * for a look returns at once if the number is unchanged; otherwise it finds the row by prefix,
 * part and number. Brow, eye, nose and mouth also remember that row as their own look and then
 * call their reset method, which the expressions use too.
 */
namespace Brambletown.Game;

// What a face consists of. Its parts have numbers, of which 0 is nothing.
public sealed partial class Face
{
    public int browId, eyeId, noseId, mouthId, featureId, tattooId;
    public Color browColor = Color.White, eyeColor = Color.White, noseColor = Color.White, mouthColor = Color.White, featureColor = Color.White;

    /// <summary>The looks of its own parts at rest.</summary>
    FaceSpriteData? ownBrow, ownEye, ownNose, ownMouth;

    public void SetBrow(int id, string prefix)
    {
        if (id == browId) return;
        ownBrow = FindStyle(prefix + BodyData.PARM_BROW, id);
        // A number without a row is stored as 0, so asking for it again searches again. Nose and
        // tattoo do the same.
        browId = ownBrow == null ? 0 : id;
        ResetBrow();
    }

    public void SetEye(int id, string prefix)
    {
        if (id == eyeId) return;
        // Unlike the brow, the eye keeps the number even if no row is found, so a repeated call
        // returns early. The mouth does likewise.
        eyeId = id;
        ownEye = FindStyle(prefix + BodyData.PARM_EYE, id);
        ShowExtra(eyeBackSprite, ownEye, $"{prefix}{BodyData.PARM_EYE}{id}Back");
        ResetEye();
    }

    public void SetNose(int id, string prefix)
    {
        if (id == noseId) return;
        ownNose = FindStyle(prefix + BodyData.PARM_NOSE, id);
        noseId = ownNose == null ? 0 : id;
        Show(noseSprite, ownNose);
        ResetNose();
    }

    public void SetMouth(int id, string prefix)
    {
        if (id == mouthId) return;
        mouthId = id;
        ownMouth = FindStyle(prefix + BodyData.PARM_MOUTH, id);
        ShowExtra(mouthFrontSprite, ownMouth, $"{prefix}{BodyData.PARM_MOUTH}{id}Front");
        ResetMouth();
    }

    /// <summary>Freckles, a beard or the like. The old have wrinkles instead.</summary>
    public void SetFeature(int id)
    {
        if (id == featureId) return;
        featureId = id;
        var row = character.resPrefix + BodyData.PARM_FEATURE;
        // For the old, the front is row 4 whatever the number, while the back still follows it: 2
        // gives "4" and "2Back".
        var front = id == 0 ? null : FaceLooks.Find($"{row}{(character.IsOld ? 4 : id)}");
        var back = id == 0 ? null : FaceLooks.Find($"{row}{id}Back");
        Show(featureSprite, front);
        Show(featureBackSprite, back);
        // A feature may consist of a front or a back alone, so only the lack of both is an error.
        if (id != 0 && front == null && back == null) Log.Error($"配置不存在{id} (no such facial feature)");
    }

    public void SetTattoo(int id, string prefix)
    {
        if (id == tattooId) return;
        var look = FindStyle(prefix + BodyData.PARM_TATTOO, id);
        tattooId = look == null ? 0 : id;
        Show(tattooSprite, look);
    }

    public void SetBrowColor(Color color)
    {
        browColor = color;
        browSprite.SetSpriteColor(color);
    }

    public void SetEyeColor(Color color)
    {
        eyeColor = color;
        // Eye and mouth colours go through a method of their own instead of straight to one
        // sprite.
        ResetEyeColor();
    }

    public void SetNoseColor(Color color)
    {
        noseColor = color;
        noseSprite.SetSpriteColor(color);
    }

    public void SetMouthColor(Color color)
    {
        mouthColor = color;
        ResetMouthColor();
    }

    public void SetFeatureColor(Color color)
    {
        featureColor = color;
        featureSprite.SetSpriteColor(color);
    }

    /// <summary>
    /// Null means either that nothing was asked for, which is silent, or that the row is missing,
    /// which is logged.
    /// </summary>
    static FaceSpriteData? FindStyle(string row, int id)
    {
        if (id == 0) return null;
        var look = FaceLooks.Find($"{row}{id}");
        if (look == null) Log.Error($"配置不存在{id} (no row {row}{id} for the face)");
        return look;
    }

    static void ShowExtra(SpriteRenderer? renderer, FaceSpriteData? own, string row)
    {
        // The extra is shown only along with its main look. It is looked up directly, so a style
        // without one logs nothing here.
        if (renderer != null) Show(renderer, own == null ? null : FaceLooks.Find(row));
    }
}
