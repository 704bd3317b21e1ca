/*
 * Builds the lists of ids behind the menus and picks the one that fits the current entry. Parts of
 * the face are keyed by CustomType, everything else by the number of the menu entry. CurIdConfig
 * chooses by itemPanelType first, then by child or grown-up and by customType, and the item panel
 * passes the result on to the grid. RollLook draws from the same dictionaries, so the order of
 * their entries matters there as well as in the menus.
 */
using static Brambletown.Game.GameConst;
using IdConfig = Brambletown.Game.CharacterCustomViewIdConfig;

namespace Brambletown.Game;

// What each entry of the menus offers. Numbers are those of the entries, from 1; lists stand in the catalogues of GameConst.
public sealed partial class CharacterCustomView
{
    /// <summary>More than any list has: only the clothes of grown-ups have several pages.</summary>
    const int OnePage = 500;

    /// <summary>
    /// Has the same keys as the list for grown-ups, so callers can swap one for the other by
    /// IsChild.
    /// </summary>
    readonly Dictionary<CustomType, IdConfig> childIdConfigs =
        FaceParts(CHILD_BROW_IDS, CHILD_EYE_IDS, CHILD_NOSE_IDS, CHILD_MOUTH_IDS, CHILD_FEATURE_IDS);

    readonly Dictionary<CustomType, IdConfig> adultIdConfigs = FaceParts(BROW_IDS, EYE_IDS, NOSE_IDS, MOUTH_IDS, FEATURE_IDS);

    /// <summary>
    /// One entry for each group of HAIR_IDS. CurIdConfig adds the extra ids of the entry, found at
    /// its number less 1, while RollLook reads the groups without them.
    /// </summary>
    readonly Dictionary<int, IdConfig> hairIdConfigs = Entries([.. HAIR_IDS.Select(group => new IdConfig(group, OnePage))]);

    /// <summary>
    /// The order has to match lv2MenuTypes4, and RollLook counts on it too: a roll of 2 takes
    /// entries 2, 4 and 6, which are all for boys.
    /// </summary>
    readonly Dictionary<int, IdConfig> clothingIdConfigs = Entries(
        Clothes("girltops1", 111), Clothes("boytops1", 99), Clothes("girlpants1", 99), Clothes("boypants1", 99),
        Clothes("girlshoes1", 81), Clothes("boyshoes1", 81));

    readonly Dictionary<int, IdConfig> childClothingIdConfigs = Entries(Clothes("girlchildclothing1", OnePage), Clothes("boychildclothing1", OnePage));

    /// <summary>
    /// The fourth entry joins two tabs in one list.
    /// </summary>
    readonly Dictionary<int, IdConfig> headItemIdConfigs = Entries(
        OnHead("head2"), OnHead("head3"), OnHead("head4"), OnHead("head5", "head1"), OnHead("head6"), OnHead("head7"));

    /// <summary>
    /// Lines up with lv2MenuTypes6: two entries for the face, two for the mouth, then the left and
    /// the right ear.
    /// </summary>
    readonly Dictionary<int, IdConfig> faceItemIdConfigs = Entries(
        Items(ALL_FACE_ITEM_IDS, "face6"), Items(ALL_FACE_ITEM_IDS, "face5", "face7", "face9"),
        Items(ALL_FACE_ITEM_MOUTH_IDS, "face4", "face8"), Items(ALL_FACE_ITEM_MOUTH_IDS, "face3"),
        Items(ALL_FACE_ITEM_E_L_IDS, "face1l", "face2l"), Items(ALL_FACE_ITEM_E_R_IDS, "face1r", "face2r"));

    /// <summary>
    /// The last two entries offer the same list; which hand is meant comes from lv2MenuTypes7.
    /// </summary>
    readonly Dictionary<int, IdConfig> otherItemIdConfigs = Entries(OnBody("body4"), OnBody("body3"), OnBody("body2"), OnBody("body1"), OnHand(), OnHand());

    /// <summary>
    /// One body entry fewer, so the hands are entries 4 and 5, as in lv2ChildMenuTypes7.
    /// </summary>
    readonly Dictionary<int, IdConfig> otherChildItemIdConfigs = Entries(OnBody("body4"), OnBody("body3"), OnBody("body1"), OnHand(), OnHand());

    /// <summary>The list of the entry that is shown. None for the skin, which has only colours.</summary>
    public IdConfig? CurIdConfig => itemPanelType switch
    {
        ItemPanelType.B => (IsChild ? childIdConfigs : adultIdConfigs)[customType],
        ItemPanelType.C => new(hairIdConfigs[lv2MenuIndex].GetHairIntIds(CREATOR_EXTRA_HAIR_IDS[lv2MenuIndex - 1]), OnePage),
        ItemPanelType.D => (IsChild ? childClothingIdConfigs : clothingIdConfigs)[lv2MenuIndex],
        ItemPanelType.E when customType == CustomType.HeadItem => headItemIdConfigs[lv2MenuIndex],
        ItemPanelType.E when customType >= CustomType.BodyItem => (IsChild ? otherChildItemIdConfigs : otherItemIdConfigs)[lv2MenuIndex],
        ItemPanelType.E => faceItemIdConfigs[lv2MenuIndex],
        _ => null,
    };

    /// <summary>
    /// Tattoos aren't a parameter, since children and grown-ups share one list.
    /// </summary>
    static Dictionary<CustomType, IdConfig> FaceParts(int[] brows, int[] eyes, int[] noses, int[] mouths, int[] features) => new()
    {
        [CustomType.Brow] = new(brows, OnePage),
        [CustomType.Eye] = new(eyes, OnePage),
        [CustomType.Nose] = new(noses, OnePage),
        [CustomType.Mouth] = new(mouths, OnePage),
        [CustomType.Feature] = new(features, OnePage),
        [CustomType.Tattoo] = new(TATTOO_IDS, OnePage),
    };

    static IdConfig Clothes(string tab, int perPageNum) => new(ALL_CLOTHING_IDS.GetOffered(tab), perPageNum);

    /// <summary>
    /// Takes one tab or several, whose items are then offered under a single entry.
    /// </summary>
    static IdConfig Items(Catalogue<string> catalogue, params string[] tabs) => new(catalogue.GetOffered(tabs), OnePage);

    static IdConfig OnHead(params string[] tabs) => Items(ALL_HEAD_ITEM_IDS, tabs);

    static IdConfig OnBody(string tab) => Items(ALL_BODY_ITEM_IDS, tab);

    static IdConfig OnHand() => Items(ALL_HAND_ITEM_IDS, "hand1");

    /// <summary>By the number of the menu entry, which begins at 1: the first button leads back.</summary>
    static Dictionary<int, T> Entries<T>(params T[] values) => values.Index().ToDictionary(entry => entry.Index + 1, entry => entry.Item);
}
