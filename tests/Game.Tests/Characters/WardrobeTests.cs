using static Brambletown.Game.GameConst;

namespace Brambletown.Game.Tests;

/// <summary>The creator leaves out an id that has no row, and says nothing: so the families that are complete are counted here.</summary>
public sealed class WardrobeTests : IDisposable
{
    static readonly Catalogue<string>[] accessories =
    [
        ALL_HEAD_ITEM_IDS, ALL_FACE_ITEM_IDS, ALL_FACE_ITEM_MOUTH_IDS, ALL_FACE_ITEM_E_L_IDS, ALL_FACE_ITEM_E_R_IDS, ALL_BODY_ITEM_IDS, ALL_HAND_ITEM_IDS,
    ];

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <param name="lists">Those of a family, as <c>clothes.txt</c> and <c>accessories.txt</c> name them.</param>
    [Theory]
    [InlineData("head1 head2 head3 head4 head5 head6 head7")]
    [InlineData("face5 face6 face7 face9")]
    [InlineData("face1l face2l face1r face2r")]
    [InlineData("hand1")]
    [InlineData("body1 body2 body3 body4")]
    [InlineData("girltops1 boytops1")]
    [InlineData("girlpants1 boypants1")]
    [InlineData("face3 face4 face8")]
    [InlineData("girlshoes1 boyshoes1")]
    [InlineData("girlchildclothing1 boychildclothing1")]
    public void Every_offered_id_has_a_row_and_a_picture_and_can_be_put_on(string lists)
    {
        // A garment is shown with the sprites of those who wear it.
        var parts = BundleManager.Instance.LoadCharacterResources();
        while (!parts.IsDone) place.Run(frames: 1);
        var offered = lists.Split(' ').SelectMany(list => ItemsOf(list).Select(id => (List: list, Id: id))).ToList();
        Assert.NotEmpty(offered);
        Assert.Empty(offered.Where(one => SceneModel.Instance.GetItemData(one.Id) is not { } row || !IsWorn(row, one.List)).Select(one => one.Id).ToList());
        Assert.Empty(offered.Select(one => one.Id).Where(id => !HasPicture(id)).ToList());
        Assert.DoesNotContain(place.Logged, line => line.Level == LogLevel.Error);
    }

    /// <summary>Without the first of the list, which is nothing at all. The garments of "girltops1" are the items "tops2" and so on.</summary>
    static IEnumerable<string> ItemsOf(string list) => ALL_CLOTHING_IDS.Tabs.Contains(list)
        ? ALL_CLOTHING_IDS.GetOffered(list).Skip(1).Select(number => $"{KindOf(list)}{number}")
        : accessories.Single(catalogue => catalogue.Tabs.Contains(list)).GetOffered(list).Skip(1);

    static string KindOf(string list) => list.Replace("girl", "").Replace("boy", "").TrimEnd('l', 'r')[..^1];

    static bool IsWorn(ItemData row, string list) => KindOf(list) switch
    {
        "tops" => SceneModel.Instance.GetTopsData($"{row.topsId}") != null,
        "childclothing" => SceneModel.Instance.GetTopsData($"{BundleManager.CHILD_RES_PREFIX}{row.topsId}") != null,
        "pants" => SceneModel.Instance.GetPantsData($"{row.pantsId}") != null,
        "shoes" => SceneModel.Instance.GetShoesData(row.shoesId) != null,
        "hand" => row.canPutHand,
        "body" => row.canPutBody && (row.canPutChildBody || list == "body2"),
        _ => row.canPutHead || row.canPutFace,
    };

    bool HasPicture(string id)
    {
        var item = place.Add(id, x: 5);
        var isShown = item.Node.GetComponentsInTree<SpriteRenderer>().Any(renderer => renderer is { Enabled: true, Node.IsShown: true, Sprite: not null });
        place.Scene.RemoveItem(item, removeRelationship: true);
        return isShown;
    }
}
