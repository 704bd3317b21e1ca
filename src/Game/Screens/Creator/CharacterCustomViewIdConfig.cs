namespace Brambletown.Game;

/// <summary>
/// What one tab of the character creator offers, in the order of its grid: numbers of face parts, hair or garments, or ids of
/// accessories. A list that begins with 0 or with the empty text begins with "none".
/// </summary>
public sealed class CharacterCustomViewIdConfig
{
    readonly int[] intIds = [];
    readonly string[] stringIds = [];

    public CharacterCustomViewIdConfig(int[] ids, int perPageNum) => (intIds, this.perPageNum) = ([.. ids.Distinct()], perPageNum);

    public CharacterCustomViewIdConfig(string[] ids, int perPageNum) => (stringIds, this.perPageNum) = ([.. ids.Distinct()], perPageNum);

    /// <summary>Buttons on a page of the grid, "none" included.</summary>
    public int perPageNum { get; }

    /// <summary>Each once, also those that have no row yet. Empty for a tab of accessories.</summary>
    public int[] GetIntIds() => intIds;

    /// <summary>The same for a tab of accessories.</summary>
    public string[] GetStringIds() => stringIds;

    /// <summary>A group of hair with further styles, which come right after "none".</summary>
    public int[] GetHairIntIds(int[] extraIds) => [intIds[0], .. extraIds, .. intIds.AsSpan(1)];
}
