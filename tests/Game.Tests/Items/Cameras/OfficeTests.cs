/*
 * Plays through a shredder and a typewriter on a test stage. Each test adds things, taps and drops
 * them, lets time run, and then looks at parents, child lists and counted sounds. The steps build
 * on each other: a sound count adds up over the whole test, and each tap meets the state that the
 * last one left.
 */
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game.Tests;

public sealed class OfficeTests : MakerTests
{
    const string Shredder = "libraryshredder", Typewriter = "librarytypewriter";

    [Fact]
    public void The_shredder_takes_and_eats_only_what_may_be_thrown_away()
    {
        var shredder = place.Add<ShredderItem>(Shredder, x: 5);
        Tap(Shredder);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        place.Drop(PutOn(shredder, place.Add("crate", x: 9), height: 2), 9, 1);
        PutOn(shredder, place.Add("librarypagecat", x: 12), height: 2);
        Assert.Equal("librarypagecat", Assert.Single(shredder.childItems).itemData.id);

        // Somebody climbs onto the other thing just before the tap.
        var (box, person) = (place.Add("giftbox", x: 12), place.Add("character24", x: 14));
        // Attaching directly puts the box and its person there at once, with no time passing
        // before the tap.
        shredder.AttachItem(box, DepthType.Behind, AttachType.Place, updatePosition: true, -1);
        box.AttachItem(person, DepthType.Ahead, AttachType.Place, updatePosition: true, -1);
        var platform = shredder.model!.Find("Platform")!;
        place.Tap(shredder.Node);
        place.Run(1f);
        // One second in, the platform is caught on its way, about 0.75 down; after 2.5 seconds it
        // must be back at exactly 0.
        Assert.Equal(-0.75f, platform.LocalPosition.Y, 0.1f);
        place.Run(1.5f);
        Assert.Null(place.Scene.GetItemById("librarypagecat"));
        Assert.Equal((shredder, box, 0f), (box.parentItem, person.parentItem, platform.LocalPosition.Y));
        Assert.True(shredder.coll!.Enabled && !shredder.isPlayAnim);
    }

    [Fact]
    public void The_typewriter_types_a_page_that_has_to_be_taken_off_before_the_next()
    {
        var typewriter = place.Add(Typewriter, x: 5);
        Tap(Typewriter);
        // This tap comes while the page is still being typed. It must bring neither a second page
        // nor an error sound, which the count of 0 below confirms.
        Tap(Typewriter);
        Assert.Empty(typewriter.childItems);
        place.Run(2.5f);
        var page = Assert.Single(typewriter.childItems);
        Assert.Equal((AttachType.PlacePoint, true, 0), (page.attachType, page.coll!.Enabled, place.TimesHeard("sound_error")));
        Tap(Typewriter);
        Assert.Equal(1, place.TimesHeard("sound_error"));
        place.Drop(page, 9, 1);
        Tap(Typewriter, thenWait: 4.5f);
        // Both pages count here, the one dropped at x 9 and the new one.
        Assert.Equal(2, ProductsOf(Typewriter).Count);
    }
}
