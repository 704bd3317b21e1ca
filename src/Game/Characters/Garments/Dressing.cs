/*
 * Puts clothing ids onto the body parts of a wearer and reads them back from there, so the parts
 * themselves hold what is worn. InitClothes sets a whole outfit through the single steps, which
 * are also used alone when one garment changes. The age of the body decides which steps take
 * effect, and missing parts are skipped.
 */
namespace Brambletown.Game;

/// <summary>
/// Draws clothes on people and mannequins, by their numbers; 0 is nothing. Children and babies wear only a top, which is
/// their whole outfit.
/// </summary>
public static class Dressing
{
    public static int GetTopsId(this IWearer wearer) => wearer.Parts.Body?.topsId ?? 0;

    public static int GetTopsIconId(this IWearer wearer) => wearer.Parts.Body?.topsIconId ?? 0;

    public static int GetPantsId(this IWearer wearer) => wearer.Parts.Body?.pantsId ?? 0;

    /// <summary>
    /// Read from the left leg alone, which is enough since InitShoes gives both legs the same id.
    /// </summary>
    public static int GetShoesId(this IWearer wearer) => wearer.Parts.LeftLeg?.shoesId ?? 0;

    public static void InitClothes(this IWearer wearer, int topsId, int topsIconId, int pantsId, int shoesId)
    {
        wearer.InitTops(topsId);
        wearer.InitTopsIcon(topsIconId);
        wearer.InitPants(pantsId);
        wearer.InitShoes(shoesId);
    }

    public static void InitTops(this IWearer wearer, int id)
    {
        var parts = wearer.Parts;
        parts.Body?.SetTops(id, parts.Prefix);
        parts.LeftHand?.SetClothing(id, parts.Prefix);
        parts.RightHand?.SetClothing(id, parts.Prefix);
        // A grown-up's legs are left to InitPants, so a new top doesn't undress them.
        if (parts.Body?.type != CharacterItem.Type.Child) return;
        // A child's outfit has legs of its own, or covers them.
        var coversLegs = GameConst.CHILD_HIDE_LEG_CLOTHINGS.Contains(id);
        if (!coversLegs) DressLegs(parts, id);
        // Called with false as well, so that legs hidden under one outfit come back with the next.
        parts.LeftLeg?.HideLeg(coversLegs);
        parts.RightLeg?.HideLeg(coversLegs);
    }

    public static void InitTopsIcon(this IWearer wearer, int id)
    {
        if (wearer.Parts.Body is { type: CharacterItem.Type.Adult } body) body.SetTopsIcon(id);
    }

    public static void InitPants(this IWearer wearer, int id)
    {
        // The pattern also fails without a body, so Body can be used freely below.
        if (wearer.Parts is not { Body.type: CharacterItem.Type.Adult } parts) return;
        parts.Body.SetPants(id);
        DressLegs(parts, id);
        wearer.UpdateLegVisible();
    }

    public static void InitShoes(this IWearer wearer, int id)
    {
        if (wearer.Parts is not { Body.type: CharacterItem.Type.Adult } parts) return;
        parts.LeftLeg?.SetShoes(id);
        parts.RightLeg?.SetShoes(id);
    }

    static void DressLegs(WearerParts parts, int id)
    {
        parts.LeftLeg?.SetClothing(id, parts.Prefix);
        parts.RightLeg?.SetClothing(id, parts.Prefix);
    }
}
