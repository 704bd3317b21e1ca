/*
 * Exercises a press that turns an old boot into a new one, and a changer that swaps two platforms.
 * Feed drops an item into the press by hand, and the closing state is then read by
 * AssertOpenAndIdle or AssertHeights. Tests that call ComeBack look their items up again by id
 * afterwards, to check what has been kept.
 */
namespace Brambletown.Game.Tests;

public sealed class PressAndChangerTests : MakerTests
{
    const string Press = "shoeshoppress", Boot = "shoeshopbootold";

    /// <summary>
    /// Carries a new item from x 10 to 1.6 above the press and lets go. It does not check whether
    /// the press took the item; callers read that from parentItem.
    /// </summary>
    BaseItem Feed(BaseItem press, string id)
    {
        var item = place.Add(id, x: 10);
        place.Hold(item, press.GetPosition().X, press.GetPosition().Y + 1.6f);
        place.Release();
        place.Run(0.1f);
        return item;
    }

    static void AssertOpenAndIdle(JawClamperItem press)
    {
        Assert.Equal((true, false), (press.isOpen, press.isMoving));
        Assert.Equal(-0.3f, press.model!.LocalPosition.Y, 0.001f);
        Assert.Null(press.audioPlayer);
        Assert.All(press.childItems, child => Assert.True(child.coll!.Enabled));
    }

    [Fact]
    public void Five_strokes_make_an_old_shoe_new_and_nothing_disturbs_them()
    {
        var press = place.Add<JawClamperItem>(Press, x: 5);
        var boot = Feed(press, Boot);
        // The drop has already started the run, so this tap falls in the middle of it. About 1.8
        // seconds in, the boot is still the old one and its collider is off.
        Tap(Press, thenWait: 1.7f);
        Assert.Equal((press, false), (boot.parentItem, boot.coll!.Enabled));
        place.Run(1f);
        // The new boot carries the archive index of the old one, so it takes over that entry.
        Assert.Equal((press, boot.archiveData.index), (Item("shoeshopbootnew").parentItem, Item("shoeshopbootnew").archiveData.index));
        AssertOpenAndIdle(press);
        ComeBack();
        place.Run(0.5f);
        AssertOpenAndIdle((JawClamperItem)Item(Press));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_run_ends_also_when_the_item_is_gone_or_has_nothing_to_become(bool isGone)
    {
        var press = place.Add<JawClamperItem>("stubbornpress", x: 5);
        var pear = Feed(press, "pear");
        Assert.True(press.isMoving);
        if (isGone) pear.RemoveSelf();
        place.Run(3f);
        AssertOpenAndIdle(press);
    }

    [Fact]
    public void It_takes_only_what_it_knows_and_nothing_once_it_is_shut()
    {
        Assert.Null(Feed(place.Add(Press, x: 5), "pear").parentItem);
        place.Run(1f);
        // This tap shuts the press, and it must still be shut after ComeBack to turn down a boot
        // it would otherwise take.
        Tap(Press);
        ComeBack();
        Assert.Null(Feed(Item(Press), Boot).parentItem);
    }

    [Fact]
    public void The_changer_lowers_one_platform_before_it_raises_the_next_and_keeps_which()
    {
        place.Scene.SetBehaviour<ItemChangerAItem>("barechanger");
        place.Add("barechanger", x: 2);
        place.Add("tablelong", x: 7);
        place.Add("tabledesk", x: 13);
        ComeBack();
        AssertHeights(0, -1);
        Tap("barechanger");
        // Height 0 is up and -1 is down. The first is halfway while the second has not stirred, so
        // the two moves follow one another.
        AssertHeights(-0.5f, -1);
        Assert.Equal((false, true), (Item("tablelong").coll!.Enabled, Item("tabledesk").coll!.Enabled));
        // The second tap comes during the change and must not count, or the platforms would be on
        // their way back to 0 and -1.
        Tap("barechanger", thenWait: 3.5f);
        AssertHeights(-1, 0);
        Assert.Null(Item("barechanger").audioPlayer);
        ComeBack();
        AssertHeights(-1, 0);
        Tap("barechanger", thenWait: 4.5f);
        AssertHeights(0, -1);
    }

    void AssertHeights(float first, float second)
    {
        Assert.Equal(first, Item("tablelong").model!.LocalPosition.Y, 0.05f);
        Assert.Equal(second, Item("tabledesk").model!.LocalPosition.Y, 0.05f);
    }
}
