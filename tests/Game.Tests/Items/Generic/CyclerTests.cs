/*
 * Items that change their look with each tap are stepped through their whole round here. Look
 * turns the visible parts of an item into a string, so that two states can be compared without
 * knowing how the item stores them. Entering the place again builds the items anew, so each test
 * that does so fetches its item afresh before it goes on. The rest covers what hangs on the look:
 * sound, touch box, paint colour, size and the item that a change leaves behind.
 */
namespace Brambletown.Game.Tests;

public sealed class CyclerTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("portrait", 4)]
    [InlineData("pufferfish", 3)]
    [InlineData("sunblock", 5)]
    [InlineData("octopus", 5)]
    [InlineData("magicshopwand", 4)]
    public void Each_tap_shows_another_look_which_is_saved_and_after_the_last_comes_the_first(string id, int count)
    {
        var item = place.Add(id, x: 5);
        List<string> looks = [Look(item)];
        for (var i = 0; i < count; i++)
        {
            place.Tap(item);
            looks.Add(Look(item));
            place.Enter(TestPlace.BareRoom);
            item = place.Scene.GetItemById(id)!;
            Assert.Equal(looks[^1], Look(item));
        }
        // There is one look more than there are taps. For the portrait, five looks hold four
        // different ones, and the fifth equals the first.
        Assert.Equal((count, looks[0]), (looks.Distinct().Count(), looks[^1]));
    }

    [Fact]
    public void A_look_has_its_own_box_and_its_own_sound_or_else_a_click()
    {
        var fish = place.Add("pufferfish", x: 5);
        // The sounds go by the look that is reached: the first tap arrives at index 1 and squeaks,
        // the second at index 2, which has no entry, and clicks. Index 0 is not reached, so the
        // bubbles stay silent.
        fish.itemData.quicklyClickSound = ["sound_bubbles", "sound_squeak"];
        place.Tap(fish);
        place.Tap(fish);
        Assert.Equal((1, 1, 0), (place.TimesHeard("sound_squeak"), place.TimesHeard("sound_btn_1"), place.TimesHeard("sound_bubbles")));
        Assert.Equal(1.04f, fish.coll!.Size.X);
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("Save", 3)]
    public void The_knitting_ends_on_its_last_look_and_is_saved_only_if_its_row_says_so(string scriptParams, int afterwards)
    {
        place.Add("knitting", x: 5).itemData.scriptParams = scriptParams;
        // The row is changed after the item was added, so the place is entered again to build the
        // knitting from the changed row.
        place.Enter(TestPlace.BareRoom);
        var knitting = (ClickChangerIItem)place.Scene.GetItemById("knitting")!;
        for (var i = 0; i < 5; i++) place.Tap(knitting);
        // Three taps reach the last index, and the other two leave it there without another
        // sparkle.
        Assert.Equal((3, 1, 0), (knitting.index, place.TimesHeard("sound_sparkle"), place.TimesHeard("sound_btn_1")));
        // It has no more to show, and yet gives under the finger.
        place.Run(2);
        Assert.NotEqual(1, knitting.model!.LocalScale.Y);
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(afterwards, ((ClickChangerIItem)place.Scene.GetItemById("knitting")!).index);
    }

    [Fact]
    public void A_brush_takes_the_colour_when_it_is_put_in_and_at_every_tap()
    {
        var (pot, brush) = (place.Add("octopus", x: 5), place.Add<PaintBrushBItem>("artstudiobrushdip", x: 9));
        pot.AttachItem(brush, DepthType.Ahead, BaseItem.AttachType.Place, true, -1);
        // The attaching alone has coloured the brush, as the pot has not been touched yet.
        Assert.Equal(Color.FromBytes(255, 78, 99), brush.paintColor);
        pot.QuicklyTouch(null);
        Assert.Equal(Color.FromBytes(18, 124, 172), brush.paintColor);
    }

    [Fact]
    public void The_row_chooses_the_sprite_and_a_boot_is_felt_as_large_as_it_is()
    {
        Assert.Equal("pig", place.Add("shoeshopboxpig", x: 3).model!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
        foreach (var (id, height) in new[] { ("shoeshopbootchild", 0.69), ("shoeshopboot", 1.07) })
        {
            var boot = place.Add(id, x: 6);
            Assert.Equal(height, boot.coll!.Size.Y, 0.05);
            // The lower edge of the box, its centre less half its height, lies on the item's own
            // origin, so the boot is felt down to its sole.
            Assert.Equal(0, boot.model!.LocalPosition.Y + boot.coll.Offset.Y - boot.coll.Size.Y / 2, 0.001);
        }
    }

    [Fact]
    public void The_caterpillar_creeps_to_a_length_on_its_ruler_before_it_takes_another_tap()
    {
        var ruler = place.Add("shoeshopruler", x: 5);
        var sprite = ruler.model!.Find("Sprite")!.GetComponent<SpriteRenderer>()!;
        var before = sprite.DrawnSize;
        place.Tap(ruler);
        // This tap falls into the creeping and is lost. With the one after the six seconds, two
        // clicks are heard for three taps.
        place.Tap(ruler);
        place.Run(6f);
        Assert.InRange(sprite.DrawnSize.X, 1.4f, 3);
        // Only the width may change, or the caterpillar would grow thicker as it stretches.
        Assert.Equal((true, before.Y), (sprite.DrawnSize.X != before.X, sprite.DrawnSize.Y));
        place.Tap(ruler);
        Assert.Equal(2, place.TimesHeard("sound_btn_1"));
    }

    [Fact]
    public void A_nut_drops_from_its_palm_as_something_else()
    {
        place.Enter(4);
        var nut = place.Scene.GetItemById("palmnut")!;
        // These are read before the touch, which takes the nut out of its palm.
        var (palm, index, kinds) = (nut.parentItem!, nut.archiveData.index, nut.itemData.changeIds!);
        var height = nut.GetPosition().Y;
        nut.QuicklyTouch(null);
        place.Run(2f);
        // The new item has another id but keeps the nut's index, which picks it out from others of
        // the same kinds.
        var changed = Assert.Single(kinds.SelectMany(place.Scene.GetItemsById), item => item.archiveData.index == index);
        Assert.DoesNotContain(nut, palm.childItems);
        Assert.True(changed.GetPosition().Y <= height + 0.01f);
    }

    /// <summary>
    /// An emitter counts by whether it plays, a sprite by its name and colour. Hidden parts are
    /// left out, so showing or hiding a part changes the string too.
    /// </summary>
    static string Look(BaseItem item) => string.Join(' ', item.renders.Where(part => part.Node.IsShown)
        .Select(part => part is ParticleEmitter emitter ? $"{emitter.IsPlaying}" : $"{(part as SpriteRenderer)?.Sprite?.Name}{part.Color}"));
}
