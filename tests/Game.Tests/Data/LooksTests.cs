/*
 * Pins the catalogues of clothes, accessories, faces and hair in GameConst, and the rules for what
 * is worn together. A catalogue's indexer gives the full list of a tab, GetOffered the shorter
 * list that the player may choose from, and Contains also knows ids that are not offered. The
 * counts are exact, so adding or removing an id means changing the numbers here too.
 */
using static Brambletown.Game.GameConst;

namespace Brambletown.Game.Tests;

public class LooksTests
{
    /// <summary>
    /// The second number is smaller because ids are left out of the offer: of 468 tops for girls,
    /// 445 remain.
    /// </summary>
    [Theory]
    [InlineData("girltops1", 468, 445)]
    [InlineData("boytops1", 386, 374)]
    [InlineData("girlpants1", 234, 213)]
    [InlineData("boypants1", 232, 218)]
    [InlineData("girlshoes1", 182, 177)]
    [InlineData("boyshoes1", 202, 176)]
    [InlineData("girlchildclothing1", 39, 35)]
    [InlineData("boychildclothing1", 40, 38)]
    public void A_clothing_tab_offers_most_of_what_there_is(string tab, int all, int offered)
    {
        Assert.Equal(all, ALL_CLOTHING_IDS[tab].Length);
        Assert.Equal(offered, ALL_CLOTHING_IDS.GetOffered(tab).Length);
    }

    [Fact]
    public void A_tab_keeps_its_order_and_shows_nothing_twice()
    {
        var tops = ALL_CLOTHING_IDS.GetOffered("girltops1");
        Assert.Equal([0, 1, 5, 6, 22, 23, 13, 17, 146], tops[..9]);
        // Id 622 must come directly after 600, out of numerical order.
        Assert.Equal(tops.IndexOf(600) + 1, tops.IndexOf(622));
        Assert.Equal(tops.Length, tops.Distinct().Count());
        // Id 41 is listed for the tab but not offered in it.
        Assert.Contains(41, ALL_CLOTHING_IDS["girltops1"]);
        Assert.DoesNotContain(41, tops);
    }

    /// <summary>
    /// Each row holds a catalogue, the number of ids expected and the lists that one tab joins. The
    /// names are passed in the order of joining, as with "head5" before "head1".
    /// </summary>
    public static TheoryData<Catalogue<string>, int, string[]> AccessoryTabs => new()
    {
        { ALL_HEAD_ITEM_IDS, 116, ["head2"] },
        { ALL_HEAD_ITEM_IDS, 99, ["head3"] },
        { ALL_HEAD_ITEM_IDS, 114, ["head4"] },
        { ALL_HEAD_ITEM_IDS, 110, ["head5", "head1"] },
        { ALL_HEAD_ITEM_IDS, 161, ["head6"] },
        { ALL_HEAD_ITEM_IDS, 87, ["head7"] },
        { ALL_FACE_ITEM_IDS, 128, ["face6"] },
        { ALL_FACE_ITEM_IDS, 75, ["face5", "face7", "face9"] },
        { ALL_FACE_ITEM_MOUTH_IDS, 58, ["face4", "face8"] },
        { ALL_FACE_ITEM_MOUTH_IDS, 60, ["face3"] },
        { ALL_FACE_ITEM_E_L_IDS, 145, ["face1l", "face2l"] },
        { ALL_FACE_ITEM_E_R_IDS, 145, ["face1r", "face2r"] },
        { ALL_BODY_ITEM_IDS, 132, ["body4"] },
        { ALL_BODY_ITEM_IDS, 80, ["body3"] },
        { ALL_BODY_ITEM_IDS, 50, ["body2"] },
        { ALL_BODY_ITEM_IDS, 65, ["body1"] },
        { ALL_HAND_ITEM_IDS, 181, ["hand1"] },
    };

    [Theory, MemberData(nameof(AccessoryTabs))]
    public void An_accessory_tab_joins_its_lists(Catalogue<string> kind, int offered, string[] lists)
    {
        var ids = kind.GetOffered(lists);
        Assert.Equal(offered, ids.Length);
        Assert.Equal(0, ids.IndexOf(""));
    }

    [Fact]
    public void What_no_tab_offers_still_counts_as_worn_there()
    {
        Assert.True(ALL_HEAD_ITEM_IDS.Contains("headitem613"));
        // Asking for all tabs at once proves that the id is missing from the whole offer and not
        // just from one tab.
        Assert.DoesNotContain("headitem613", ALL_HEAD_ITEM_IDS.GetOffered([.. ALL_HEAD_ITEM_IDS.Tabs]));
        Assert.False(ALL_HEAD_ITEM_IDS.Contains(""));
        Assert.False(ALL_HEAD_ITEM_IDS.Contains("handitem1"));
        // Items for the left and the right side are in catalogues of their own, so the same item
        // with the other ending is not found.
        Assert.True(ALL_FACE_ITEM_E_R_IDS.Contains("faceitem20r"));
        Assert.False(ALL_FACE_ITEM_E_R_IDS.Contains("faceitem20l"));
    }

