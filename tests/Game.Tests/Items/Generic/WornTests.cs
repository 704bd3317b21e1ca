/*
 * Checks how things that are worn, held or tapped behave on a character, and whether they keep
 * that after place.Enter changes the room. A test adds items to its own TestPlace and brings them
 * to a trigger slot, either with place.Give or with Hand, which drops them beside a hand at a
 * chosen height. Get looks an item up by id on each call, so an assertion after a change of room
 * reads the item that the scene has then.
 */
using Slot = Brambletown.Game.ItemComponentTrigger.Type;
using Style = Brambletown.Game.ItemData.HOLD_HAND_STATE;

namespace Brambletown.Game.Tests;

public sealed class WornTests : IDisposable
{
    const string Adult = "character7", Child = "character23";

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    BaseItem Get(string id) => place.Scene.GetItemById(id)!;

    /// <summary>
    /// First throws if the character has no such slot, so a wrong id or slot fails here and not in
    /// a later assertion.
    /// </summary>
    Node Part(string id, Slot part) => Get(id).Node.GetComponentsInTree<ItemComponentTrigger>().First(slot => slot.type == part).Node;

    (Style, Style) Hands(string id) => (((CharacterItem)Get(id)).GetLeftHand()!.takeState, ((CharacterItem)Get(id)).GetRightHand()!.takeState);

    /// <summary>Lets it go beside a hand, with its foot so much above it.</summary>
    void Hand(string id, string to, Slot hand, float above)
    {
        var at = Part(to, hand).Position;
        // It goes 1.2 away from the body: with the character at 10, a hand at 9.5 gives 8.3 and
        // one at 10.5 gives 11.7.
        place.Drop(Get(id), at.X + (at.X < Get(to).GetPosition().X ? -1.2f : 1.2f), at.Y + above);
        place.Run(1.5f);
    }

    [Theory]
    [InlineData(Adult, Slot.LeftHand, -0.1f, Style.TwoHand1)]
    [InlineData(Adult, Slot.RightHand, -0.7f, Style.TwoHand8)]
    [InlineData(Child, Slot.RightHand, -0.1f, Style.TwoHand1)]
    [InlineData(Child, Slot.LeftHand, -0.7f, Style.TwoHand8)]
    public void The_barbell_lies_level_in_both_hands_as_high_as_it_was_given(string id, Slot hand, float above, Style style)
    {
        place.Add(id, x: 10);
        place.Add("circusbarbell", x: 4);
        Hand("circusbarbell", id, hand, above);
        // The first pass checks the hold as the drop made it, the second after a change of room.
        for (var time = 0; time < 2; time++)
        {
            Assert.Equal((style, style), Hands(id));
            Assert.Equal(10, Get("circusbarbell").coll!.Bounds.Center.X, 0.08f);
            // A bar that leaned would have a taller bounding box, so the height shows that it is
            // level.
            Assert.Equal(0.92f, Get("circusbarbell").coll!.Bounds.Size.Y, 0.05f);
            place.Enter(TestPlace.BareRoom);
            place.Run(1f);
        }
        Get("circusbarbell").ReleaseFromParent();
        Assert.Equal((0, (Style.Normal, Style.Normal)), (Get("circusbarbell").archiveData.state, Hands(id)));
    }

    [Theory]
    [InlineData(-0.1f, Style.TakeState2, 0.5f, -0.3f)]
    [InlineData(-0.7f, Style.TakeState1, 0.1f, 0.1f)]
    public void In_one_hand_a_hold_that_is_not_listed_is_the_grown_ups_or_else_the_rows(float above, Style style, float adultX, float childX)
    {
        place.Add(Adult, x: 10);
        var item = place.Add("onehandbarbell", x: 4);
        Hand("onehandbarbell", Adult, Slot.LeftHand, above);
        Assert.Equal((style, Style.Normal), Hands(Adult));
        Assert.Equal((adultX, childX), (item.GetHoldX(0), item.GetHoldX(1)));
    }

    [Fact]
    public void The_parrot_sits_on_the_hat_only_while_it_is_worn()
    {
        place.Add(Adult, x: 10);
        place.Give(place.Add("piratehat", x: 4), Part(Adult, Slot.Head));
        place.Enter(TestPlace.BareRoom);
        var parrot = Get("piratehat").model!.Find("Show")!;
        Assert.True(parrot.Active);
        // The parrot's node was fetched after the last change of room, so it still belongs to this
        // hat.
        place.Give(Get("piratehat"), Part(Adult, Slot.LeftHand));
        Assert.Equal((BaseItem.AttachType.LeftHandTake, false), (Get("piratehat").attachType, parrot.Active));
    }

    [Fact]
    public void The_nose_honks_only_when_the_player_puts_it_on_a_face()
    {
        place.Add(Adult, x: 10);
        place.Tap(place.Add("circusnose", x: 4));
        place.Give(Get("circusnose"), Part(Adult, Slot.LeftHand));
        // The count runs on through the test. The final 1 therefore also shows that entering a
        // room with the nose on doesn't honk again.
        Assert.Equal(0, place.TimesHeard("sound_toy_horn"));
        place.Give(Get("circusnose"), Part(Adult, Slot.Face));
        place.Enter(TestPlace.BareRoom);
        Assert.Equal((BaseItem.AttachType.PutFace, 1), (Get("circusnose").attachType, place.TimesHeard("sound_toy_horn")));
    }

    [Theory]
    [InlineData("1", 4, 4)]
    [InlineData("2", 6, -6)]
    [InlineData("3", 0, -6)]
    [InlineData("4", 0, 6)]
    public void The_crab_waves_out_and_back_whatever_is_tapped_meanwhile(string kind, float left, float right)
    {
        SceneModel.Instance.GetItemData("crab")!.scriptParams = kind;
        var crab = place.Add("crab", x: 4);
        // Share 1 expects the claws fully out after 30 frames, share 0 expects them back at rest
        // after 30 more. The second touch falls into the running wave and starts nothing, which is
        // why the click is heard once.
        foreach (var share in new[] { 1, 0 })
        {
            crab.QuicklyTouch(null);
            place.Run(30);
            // The remainder brings an angle into -180 to 180, so that 354 compares as -6.
            Assert.Equal(left * share, MathF.IEEERemainder(crab.model!.Find("LeftHand")!.LocalRotation, 360), 0.3f);
            Assert.Equal(right * share, MathF.IEEERemainder(crab.model.Find("RightHand")!.LocalRotation, 360), 0.3f);
        }
        Assert.Equal(1, place.TimesHeard("sound_btn_1"));
    }
}
