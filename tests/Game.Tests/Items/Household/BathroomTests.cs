/*
 * Tests bins, toilets, flush tanks and tissue boxes: what they swallow or refuse, how long their
 * movements last and what they remember. Swallows is the probe for the bins; it drops a fresh pear
 * at a height above a mouth, waits half a second and looks whether the pear is destroyed. The
 * limits are tested in pairs of heights just inside and just outside. Reloaded returns the item to
 * go on with, so the tests put it in place of the old one.
 */
namespace Brambletown.Game.Tests;

public sealed class BathroomTests : LinkedThingTests
{
    /// <summary>Lets a pear go so far above a node of the bin, and tells whether it is gone.</summary>
    bool Swallows(BaseItem bin, float above, string mouth = "DestroyPoint")
    {
        var (pear, at) = (Place.Add("pear", x: 1.5f), bin.model!.Find(mouth)!.Position);
        Place.Drop(pear, at.X, at.Y + above);
        Place.Run(0.5f);
        if (pear.isDestroy) return true;
        // A refused pear is taken away, so that it doesn't lie in the way of the next probe.
        pear.RemoveSelf();
        return false;
    }

    [Theory]
    [InlineData("hoteltoilet")]
    [InlineData("pizzeriabin")]
    [InlineData("artstudiobin")]
    public void It_swallows_only_with_its_lid_open_and_remembers_that(string id)
    {
        var bin = Place.Add(id, x: 6);
        Assert.False(Swallows(bin, above: 0.1f));
        Tap(bin, thenWait: 0.6f);
        // The reload comes between opening and swallowing, so the pear is taken only if the open
        // lid has been kept.
        bin = Reloaded(bin);
        Assert.True(Swallows(bin, above: 0.1f));
        Assert.Equal(1, Place.TimesHeard(bin.itemData.clickSound![0]));
        // Gives the bin time to finish with the pear before the tap that is to shut it.
        Place.Run(1f);
        Tap(bin, thenWait: 0.6f);
        Assert.False(Swallows(bin, above: 0.1f));
    }

    /// <summary>Children offer one toy after the other.</summary>
    [Theory]
    [InlineData("bin")]
    [InlineData("bin", 1.5f)]
    [InlineData("binfrog")]
    [InlineData("binfrog", 1.5f)]
    [InlineData("binpaper")]
    [InlineData("binpenguin")]
    [InlineData("arcadebin")]
    public void What_a_bin_refuses_does_not_hide_it(string id, float above = 0.1f)
    {
        var bin = Place.Add(id, x: 8);
        for (var i = 0; i < 12; i++)
        {
            // Teddy and drum take turns, twelve toys in all, and none is removed. They pile up
            // around the bin as they would in play, and at the end enough of it must still be in
            // reach.
            var toy = Place.Add(i % 2 == 0 ? "teddy" : "drum", x: 3);
            var at = bin.GetDestroyPoint().Position;
            Place.Drop(toy, at.X, at.Y + above);
            Place.Run(0.7f);
            Assert.False(toy.isDestroy);
        }
        Assert.True(Sight.ReachOf(bin) > 0.3f, $"{Sight.ReachOf(bin)}");
    }

    /// <summary>Nobody offers twelve of them, and for something large there may be room only far away.</summary>
    [Fact]
    public void Furniture_stays_before_a_bin()
    {
        var (bin, chair) = (Place.Add("binpenguin", x: 8), Place.Add("chair", x: 3));
        Place.Drop(chair, 8, bin.GetDestroyPoint().Position.Y);
        Place.Run(0.7f);
        Assert.Equal(8, chair.GetPosition().X, tolerance: 0.1f);
    }

    [Fact]
    public void The_toilet_takes_nothing_from_high_above_and_its_squash_keeps_its_scale()
    {
        var toilet = Place.Add("hoteltoilet", x: 6);
        Tap(toilet);
        Assert.False(Swallows(toilet, above: 0.43f));
        // The limit lies between 0.37 and 0.43 above the mouth.
        Assert.True(Swallows(toilet, above: 0.37f));
        Assert.True(toilet.model!.LocalScale.X > 1);
        // Swallows has already let half a second pass, in which the squash is still going on.
        // After 0.3 more the scale has to be exactly one again, or each pear would leave the
        // toilet a little wider.
        Place.Run(0.3f);
        Assert.Equal(Vector2.One, toilet.model.LocalScale.XY);
    }

    [Fact]
    public void The_tomato_neither_shuts_nor_swallows_while_it_chews()
    {
        var bin = Place.Add("pizzeriabin", x: 6);
        Tap(bin);
        Assert.False(Swallows(bin, above: -0.05f));
        Assert.True(Swallows(bin, above: 0.05f));
        // The pear from the line above is still being chewed, so a second one right over the mouth
        // is refused.
        Assert.False(bin.CanDestroyItem(Place.Add("pear", x: 6, y: 3), 0));
        // State 1 is open. The touch must neither shut the lid nor be heard, so the one sound is
        // that of the first tap.
        bin.QuicklyTouch(null);
        Assert.Equal((1, 1), (bin.archiveData.state, Place.TimesHeard("sound_plush")));
    }

    [Fact]
    public void The_paint_tin_ignores_a_tap_while_its_lid_swings_and_follows_a_finger()
    {
        var bin = Place.Add("artstudiobin", x: 6);
        Tap(bin, thenWait: 0.1f);
        // The second tap comes 0.1 seconds after the first, while the lid is moving. Had it
        // counted, the state would be back at 0.
        Tap(bin, thenWait: 0.6f);
        Place.Drop(bin, 10, 1);
        Assert.Equal((1, 10), (bin.archiveData.state, MathF.Round(bin.GetPosition().X)));
    }

