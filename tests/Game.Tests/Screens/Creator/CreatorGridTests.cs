/*
 * Checks the creator's grid: how options are split into pages, how the list scrolls and is
 * dragged, and what the cells show. Tests reach a grid through TapMenu and TapPage, then read
 * Cells or the images below a cell's Mask. Previews of heads are compared with the person's own
 * sprites, and accessories are checked with rows altered before their tab is opened. LookAtPage
 * scrolls through one page and measures the picture of each option.
 */
using static Brambletown.Game.CharacterCustomView;

namespace Brambletown.Game.Tests;

/// <summary>The grid of options: its pages, its scrolling and its pictures.</summary>
public class CreatorGridTests : OpenCreator
{
    /// <summary>
    /// A list that begins with 0 repeats this none on each page, which leaves 110 of 111 cells for
    /// real options. So 468 ids are 467 options: four pages of 110, then 27 and none, which makes
    /// 28. With 112 ids one option is left for the second page, beside none. A list that begins
    /// with 1 has no none and fills its pages whole.
    /// </summary>
    [Theory]
    [InlineData(0, 468, 111, 5, 28)]
    [InlineData(0, 111, 111, 1, 111)]
    [InlineData(0, 112, 111, 2, 2)]
    [InlineData(1, 20, 10, 2, 10)]
    public void Pages_hold_every_option_once_and_each_begins_with_none(int first, int count, int perPage, int pages, int onLast)
    {
        int[] ids = [.. Enumerable.Range(first, count)];
        var data = new CharacterCustomViewPanelOthersData();
        data.SetData(ids, needColorBar: false, null, perPage);
        var all = Enumerable.Range(0, data.pageNum).Select(page => data.GetPage(ids, page)).ToList();
        Assert.Equal((pages, onLast), (all.Count, all[^1].Length));
        // Without the repeated none, the pages joined together must give the ids in their old
        // order, with no gap and no double.
        Assert.Equal(ids.Except([0]), all.SelectMany(page => page.Skip(first == 0 ? 1 : 0)));
        Assert.All(all, page => Assert.Equal(first == 0, page[0] == 0));
    }

    [Fact]
    public void A_tab_leads_to_its_page_from_the_top_and_the_selected_one_does_nothing()
    {
        Open();
        Pick(Grownup);
        TapMenu(4);
        // Ids without a row get no cell, so they are dropped here before counting.
        var offered = View.CurIdConfig!.GetIntIds().Select(id => $"tops{id}").Where(id => SceneModel.Instance.GetItemData(id) != null).ToList();
        List.SetLocalY(500);
        TapPage(2);
        // The first page holds none and offered[0] to offered[109], so offered[110] follows none
        // on the second.
        Assert.Equal((0, "tops0", offered[110]), (List.LocalPosition.Y, Cells[0].Name, Cells[1].Name));
        var clicks = Stage.TimesHeard(AudioConst.BTN_1);
        List.SetLocalY(100);
        TapPage(2);
        // A second tap on the same page must neither scroll back to the top nor make the sound of
        // a button.
        Assert.Equal((100, clicks), (List.LocalPosition.Y, Stage.TimesHeard(AudioConst.BTN_1)));
        TapMenu(1, 3);
        Assert.False(Shows("PageBar"));
        TapMenu(1, 4);
        // Coming back to the tab starts on its first page again, not on the page that was left.
        Assert.Equal(offered[0], Cells[1].Name);
    }

    [Fact]
    public void A_finger_that_rests_and_a_drag_choose_nothing_and_the_drag_outlives_its_button()
    {
        Open();
        var person = Pick(Grownup);
        TapMenu(3);
        Stage.Press(Cells[4]);
        // Held for longer than a tap may last, so letting go must not choose the cell.
        Stage.Run(Touch.LongestTap + 0.1f);
        Stage.Release();
        Stage.Run(1);

        List.SetLocalY(2000);
        Stage.Run(1);
        var held = Cells[6];
        // The finger pulls the list back towards its top, and the held cell is switched off once
        // it is out of sight. The list must go on following the finger, which the range below 800
        // proves after a start at 2000.
        Stage.Drag(held, Spot.Screen(1000, -400), seconds: 1);
        Assert.False(held.Active);
        Assert.InRange(List.LocalPosition.Y, 0, 800);
        // A drag that began on a cell must not choose it either.
        Assert.Equal((person.itemData.hairId, 0), (person.GetHairId(), person.archiveData.operateTime));
    }

