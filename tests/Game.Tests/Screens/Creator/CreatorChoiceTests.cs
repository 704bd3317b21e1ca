/*
 * Follows choices in the creator from the tap on a cell to the person's look, the saved records
 * and, after StartAgain, the person in the home. Tests open the creator, pick somebody, go through
 * the menus with TapMenu and choose an option by the name of its cell. LookOf and Worn turn a
 * person into text, so that looks can be compared before and after a step. AssertRecordsAreWhole
 * then shows that what was taken off left neither a stray record nor a dead link. Some tests
 * change rows of the item table first, to make models fail or come late.
 */
using static Brambletown.Game.BaseItem;
using static Brambletown.Game.CharacterCustomView;

namespace Brambletown.Game.Tests;

/// <summary>What a choice, the dice and the reset do to a person and to the saved world.</summary>
public class CreatorChoiceTests : OpenCreator
{
    /// <summary>Lives in a drawer, and comes with a cap and a bag.</summary>
    const string WithCap = "character6";

    /// <summary>
    /// Taken from the enum itself, so LookOf also covers a part that is added later.
    /// </summary>
    static readonly CustomType[] parts = Enum.GetValues<CustomType>();

    /// <summary>
    /// Garments are left out and the ids are sorted, so the order of putting on doesn't matter: a
    /// cap and a bag give "bodyitem20 headitem78".
    /// </summary>
    static string Worn(BaseItem person) => string.Join(' ', person.childItems.Where(item => item is not Garment).Select(item => item.itemData.id).Order());

    /// <summary>
    /// Holds id and colour of each part, then the accessories. Colours are compared as bytes, so
    /// tiny differences between floats don't count.
    /// </summary>
    static string LookOf(CharacterItem person) => $"{string.Join(' ', parts.Select(part => (person.GetPartId(part), person.GetPartColor(part).ToBytes())))} {Worn(person)}";

    /// <summary>
    /// The result can be null in spite of the "!", and some callers test for that. It is the row
    /// that the game itself reads, so a test that writes to it changes what the creator does next.
    /// </summary>
    static ItemData Row(string id) => SceneModel.Instance.GetItemData(id)!;

    /// <summary>Every thing in a drawer hangs on somebody or something, and no link leads nowhere.</summary>
    static void AssertRecordsAreWhole() => Assert.Equal(
        Records.SelectMany(data => data.Links).Select(link => link.index).Order(),
        Records.Where(data => data.itemData!.scriptType is not (ItemScriptTypeConst.CHARACTER or ItemScriptTypeConst.BABY)).Select(data => data.index).Order());

    void TapButton(string name)
    {
        Stage.Tap(Part($"CharacterCustomPanel/{name}"));
        Stage.Run(1);
    }

    [Theory]
    [InlineData(Grownup)]
    [InlineData("character10")]
    [InlineData(Child)]
    public void What_is_chosen_is_marked_and_is_found_in_the_home_after_a_new_start(string who)
    {
        Open();
        var person = Pick(who);
        var before = LookOf(person);
        // Each pair is a button of the first menu and the buttons to press in the menu it opens,
        // where button 1 leads back. A child has just one entry under 4, a grown-up three.
        foreach (var (category, entries) in (ReadOnlySpan<(int, int[])>)[(2, [2, 3, 4, 5, 6, 7]), (3, [3]), (4, who == Child ? [2] : [2, 5, 6]), (5, [2]), (6, [2])])
        {
            TapMenu(category);
            foreach (var entry in entries)
            {
                TapMenu(entry);
                // The first cell is the one for none, so these two are real options, and the
                // second has to take the place and the mark of the first.
                foreach (var cell in Cells[3..5])
                {
                    Stage.Tap(cell);
                    Assert.Equal(cell.Name, Marked);
                }
            }
            TapMenu(1);
        }
        TapMenu(2);
        // Option 0 is none, so the look that is saved also holds a part that was taken away.
        Choose("0");
        var look = LookOf(person);
        Assert.NotEqual(before, look);
        // As a sponge does, which takes off only make-up.
        person.RecoverFace();
        Assert.Equal(look, LookOf(person));
        // One accessory is left from category 5 and one from category 6, because the second cell
        // tapped there replaced the first.
        Assert.Equal(2, Worn(person).Split(' ').Length);
        AssertRecordsAreWhole();
        TapBack();
        TapBack();
        Open();
        // The person who was changed last stands first when the creator is opened again.
        Assert.Equal((who, look), (View.characters[0].itemData.id, LookOf(View.characters[0])));

        StartAgain();
        ChangeTo(SceneType.SCENE, Home);
        // The old person object still holds the time of the change from before the restart. The
        // person in the home must carry the same time as text in stringParam.
        Assert.Equal((look, $"{person.archiveData.operateTime}"), (LookOf(Person(who)), Person(who).archiveData.stringParam));
        ChangeTo(SceneType.MAP_VIEW);
        AssertRecordsAreWhole();
        Assert.Empty(Errors);
    }