    [Theory]
    [InlineData("DestroyPoint0")]
    [InlineData("DestroyPoint1")]
    public void The_nearer_of_two_mouths_swallows(string mouth)
    {
        var bins = Place.Add("busstationbins", x: 6);
        // The limit lies between 0.35 and 0.25 below the mouth, and it is tested for both mouths.
        Assert.False(Swallows(bins, above: -0.35f, mouth));
        Assert.True(Swallows(bins, above: -0.25f, mouth));
        Assert.Equal(mouth, bins.GetDestroyPoint().Name);
    }

    [Theory]
    [InlineData("pear", -0.6f, true)]
    [InlineData("pear", 0.6f, false)]
    [InlineData("orange", -0.6f, false)]
    public void A_bin_with_a_flap_takes_only_what_its_row_lists_and_only_there(string id, float x, bool isTaken)
    {
        var (bin, thing) = (Place.Add("bareflapbin", x: 6), Place.Add(id, x: 1.5f));
        // The mouth's height is right in all three rows, so the side and the row's list decide: a
        // pear at 5.4 goes in, one at 6.6 doesn't, and an orange at 5.4 doesn't either.
        Place.Drop(thing, 6 + x, bin.GetDestroyPoint().Position.Y);
        Place.Run(0.5f);
        Assert.Equal(isTaken, thing.isDestroy);
    }

    /// <summary>It hangs lower than the bin then. What is put down before the bin stays there, and so does what lies beside it.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0.7f, 0, false)]
    [InlineData(0, -0.5f, false)]
    public void A_tall_thing_is_swallowed_once_its_middle_is_over_the_mouth(float x, float y, bool isTaken)
    {
        var (bin, tall) = (Place.Add("binfrogstanding", x: 6, y: 2), Place.Add("furnitureshopostrich", x: 1.5f));
        bin.AddCreateItem(tall);
        // The way that brings the middle of its collider onto the mouth. Added to its own
        // position, it tells where to let go.
        var way = bin.GetDestroyPoint().Position.XY - tall.coll!.Bounds.Center;
        // Makes sure that the case is the one meant: with its middle over the mouth, the thing's
        // own position is lower than the bin's.
        Assert.True(tall.GetPosition().Y + way.Y < bin.GetPosition().Y);
        Place.Drop(tall, tall.GetPosition().X + way.X + x, tall.GetPosition().Y + way.Y + y);
        Place.Run(0.5f);
        Assert.Equal(isTaken, tall.isDestroy);
    }

    [Theory]
    [InlineData("hoteltank")]
    [InlineData("hoteltankelephant")]
    public void A_flush_lasts_three_seconds_whatever_is_tapped_meanwhile(string id)
    {
        var tank = Place.Add(id, x: 6);
        Tap(tank, thenWait: 1.3f);
        Tap(tank, thenWait: 1.3f);
        Assert.Equal(("sound_toilet_flush", 1), (LoopOf(tank), Clicks));
        // About 3.1 seconds after the first tap it is quiet. If the second tap had started the
        // flush again, it would go on until 4.3.
        Place.Run(0.5f);
        Assert.Null(LoopOf(tank));
    }

    [Fact]
    public void A_lever_that_was_cut_short_starts_from_its_rest()
    {
        var tank = Place.Add("hoteltankelephant", x: 6);
        var trunk = tank.model!.Find("Pole")!;
        Tap(tank, thenWait: 0.45f);
        Assert.InRange(trunk.LocalRotation, 75, 90);
        // Cuts the swing short near its far end. The trunk has to go back to 0 and the sound has
        // to stop, with no time passing.
        tank.IsDIYModel(true, resetPlaceResult: false);
        Assert.Equal((0, null), (trunk.LocalRotation, LoopOf(tank)));
        tank.IsDIYModel(false, resetPlaceResult: false);
        Tap(tank, thenWait: 0.05f);
        // So soon after a tap the trunk has turned just a little. A swing that went on from the
        // old angle would be far above 25.
        Assert.InRange(trunk.LocalRotation, 1, 25);
    }

    [Fact]
    public void The_hen_has_five_tissues_and_another_for_each_that_is_thrown_away()
    {
        var box = Place.Add("hoteltissuebox", x: 6);
        // The sixth touch finds the box empty, so there are five tissues and not six.
        for (var i = 0; i < 6; i++)
        {
            box.QuicklyTouch(null);
            Place.Run(0.6f);
        }
        box = Reloaded(box);
        Assert.Equal((5, false), (Place.Scene.GetItemsById("hoteltissue").Count(), IsShown(box, "Tissue")));
        Item("hoteltissue").RemoveSelf();
        Assert.True(IsShown(box, "Tissue"));
    }

    [Fact]
    public void A_box_to_pull_from_rustles_and_offers_the_next()
    {
        // Has to come before Add, which asks for this type by name.
        Place.Scene.SetBehaviour<TissueBoxItem>("laundrybeadtub");
        var box = Place.Add<TissueBoxItem>("laundrybeadtub", x: 6);
        box.CreateItem(needSort: true);
        // Pulling out the one that sticks out rustles once and puts the next in its place, so
        // there is one child again.
        box.ReleaseAllAttachItems();
        Assert.Equal((1, 1), (box.childItems.Count, Place.TimesHeard("sound_paper")));
    }
}