    [Theory]
    [InlineData(Grownup)]
    [InlineData(Child)]
    public void All_that_is_offered_has_a_picture_in_the_middle_of_its_button(string who)
    {
        Open();
        Pick(who);
        for (var category = 2; category <= 7; category++)
        {
            TapMenu(category);
            // Entries and pages are both counted from 2: entry 1 leads back, and page 1 is already
            // open when its tab is entered.
            for (var entry = 2; Part("CharacterCustomPanel/Menu").Find($"Btn{entry}") is { Active: true }; entry++)
            {
                TapMenu(entry);
                LookAtPage();
                for (var page = 2; Part("CharacterCustomPanel/ItemPanel/PageBar/Btns").Find($"{page}") is { IsShown: true }; page++)
                {
                    TapPage(page);
                    LookAtPage();
                }
            }
            TapMenu(1);
        }
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_head_has_the_sprites_and_the_joints_that_the_person_gets()
    {
        Open();
        foreach (var who in (string[])[Child, Grownup])
        {
            // This is the head the person really wears, against which the small head in the marked
            // cell is held.
            var head = Pick(who).model!.Find("Body/Head")!;
            TapMenu(2, 3);
            Choose("7");
            AssertAlike("Face/Eye", "Face/Brow", "Face/Nose", "Face/Feature");
            TapMenu(1, 3);
            Choose("7");
            AssertAlike("FrontHair", "BackHair");
            TapBack();

            void AssertAlike(params string[] joints)
            {
                var preview = Cells.Single(cell => cell.Name == Marked).Find("Mask/Head")!;
                foreach (var joint in joints)
                {
                    var (worn, shown) = (head.Find($"{joint}/Sprite")!.GetComponent<SpriteRenderer>()!, ImageOf(preview, $"{joint}/Sprite"));
                    // A preview without a sprite has its image disabled, so that counts as null,
                    // like a renderer that has none.
                    Assert.Equal((worn.Sprite, worn.Color), (shown.Enabled ? shown.Sprite : null, shown.Color));
                    // A unit of the person is 100 in the preview, and half of one is allowed for
                    // rounding.
                    Assert.Equal(head.Find(joint)!.LocalPosition.Y * 100, preview.Find(joint)!.LocalPosition.Y, 0.5f);
                    Assert.Equal(head.Find(joint)!.LocalScale.Y, preview.Find(joint)!.LocalScale.Y);
                }
            }
        }
    }

    /// <summary>"#" stands for the sprite of another hat.</summary>
    [Theory]
    [InlineData("5,100,0,#", "own", "other", false)]
    [InlineData("8,1,#,0,100,0,1", "own", "other", false)]
    [InlineData("8,1,#,0,-100,0,-1", "other", "own", false)]
    [InlineData("""666,{"5":"#"}""", "other", "", false)]
    [InlineData("6,1,0,0,1", "own", "", false)]
    [InlineData("3", "own", "", true)]
    [InlineData("5,x", "", "", true)]
    [InlineData("666,{", "", "", true)]
    public void An_accessory_shows_the_layers_of_its_row(string spriteParams, string front, string back, bool isLogged)
    {
        Open();
        Pick(Grownup);
        var (row, other) = (SceneModel.Instance.GetItemData("headitem78")!, SceneModel.Instance.GetItemData("headitem16")!);
        // The row has to be changed before the tab is opened, because the preview is built from it
        // then.
        row.spriteParams = spriteParams.Replace("#", other.spriteName);
        TapMenu(5);
        var preview = Icons.Find("headitem78/Mask/Item")!;
        Assert.Equal((front, back, isLogged), (Shown("Front"), Shown("Back"), Errors.Length > 0));
        // Where there are two layers, the back one lies 10 to the right, also when the sign in the
        // row has swapped them.
        if (back != "") Assert.Equal(10, preview.Find("Back")!.LocalPosition.X - preview.Find("Front")!.LocalPosition.X, 0.01f);

        // A disabled image counts as no layer, and any sprite not named as in the row counts as
        // the other hat's.
        string Shown(string layer) => ImageOf(preview, layer) is not { Enabled: true } image ? "" : image.Sprite!.Name == row.spriteName ? "own" : "other";
    }

    /// <summary>The row's model brings its own sprites, and its light is on. Where there is a back, it lies 10 to the right.</summary>
    [Theory]
    [InlineData("4", "hat_drag", null, false)]
    [InlineData("4,1,50,0,0,0,9,9,150,0", "hat_drag", "hat_back", false)]
    [InlineData("10,30,30", "hat_drag", null, false)]
    [InlineData("6,1,100,0,1", "hat", "hat_light", false)]
    [InlineData("6,1,-100,0,-1", "hat_light", "hat", false)]
    [InlineData("7", "hat", null, true)]
    public void An_accessory_is_shown_as_it_is_worn_and_lit(string spriteParams, string front, string? back, bool isMirrored)
    {
        Open();
        Pick(Grownup);
        var row = SceneModel.Instance.GetItemData("headitem78")!;
        // Fetched while the row still has its old sprite name. The sprites made below share its
        // texture and differ just in their names, by which the test tells them apart.
        var picture = SpriteModelUtil.GetSprite(row.spriteName, row, null)!;
        (row.model, row.spriteName, row.spriteParams, row.state) = (SceneModel.Instance.GetItemData("shoes1")!.model, "hat", spriteParams, 1);
        // The game is to find these by the row's sprite name "hat" and an ending for the way it is
        // worn, lies behind or is lit.
        string[] names = ["hat", "hat_drag", "hat_back", "hat_light"];
        ((Node)Scene.Instance.GetModelLoader(row.model)!.resource!).Find("Model")!.AddComponent<SpriteAssets>().data =
            new() { sprites = [.. names.Select(name => new Sprite(name, picture.Texture, picture.Rect, picture.Pivot))] };
        TapMenu(5);
        var preview = Icons.Find("headitem78/Mask/Item")!;
        Assert.Equal((front, back, isMirrored), (Shown("Front"), Shown("Back"), preview.LocalScale.X < 0));
        if (back != null) Assert.Equal(10, preview.Find("Back")!.LocalPosition.X - preview.Find("Front")!.LocalPosition.X, 0.01f);
        Assert.Empty(Errors);

        string? Shown(string layer) => ImageOf(preview, layer) is { Enabled: true } image ? image.Sprite!.Name : null;
    }

    /// <summary>Scrolls from its top to its end.</summary>
    void LookAtPage()
    {
        // Each step is as high as the window, so the steps together bring the whole page into
        // view.
        var window = List.Parent!.GetComponent<WidgetBox>()!;
        for (var y = 0f; y < List.GetComponent<WidgetBox>()!.Size.Y; y += window.Size.Y)
        {
            List.SetLocalY(y);
            // Cells get their pictures after they have scrolled into view, so the stage must run
            // before they are looked at.
            Stage.Run(1);
            // The cell for none shows its NullIcon and has no picture to measure.
            foreach (var cell in Cells.Where(cell => !cell.Find("NullIcon")!.Active))
            {
                var what = $"{View.customType} {cell.Name}";
                var images = cell.Find("Mask")!.GetComponentsInTree<Image>().FindAll(image => image.IsActive);
                Assert.True(images.Count > 0 && images.TrueForAll(image => image.Sprite != null), $"{what} has no picture");
                // The head alone would pass as a picture, so for hair the front hair has to be
                // there as well.
                Assert.True(View.customType != CustomType.Hair || ImageOf(cell, "Mask/Head/FrontHair/Sprite").Enabled, $"{what} is bald");
                var seen = images.Select(image => image.Bounds).Aggregate((all, one) => all.Join(one));
                var (min, max) = (cell.PointToLocal(seen.Min), cell.PointToLocal(seen.Max));
                // Measured from the cell's own origin. With the middle less than 5 away and the
                // upper edges below 90, the lower edges can't pass -100: twice -5, less 90.
                Assert.True(((min + max) / 2).Length() < 5 && max.X < 90 && max.Y < 90, $"{what} reaches from {min} to {max}");
            }
        }
    }
}
