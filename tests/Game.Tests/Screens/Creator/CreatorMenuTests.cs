/*
 * Plays through the second page of the character creator and checks which lists its two levels of
 * menu buttons lead to. Each test opens the creator and picks somebody before it touches the menu,
 * since the menu belongs to the page that a pick brings up. After a tap, the view's customType and
 * CurIdConfig tell which list is in force, and Highlighted tells which button is marked for it.
 */
using static Brambletown.Game.CharacterCustomView;

namespace Brambletown.Game.Tests;

/// <summary>The two levels of menus, and the list behind each entry.</summary>
public class CreatorMenuTests : OpenCreator
{
    static Node Page => Part("CharacterCustomPanel");

    /// <summary>Each entry as its kind and the length of its list; "+" where it has a bar of colours.</summary>
    [Theory]
    [InlineData(Grownup, 2, "Brow61+ Eye77+ Nose17+ Mouth50+ Feature88+ Tattoo55")]
    [InlineData(Child, 2, "Brow50+ Eye64+ Nose17+ Mouth46+ Feature80+ Tattoo55")]
    [InlineData(Grownup, 3, "Hair84+ Hair85+ Hair79+ Hair74+")]
    [InlineData(Grownup, 4, "Tops445 Tops374 Pants213 Pants218 Shoes177 Shoes176")]
    [InlineData(Child, 4, "ChildClothing35 ChildClothing38")]
    [InlineData(Grownup, 5, "HeadItem116 HeadItem99 HeadItem114 HeadItem110 HeadItem161 HeadItem87")]
    [InlineData(Grownup, 6, "FaceItem128 FaceItem75 MouthItem58 MouthItem60 LeftEarItem145 RightEarItem145")]
    [InlineData(Grownup, 7, "BodyItem132 BodyItem80 BodyItem50 BodyItem65 LeftHandItem181 RightHandItem181")]
    [InlineData(Child, 7, "BodyItem132 BodyItem80 BodyItem65 LeftHandItem181 RightHandItem181")]
    public void A_category_shows_its_entries(string who, int button, string expected)
    {
        Open();
        Pick(who);
        TapMenu(button);
        List<string> entries = [];
        // Btn1 is left out because on the second level it leads back to the first. The walk ends
        // at the first button that is missing or inactive, so a child's category 4 gives just Btn2
        // and Btn3.
        for (var number = 2; Page.Find($"Menu/Btn{number}") is { Active: true }; number++)
        {
            TapMenu(number);
            Assert.Equal($"Btn{number}", Highlighted());
            var list = View.CurIdConfig!;
            // A list holds its ids as numbers or as strings, so both lengths are added: 61 ids of
            // type Brow with ColorBar2 in view become "Brow61+".
            entries.Add($"{View.customType}{list.GetIntIds().Length + list.GetStringIds().Length}{(Shows("ColorBar2") ? "+" : "")}");
        }
        Assert.Equal(expected, string.Join(' ', entries));
    }

    [Fact]
    public void The_first_level_has_the_skin_and_the_two_buttons_and_every_pick_begins_there()
    {
        Open();
        Pick(Grownup);
        TapMenu(1);
        AssertFirstLevel();
        TapMenu(3);
        Assert.Equal(("Btn2", false, false, false), (Highlighted(), Shows("BtnRandom"), Shows("BtnReset"), Shows("ColorBar1")));
        Assert.Equal([0, 258, 263, 279, 280, 281, 1], View.CurIdConfig!.GetIntIds()[..7]);
        // Distinct leaves a single colour only if BG2 is the same on all the buttons.
        Assert.Single(Page.Find("Menu")!.GetChildren().Select(btn => btn.Find("BG2")!.GetComponent<Image>()!.Color).Distinct());
        TapMenu(1);
        AssertFirstLevel();

        // Leaves from deep inside a category, so that the next pick has to put the menu back to
        // its first level.
        TapMenu(4, 7);
        TapBack();
        Pick(Child);
        AssertFirstLevel();

        static void AssertFirstLevel()
        {
            Assert.Equal((CustomType.BodyColor, "Btn1"), (View.customType, Highlighted()));
            Assert.True(Shows("BtnRandom") && Shows("BtnReset") && Shows("ColorBar1") && !Shows("ColorBar2"));
            Assert.All(Page.Find("Menu")!.GetChildren(), btn => Assert.True(btn.Active));
        }
    }

    [Fact]
    public void The_entry_that_is_shown_stays_scrolled_when_it_is_tapped_again()
    {
        Open();
        Pick(Grownup);
        TapMenu(3);
        var list = Page.Find("ItemPanel/Panel/ItemList/Viewport/Content")!;
        list.SetLocalY(300);
        // Opening the category has already chosen Btn2, so this tap must keep the offset of 300,
        // while Btn3 is a different entry and starts at 0.
        TapMenu(2);
        Assert.Equal(300, list.LocalPosition.Y);
        TapMenu(3);
        Assert.Equal(0, list.LocalPosition.Y);
    }

    [Fact]
    public void Every_page_of_clothes_has_an_icon()
    {
        Open();
        Pick(Grownup);
        var icons = Page.GetComponent<SpriteAssets>()!.data!.sprites!.Select(sprite => sprite!.Name).Where(name => name.StartsWith("Page"));
        List<string> pages = [];
        for (var entry = 1; entry <= 6; entry++)
        {
            View.InitCCPanel(3, entry);
            // "None" heads every page.
            var count = View.CurIdConfig!.GetIntIds().Skip(1).Chunk(View.CurIdConfig.perPageNum - 1).Count();
            pages.AddRange(Enumerable.Range(1, count).Select(page => $"Page3_{entry}_{page}"));
        }
        // Compares in order, so a missing icon, a surplus one and one out of its place all fail.
        Assert.Equal(pages, icons);
    }

    /// <summary>
    /// Assert.Single fails on none and on several, so each use also checks that exactly one button
    /// has a BG1 that isn't white.
    /// </summary>
    static string Highlighted() => Assert.Single(Page.Find("Menu")!.GetChildren(), btn => btn.Find("BG1")!.GetComponent<Image>()!.Color != Color.White).Name;
}
