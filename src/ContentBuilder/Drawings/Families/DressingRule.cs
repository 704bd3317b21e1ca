namespace Brambletown.ContentBuilder;

/// <summary>
/// What the game does to the wearer of certain numbers of a family, and what the look has to cover for that to make sense.
/// A part says what it covers in the "data-covers" of its front.
/// </summary>
/// <param name="IsOnlyForThese">A look that covers it must have one of the numbers, too.</param>
sealed record DressingRule(string File, int[] Ids, string Effect, string Covered, bool IsOnlyForThese = true)
{
    static readonly DressingRule[] all =
    [
        new("tops", [.. GameConst.NULL_PANTS_TOPS, .. GameConst.NULL_PANTS_SHOES_TOPS], "takes the trousers off", "thighs"),
        // Shoes may stay on below a gown.
        new("tops", GameConst.NULL_PANTS_SHOES_TOPS, "takes the shoes off", "feet", IsOnlyForThese: false),
        new("pants", GameConst.NULL_SHOES_PANTS, "takes the shoes off", "feet"),
        new("pants", GameConst.NULL_TOPS_PANTS, "takes the top off", "chest"),
        new("pants", GameConst.HIDE_LEG_PANTS, "hides the legs", "legs"),
        new("outfits", GameConst.CHILD_HIDE_LEG_CLOTHINGS, "hides the legs", "legs"),
    ];

    /// <summary>Tells where a look and the rules for its number disagree.</summary>
    public static void Check(string file, string id, Look look, LookPainter painter, Action<string> error)
    {
        if (!int.TryParse(id, out var number)) return;
        foreach (var rule in all.Where(rule => rule.File == file))
        {
            var (isListed, covers) = (rule.Ids.Contains(number), painter.Covers(look, rule.Covered));
            if (isListed && !covers)
                error($"{look.Place}: this number {rule.Effect}, but no part of its look covers the {rule.Covered}; choose another cut or number");
            else if (covers && !isListed && rule.IsOnlyForThese)
                error($"{look.Place}: its look covers the {rule.Covered}, which is for a number that {rule.Effect}; choose one from GameConst.Dressing.cs");
        }
    }
}
