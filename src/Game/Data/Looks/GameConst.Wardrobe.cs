namespace Brambletown.Game;

// What people can wear. The lists themselves are in clothes.txt and accessories.txt.
public static partial class GameConst
{
    static readonly Dictionary<string, List<string>> accessories = WordLists.Read("accessories.txt");

    public static readonly Catalogue<int> ALL_CLOTHING_IDS =
        new(0, WordLists.Read("clothes.txt").Select(list => (list.Key, list.Value.AsEnumerable())), WordLists.Range);

    public static readonly Catalogue<string> ALL_HEAD_ITEM_IDS =
        Accessories("head1", "head2", "head3", "head4", "head5", "head6", "head7");
    public static readonly Catalogue<string> ALL_FACE_ITEM_IDS = Accessories("face5", "face6", "face7", "face9");
    public static readonly Catalogue<string> ALL_FACE_ITEM_MOUTH_IDS = Accessories("face3", "face4", "face8");
    public static readonly Catalogue<string> ALL_FACE_ITEM_E_L_IDS = Accessories("face1l", "face2l");
    public static readonly Catalogue<string> ALL_FACE_ITEM_E_R_IDS = Accessories("face1r", "face2r");
    public static readonly Catalogue<string> ALL_BODY_ITEM_IDS = Accessories("body1", "body2", "body3", "body4");
    public static readonly Catalogue<string> ALL_HAND_ITEM_IDS = Accessories("hand1");

    /// <summary>Head items that may be worn together. Any other new one takes the place of what is on the head.</summary>
    public static readonly string[][] BOTH_EXIST_ITEM =
    [
        ["headitem475", "headitem475flip"],
        ["headitem652", "headitem652flip"],
        ["headitem479", "headitem479flip"],
        ["headitem654", "headitem654flip"],
        ["headitem480", "headitem480flip"],
        ["headitem655", "headitem655flip"],
        ["headitem482", "headitem482flip"],
        ["headitem656", "headitem656flip"],
        ["headitem539l", "headitem539r"],
        ["headitem658", "headitem658flip"],
        ["headitem544", "headitem544flip"],
        ["headitem659", "headitem659flip"],
        ["headitem524l", "headitem524r"],
        ["headitem660", "headitem660flip"],
        ["headitem573", "headitem573flip"],
        ["headitem642", "headitem642flip"],
        ["headitem575", "headitem575flip"],
    ];

    /// <summary>Whether the item stands in any catalogue of accessories, offered or not.</summary>
    public static bool IsAccessory(string id) =>
        ALL_HEAD_ITEM_IDS.Contains(id) || ALL_FACE_ITEM_IDS.Contains(id) || ALL_FACE_ITEM_MOUTH_IDS.Contains(id)
        || ALL_FACE_ITEM_E_L_IDS.Contains(id) || ALL_FACE_ITEM_E_R_IDS.Contains(id)
        || ALL_BODY_ITEM_IDS.Contains(id) || ALL_HAND_ITEM_IDS.Contains(id);

    /// <summary>The pair that the item belongs to, if any.</summary>
    public static string[]? GetBothExistItems(string id)
    {
        foreach (var pair in BOTH_EXIST_ITEM)
            if (pair[0] == id || pair[1] == id) return pair;
        return null;
    }

    static Catalogue<string> Accessories(params string[] tabs) =>
        new("", tabs.Select(tab => (tab, AccessoriesOf(tab))), id => [id]);

    /// <summary>Earrings come in pairs: the right ear's lists are the left one's, with r at the end for l.</summary>
    static IEnumerable<string> AccessoriesOf(string tab) => tab.EndsWith('r')
        ? accessories[tab[..^1] + "l"].Select(id => id[..^1] + "r")
        : accessories[tab];
}