    [Fact]
    public void None_takes_off_what_belongs_to_its_tab_and_a_pair_is_worn_together()
    {
        Open();
        var person = Pick(WithCap);
        TapMenu(5);
        Assert.Equal("headitem78", Marked);
        TapMenu(6);
        Choose("headitem475");
        Choose("headitem475flip");
        // The two halves of the pair stay on together, while the cap headitem78 has made way for
        // them. The mark goes to the half that was chosen last.
        Assert.Equal(("bodyitem20 headitem475 headitem475flip", "headitem475flip"), (Worn(person), Marked));
        Choose("");
        Assert.Equal("bodyitem20", Worn(person));

        TapMenu(1, 4);
        var pants = person.GetPantsId();
        Choose("tops5");
        // The number in the cell's name is the id that is saved. The trousers stay as they were,
        // but their id is now saved with the top.
        Assert.Equal((5, pants), (person.archiveData.topsId, person.archiveData.pantsId));
        Choose("tops0");
        // Unlike Worn, this count includes garments, so a 1 means that the garment of the old top
        // is gone too.
        Assert.Equal((0, 0, 1), (person.GetTopsId(), person.archiveData.topsId, person.childItems.Count));
        AssertRecordsAreWhole();
    }

    [Theory]
    [InlineData("headitem16")]
    [InlineData("")]
    public void A_crown_from_a_place_makes_way_for_a_hat_but_not_for_glasses(string hat)
    {
        ChangeTo(SceneType.SCENE, Home);
        var crown = Scene.Instance.GetItemById("crown")!;
        crown.ReleaseFromParent();
        Person(Grownup).AttachItem(crown, DepthType.Front, AttachType.PutHead, updatePosition: true, attachTypeIndex: -1);
        Open();
        var person = Pick(Grownup);
        // Taking off what belongs to category 6 must leave the crown, which sits on the head and
        // belongs to category 5.
        TapMenu(6);
        Choose("");
        TapMenu(1, 5);
        // The grid doesn't offer the crown, so no cell is marked. That is null, whereas "" would
        // mean that the cell for none is marked.
        Assert.Equal(("crown", null), (Worn(person), Marked));
        // A hat replaces the crown and none just removes it, so in both cases what is worn
        // afterwards equals the argument.
        Choose(hat);
        Assert.Equal(hat, Worn(person));
        AssertRecordsAreWhole();
        ChangeTo(SceneType.SCENE, Home);
        Assert.Equal(hat, Worn(Person(Grownup)));
        // The creator has more of them.
        Assert.All(Person(Grownup).childItems, static worn => Assert.True(worn.CanDestory()));
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Choosing none on otherEntry must leave the thing alone, and a choice on entry must remove
    /// it. The sunglasses, for example, survive none on entry 4 of category 6, leave entry 2
    /// without a mark, and give way there to faceitemg3.
    /// </summary>
    [Theory]
    [InlineData("sunglasses", AttachType.PutFace, 6, 4, 2, "faceitemg3")]
    [InlineData("policewhistle", AttachType.PutFace, 6, 2, 4, "facemask1")]
    [InlineData("gymmedal", AttachType.PutBody, 7, 6, 2, "")]
    [InlineData("policemitten", AttachType.PutLeftHand, 7, 7, 6, "")]
    public void What_was_put_on_in_a_place_comes_off_on_its_own_tab(string thing, AttachType way, int category, int otherEntry, int entry, string chosen)
    {
        ChangeTo(SceneType.SCENE, Home);
        Scene.Instance.AddModelLoader(thing);
        // The item is made from its model, so the stage runs until the loading is done.
        var models = Scene.Instance.LoadAllModel();
        while (!models.IsDone) Stage.Run(1);
        Person(Grownup).AttachItem(Scene.Instance.CreateItem(thing, 0, 0)!, DepthType.Front, way, updatePosition: true, attachTypeIndex: -1);
        Open();
        var person = Pick(Grownup);
        TapMenu(category, otherEntry);
        Choose("");
        TapMenu(entry);
        Assert.Equal((thing, null), (Worn(person), Marked));
        Choose(chosen);
        Assert.Equal(chosen, Worn(person));
        AssertRecordsAreWhole();
    }

    [Fact]
    public void Each_hand_has_its_own_accessory()
    {
        Open();
        var person = Pick(Grownup);
        // An offered id may have no row in the item table, so the first one that has is taken.
        var watch = GameConst.ALL_HAND_ITEM_IDS.GetOffered("hand1").First(id => SceneModel.Instance.GetItemData(id) != null);
        TapMenu(7, 6);
        Choose(watch);
        // The menu of category 7 is still open, so this 7 is its entry for the right hand, as 6 is
        // the one for the left.
        TapMenu(7);
        Assert.Equal("", Marked);
        Choose(watch);
        TapMenu(6);
        Choose("");
        // Both hands wore the same id, so taking it off has to go by the hand and not by the id.
        Assert.Equal(AttachType.PutRightHand, Assert.Single(person.childItems).attachType);
    }

    [Fact]
    public void What_hung_on_a_hat_goes_with_it_unless_it_is_somebody()
    {
        Open();
        var cap = Pick(WithCap).FindChildItem(GameConst.ALL_HEAD_ITEM_IDS, AttachType.PutHead)!.archiveData;
        var (cup, dinosaur, rider) = (NewRecord("cup"), NewRecord("dinosaur"), Person(Child).archiveData);
        // The links are written straight into the cap's record, so removing the cap has to follow
        // the saved links and can't rely on items in the scene.
        cap.aheadNodes = [new(cup.index, AttachType.Place, 0), new(rider.index, AttachType.Sit, 0)];
        cup.frontNodes = [new(dinosaur.index, AttachType.Place, 0)];
        TapMenu(5);
        Choose("headitem16");
        // The cup and the dinosaur vanish with the cap, but the child that sat on it keeps its
        // record.
        Assert.Equal([rider], Records.Intersect([cap, cup, dinosaur, rider]));

        ItemArchiveData NewRecord(string id)
        {
            var data = CreateBasicData(Row(id), 0, 0, 0);
            // The id serves as index too, which works because each of these records is made once.
            data.index = id;
            SceneModel.Instance.AddDataToSB(cap.index, data);
            return data;
        }
    }

    [Fact]
    public void What_cannot_be_made_or_worn_changes_nothing()
    {
        Open();
        var person = Pick(WithCap);
        TapMenu(5);
        // Packs the whole world, so the comparison at the end also finds changes that the person's
        // look wouldn't show.
        var before = SceneModel.Instance.world.Pack();
        Row("headitem16").model = "nowhere";
        Choose("headitem16");
        Stage.Run(seconds: 1f);
        Assert.Equal((false, "headitem78"), (Part("Mask").Active, Marked));
        // The clothes don't fit this person, and in the next line the shoes don't fit the tab.
        // Both are refused by the return value.
        Assert.False(View.UpdateSelectCharacterItem("childclothing1", CustomType.ChildClothing));
        Assert.False(View.UpdateSelectCharacterItem("shoes1", CustomType.Tops));
        Assert.Equal("bodyitem20 headitem78", Worn(person));
        // Not being worn isn't enough: no item may have been made for the refused choice.
        Assert.Null(Scene.Instance.GetItemById("shoes1"));
        Assert.Equal(before, SceneModel.Instance.world.Pack());
        Assert.Contains(Errors, line => line.Contains("nowhere"));
    }

    [Fact]
    public void A_choice_and_a_grid_wait_behind_the_mask_for_their_models()
    {
        Open();
        var person = Pick(Grownup);
        TapMenu(5);
        // False here means not yet: the model is still to be loaded, and the crown is put on
        // behind the mask once it has come.
        Assert.False(View.UpdateSelectCharacterItem("crown", CustomType.HeadItem));
        Assert.Equal((true, ""), (Part("Mask").Active, Worn(person)));
        Stage.Run(seconds: 1f);
        Assert.Equal((false, "crown"), (Part("Mask").Active, Worn(person)));

        Row("faceitemg3").model = "nowhere";
        View.InitCCPanel(5, 1);
        // The grid has no cells while it waits. It must still be built and the mask lifted when
        // one of its models turns out to be missing.
        Assert.Equal((true, 0), (Part("Mask").Active, Cells.Length));
        Stage.Run(seconds: 1f);
        Assert.Equal((false, ""), (Part("Mask").Active, Marked));
    }

    [Theory]
    [InlineData(WithCap)]
    [InlineData(Child)]
    public void The_dice_roll_whole_looks_and_the_reset_brings_the_first_one_back(string who)
    {
        Open();
        var person = Pick(who);
        var (first, records) = (LookOf(person), Records.Count);
        var eyes = who == Child ? GameConst.CHILD_EYE_RANDOM_IDS : GameConst.EYE_RANDOM_IDS;
        HashSet<string> looks = [first];
        // A tattoo is put on first, so that the rolls have one to take away.
        View.UpdateSelectCharacterHead(3, CustomType.Tattoo);
        for (var roll = 0; roll < 60; roll++)
        {
            TapButton("BtnRandom");
            // Add returns false for a look that was seen before, so each roll has to differ from
            // the first look and from the earlier rolls.
            Assert.True(looks.Add(LookOf(person)));
            var data = person.archiveData;
            // The first id of the list is left out, as the dice must not give it.
            Assert.Contains(data.eyeId, eyes[1..]);
            // Brows take the colour of the hair, and a rolled look has neither tattoo nor
            // accessories.
            Assert.Equal((data.hairColor, 0, ""), (data.browColor, data.tattooId, Worn(person)));
            Assert.True(data.topsId != 0 && data.topsId == person.GetTopsId());
            Assert.Equal(data.bodyColor, ImageOf(Icons, "0/BG2").Color);
        }
        TapButton("BtnReset");
        // The garments put on by the reset have records that the first count didn't include, so
        // they are subtracted. A number still too high would mean that something from the rolls
        // was left behind.
        Assert.Equal((first, records), (LookOf(person), Records.Count - person.childItems.Count(static worn => worn is Garment)));
        // The list of created things must name exactly what is worn now, with nothing left over
        // from sixty rolls.
        Assert.Equal(person.childItems.Select(static worn => worn.archiveData.index).Order(), person.archiveData.createIndexs.Order());
        AssertRecordsAreWhole();
        Assert.Empty(Errors);
        TapBack();
        TapBack();
        StartAgain();
        Open();
        Assert.Equal(first, LookOf(Person(who)));
    }

    [Fact]
    public void Everybody_in_town_can_be_reset_for_good()
    {
        Open();
        // The looks are noted before anybody is touched, and are compared after the creator has
        // been left and opened again.
        var first = View.characters.ToDictionary(person => person.itemData.id, LookOf);
        foreach (var id in first.Keys)
        {
            Pick(id);
            TapButton("BtnRandom");
            TapButton("BtnReset");
            TapBack();
        }
        TapBack();
        Open();
        Assert.All(first, look => Assert.Equal(look.Value, LookOf(Person(look.Key))));
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(Grownup)]
    [InlineData(Child)]
    public void Every_accessory_that_is_offered_can_be_put_on_and_taken_off(string who)
    {
        Open();
        var person = Pick(who);
        for (var category = 5; category <= 7; category++)
        {
            TapMenu(category);
            // Button 1 leads back, so entries begin at 2, and the first button that is missing or
            // switched off ends the loop.
            for (var entry = 2; Part("CharacterCustomPanel/Menu").Find($"Btn{entry}") is { Active: true }; entry++)
            {
                TapMenu(entry);
                Assert.True(View.UpdateSelectCharacterItem("", View.customType));
                // With this tab set to none, what remains belongs to other tabs and must still be
                // there, unchanged, at the end.
                var others = Worn(person);
                // The grid has already fetched the models, so each choice must succeed without
                // running the stage. The newest child is last in the list.
                foreach (var id in View.CurIdConfig!.GetStringIds().Where(id => Row(id) != null))
                    Assert.True(View.UpdateSelectCharacterItem(id, View.customType) && person.childItems[^1].Node.IsShown, id);
                View.UpdateSelectCharacterItem("", View.customType);
                Assert.Equal(others, Worn(person));
            }
            TapMenu(1);
        }
        AssertRecordsAreWhole();
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_look_whose_models_are_missing_is_put_on_as_a_whole_when_they_have_come()
    {
        Open();
        var person = Pick(WithCap);
        var row = person.itemData;
        TapButton("BtnRandom");
        var rolled = LookOf(person);
        // The reset now needs a crown whose model isn't loaded yet, and a bag whose model will
        // never come.
        SceneModel.Instance.GetStorageBoxData(row.sbId)!.Find(entry => entry.itemId == WithCap)!.childs[0].itemId = "crown";
        Row("bodyitem20").model = "nowhere";

        // Tapped without TapButton, which would run the stage and so miss the moment of waiting.
        Stage.Tap(Part("CharacterCustomPanel/BtnReset"));
        // Until the models are there, the rolled look has to stay whole, and not lose its hair or
        // clothes first.
        Assert.Equal((true, rolled), (Part("Mask").Active, LookOf(person)));
        Stage.Run(seconds: 1f);
        // The bag without a model is left out, and the rest of the look is put on all the same.
        Assert.Equal((false, "crown"), (Part("Mask").Active, Worn(person)));
        Assert.Equal((row.hairId, row.topsId, row.pantsId, row.shoesId), (person.GetHairId(), person.GetTopsId(), person.GetPantsId(), person.GetShoesId()));
        AssertRecordsAreWhole();
    }
}
