/*
 * Checks which things busts, a mole and a pair of hands accept on their named parts, and what they
 * still hold after a reload. Each test adds a holder and hands it things through Give, then reads
 * parentItem on the thing or childItems on the holder to see what was taken. After Reloaded the
 * tests go on with the holder it returns and fetch the held things again by id.
 */
namespace Brambletown.Game.Tests;

public sealed class JewelryHolderTests : LinkedThingTests
{
    static Node Part(BaseItem holder, string name) => holder.model!.Find(name)!;

    /// <summary>
    /// Returns the thing whether or not the holder took it, so a refusal shows up as a null
    /// parentItem in the test.
    /// </summary>
    BaseItem Give(string id, BaseItem holder, string part)
    {
        var thing = Place.Add(id, x: 15);
        Place.Give(thing, Part(holder, part));
        return thing;
    }

    [Fact]
    public void A_bust_wears_what_people_wear_and_also_the_next_time()
    {
        var bust = Place.Add("clothesshopbust", x: 6);
        string[] worn = ["bodyitem7", "headitem78", "facemask1"];
        Give(worn[0], bust, "Body");
        Give(worn[1], bust, "Head");
        Give(worn[2], bust, "Face");
        AssertWorn();
        bust = Reloaded(bust);
        AssertWorn();

        // Reads the captured variable bust, so the second call checks the reloaded holder.
        void AssertWorn()
        {
            Assert.Equal(worn, bust.childItems.Select(item => item.itemData.id));
            Assert.All([worn[0], worn[2]], id => Assert.True(Item(id).model!.Find("DragModel")!.Active));
        }
    }

    [Fact]
    public void The_mole_tries_on_one_pair_of_glasses_and_nothing_else()
    {
        var mole = Place.Add("clothesshopmole", x: 6);
        // This refusal meets an empty mole, so it concerns the thing itself; the last one comes
        // while a pair is already worn.
        Assert.Null(Give("faceitem117", mole, "Face").parentItem);
        Assert.Same(mole, Give("faceitemg3", mole, "Face").parentItem);
        Assert.Null(Give("faceitemg9", mole, "Face").parentItem);
    }

    [Fact]
    public void A_hand_takes_something_only_while_the_holder_is_empty_but_keeps_it_for_good()
    {
        var bust = Place.Add("barebust", x: 6);
        // The toy has to come before the hat, because the hand takes something only while nothing
        // else is on the bust.
        var toy = Give("holdnut", bust, "LeftHand");
        var hat = Give("helmet", bust, "Head");
        Assert.Equal([bust, bust], [toy.parentItem, hat.parentItem]);
        // The hat comes back first.
        bust = Reloaded(bust);
        Assert.Equal(["helmet", "holdnut"], bust.childItems.Select(item => item.itemData.id));

        // The helmet stays on the bust, so the same hand that took the toy before now refuses it.
        toy = Item("holdnut");
        Place.Drop(toy, 12, 1);
        Place.Give(toy, Part(bust, "LeftHand"));
        Assert.Null(toy.parentItem);
    }

    [Fact]
    public void A_thing_is_the_right_way_round_in_either_hand()
    {
        var hands = Place.Add("clothesshophands", x: 6);
        var toy = Place.Add("holdnut", x: 12);
        toy.itemData.holdFlip = ItemData.HOLD_FLIP.RightFlip;
        foreach (var (hand, isFront) in new[] { ("LeftHand", true), ("RightHand", false) })
        {
            Place.Give(toy, Part(hands, hand));
            Assert.Equal((hands, isFront), (toy.parentItem, toy.IsFrontSide()));
            Place.Drop(toy, 12, 1);
            Assert.True(toy.IsFrontSide());
        }
    }
}