    [Fact]
    public void Only_partners_are_worn_together()
    {
        // Either partner returns the whole pair in its stored order, whichever was asked for; an
        // id without a partner returns null.
        Assert.Equal(["headitem475", "headitem475flip"], GetBothExistItems("headitem475flip")!);
        Assert.Equal(["headitem539l", "headitem539r"], GetBothExistItems("headitem539l")!);
        Assert.Null(GetBothExistItems("headitem476"));
        // A misspelt id in a pair would never match anything worn, so each one must exist among
        // the head items.
        Assert.All(BOTH_EXIST_ITEM.SelectMany(pair => pair), id => Assert.True(ALL_HEAD_ITEM_IDS.Contains(id)));
    }

    public static TheoryData<string, int[], int[]> ChanceFaces => new()
    {
        { "eye", EYE_RANDOM_IDS, EYE_IDS },
        { "nose", NOSE_RANDOM_IDS, NOSE_IDS },
        { "mouth", MOUTH_RANDOM_IDS, MOUTH_IDS },
        { "feature", FEATURE_RANDOM_IDS, FEATURE_IDS },
        { "child's eye", CHILD_EYE_RANDOM_IDS, CHILD_EYE_IDS },
        { "child's nose", CHILD_NOSE_RANDOM_IDS, CHILD_NOSE_IDS },
        { "child's mouth", CHILD_MOUTH_RANDOM_IDS, CHILD_MOUTH_IDS },
        { "child's feature", CHILD_FEATURE_RANDOM_IDS, CHILD_FEATURE_IDS },
    };

    /// <summary>
    /// Compared as sets, so order and repeats do not count. A proper subset needs at least one id
    /// that chance leaves out; an id unknown to the full list fails, with the part's name as the
    /// message.
    /// </summary>
    [Theory, MemberData(nameof(ChanceFaces))]
    public void Chance_picks_from_what_there_is(string part, int[] chance, int[] all) =>
        Assert.True(chance.ToHashSet().IsProperSubsetOf(all), part);

    [Fact]
    public void Every_hair_is_in_one_group()
    {
        Assert.All(HAIR_IDS, group => Assert.Equal(0, group[0]));
        Assert.Equal([79, 80, 75, 72], HAIR_IDS.Select(group => group.Length));
        // Each group begins with 0, which is cut off here because it would otherwise show up as a
        // repeat across the groups.
        var hair = HAIR_IDS.Select(group => group[1..]).Concat(CREATOR_EXTRA_HAIR_IDS).SelectMany(group => group).ToList();
        // Ids 95 and 96 are the known repeats; any other hair that appears in two places fails.
        Assert.Equal([95, 96], hair.GroupBy(id => id).Where(group => group.Count() > 1).Select(group => group.Key).Order());
        // These are the gaps from 0 to 319. The 0 is among them because it was cut off above.
        Assert.Equal([0, 99, 104, 122], Enumerable.Range(0, 320).Except(hair));
    }

    /// <summary>
    /// One example for each outcome: 42 takes off pants and shoes, 5 just the pants, and 6 neither.
    /// </summary>
    [Theory]
    [InlineData(42, true, false)]
    [InlineData(5, false, true)]
    [InlineData(6, false, false)]
    public void A_top_takes_off_what_it_covers(int top, bool pantsAndShoes, bool onlyPants)
    {
        Assert.Equal(pantsAndShoes, NULL_PANTS_SHOES_TOPS.Contains(top));
        Assert.Equal(onlyPants, NULL_PANTS_TOPS.Contains(top));
    }

    [Fact]
    public void The_dressing_rules_are_complete()
    {
        Assert.Equal((39, 218, 34), (NULL_PANTS_SHOES_TOPS.Length, NULL_PANTS_TOPS.Length, NULL_SHOES_PANTS.Length));
        // A top stands in one of the two lists at most, so the rules cannot both apply to it.
        Assert.Empty(NULL_PANTS_SHOES_TOPS.Intersect(NULL_PANTS_TOPS));
        Assert.Equal([99, 100], NULL_TOPS_PANTS.Intersect(NULL_SHOES_PANTS).Order());
        // The first argument is the smaller set: each of the SHINE_PANTS must also be among
        // SHOES_FRONT_PANTS.
        Assert.Superset(SHINE_PANTS.ToHashSet(), SHOES_FRONT_PANTS.ToHashSet());
    }
}
