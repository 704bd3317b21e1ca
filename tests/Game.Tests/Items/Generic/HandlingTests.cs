/*
 * Checks that an item's look and depth follow what is done with it: hanging, being held, carried,
 * worn, touched or put down. Each test furnishes its own TestPlace, plays the finger with Press,
 * Hold, Release or Tap, lets time pass with Run, and reads the child nodes of the model. Entering
 * the bare room again stands for a save and a load, so items are looked up by id afterwards. Run
 * counts seconds when given a float and frames when given an int.
 */
namespace Brambletown.Game.Tests;

public sealed class HandlingTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Looks the item up afresh at each call, so that it still fits after the room was entered
    /// again.
    /// </summary>
    BaseItem Get(string id) => place.Scene.GetItemById(id)!;

    bool Shows(string id, string node) => Get(id).model!.Find(node)!.Active;

    /// <summary>
    /// Puts a new character at x 12, clear of the other things, and gives the item to the first
    /// slot of that kind in its tree. First throws if the character has no such slot.
    /// </summary>
    void GiveToSomebody(BaseItem item, ItemComponentTrigger.Type part) =>
        place.Give(item, place.Add("character7", x: 12).Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == part).Node);

    [Theory]
    [InlineData("towelfish", "B")]
    [InlineData("fox", "DragModel")]
    public void On_a_hook_it_hangs_by_the_top_of_its_other_look_also_after_a_save(string id, string look)
    {
        place.Add("coathook", x: 6, y: 5);
        // Measured before it hangs, to be compared once it is off the hook.
        var height = place.Add(id, x: 3).GetHeight();
        Assert.False(Shows(id, look));
        place.Drop(Get(id), 6, 4);
        place.Run(2f);
        // The first round looks at the item as it was hung, the second at the one that was loaded.
        // The hook is at 5, and there the item's upper edge must be.
        for (var time = 0; time < 2; time++)
        {
            Assert.True(Shows(id, look));
            Assert.Equal(5, Get(id).coll!.Bounds.Max.Y, 0.06f);
            place.Enter(TestPlace.BareRoom);
        }
        place.Drop(Get(id), 10, 1);
        Assert.Equal((false, height), (Shows(id, look), Get(id).GetHeight()));
    }

    [Theory]
    [InlineData("museumtorch", "DragModel")]
    [InlineData("circusjugglingballs", "Anim")]
    public void It_works_while_it_is_on_and_carried(string id, string look)
    {
        place.Hold(place.Add(id, x: 3), 5, 3);
        // The other look takes the place of the plain picture, whose renderer is off meanwhile.
        Assert.Equal((true, false), (Shows(id, look), Get(id).model!.GetComponent<SpriteRenderer>()!.Enabled));
        place.Release();
        place.Run(2f);
        Assert.False(Shows(id, look));
        GiveToSomebody(Get(id), ItemComponentTrigger.Type.LeftHand);
        place.Enter(TestPlace.BareRoom);
        Assert.True(Shows(id, look));
        // A tap switches it off though it is still in the hand, and the next entry shows that this
        // was saved.
        place.Tap(Get(id));
        Assert.False(Shows(id, look));
        place.Enter(TestPlace.BareRoom);
        Assert.False(Shows(id, look));
    }

    [Fact]
    public void The_hat_shows_its_back_unless_it_is_put_down()
    {
        place.Hold(place.Add("sunhat", x: 3), 5, 3);
        Assert.True(Shows("sunhat", "Back"));
        place.Release();
        place.Run(2f);
        Assert.False(Shows("sunhat", "Back"));
        GiveToSomebody(Get("sunhat"), ItemComponentTrigger.Type.Head);
        place.Enter(TestPlace.BareRoom);
        Assert.True(Shows("sunhat", "Back"));
    }

    [Fact]
    public void Sprinkles_have_the_colour_of_their_row()
    {
        var jar = place.Add("sprinkles", x: 3);
        place.Hold(jar, 5, 3);
        Assert.Equal(jar.itemData.color, jar.dragEfc!.GetComponentsInTree<ParticleEmitter>().Single().UpperStartColor);
    }

    [Theory]
    [InlineData(0.2f)]
    [InlineData(2f)]
    public void The_carpet_changes_its_depth_but_its_picture_stays_whenever_it_is_saved(float savedAfter)
    {
        place.Add("theatrecarpet", x: 3, y: 1);
        // The first tap lifts the position from 1 to 1.72 and the second brings it back to 1,
        // while the model stays at 1 both times. Each sound is counted once, so loading must not
        // play it again.
        foreach (var (y, sound) in new[] { (1.72f, "sound_sparkle"), (1, "sound_plush") })
        {
            // One fixed point serves both taps, because the picture doesn't move with the
            // position.
            place.Tap(new Vector2(3, 1.3f));
            place.Run(savedAfter);
            place.Enter(TestPlace.BareRoom);
            Assert.Equal(y, Get("theatrecarpet").GetPosition().Y, 0.01f);
            Assert.Equal(1, Get("theatrecarpet").model!.Position.Y, 0.01f);
            Assert.Equal(1, place.TimesHeard(sound));
        }
    }

    /// <summary>Its row names heights of the place: whoever moves it in the drawing must change them too, or it jumps.</summary>
    [Fact]
    public void The_carpet_rolls_out_where_it_lies_in_the_foyer()
    {
        place.Enter(58);
        var carpet = Get("theatrecarpet");
        var foot = carpet.model!.Position.Y;
        carpet.QuicklyTouch(null);
        place.Run(seconds: 2);
        // The position must rise by more than half a unit while the model keeps its height.
        Assert.True(carpet.GetPosition().Y > foot + 0.5f);
        Assert.Equal(foot, carpet.model.Position.Y, 0.01f);
    }

    [Fact]
    public void The_carpet_rolls_out_wherever_it_lies_in_a_house()
    {
        place.Enter(TestPlace.BareHouse);
        var carpet = place.Add("pack6theatrecarpet", x: 3, y: 0.4f);
        carpet.QuicklyTouch(null);
        place.Run(seconds: 2);
        // In a house neither height changes; the state alone tells that it is rolled out.
        Assert.Equal((0.4f, 0.4f, 1), (carpet.GetPosition().Y, carpet.model!.Position.Y, carpet.archiveData.state));
    }

    [Fact]
    public void A_part_is_seen_only_under_the_finger_and_an_effect_only_during_the_drag()
    {
        // Behaviours and scriptParams are set before the items are added, so that these are made
        // with them.
        place.Scene.SetBehaviour<TouchDownShowItem>("lidgadget");
        place.Scene.SetBehaviour<DragEffectItem>("sprinkles");
        SceneModel.Instance.GetItemData("lidgadget")!.scriptParams = "Open";
        place.Press(place.Add("lidgadget", x: 10));
        place.Run(2);
        Assert.True(Shows("lidgadget", "Open"));
        place.Release();
        place.Run(2);
        Assert.False(Shows("lidgadget", "Open"));

        for (var time = 0; time < 2; time++)
        {
            place.Hold(place.Add("sprinkles", x: 3), 5, 3);
            // The second round adds another jar with the same id, so the one in the hand is found
            // by isDrag. The effect is kept to be looked at after the release.
            var effect = place.Scene.GetItemsById("sprinkles").Single(jar => jar.isDrag).dragEfc!;
            Assert.True(effect.Active);
            place.Release();
            place.Run(2);
            Assert.False(effect.Active);
        }
    }
}
