/*
 * Checks dressing and undressing of people, mannequins, hooks and piles. Most tests use the Give
 * helper, which first moves the garment to a free spot and then drops it on the wearer's chest;
 * others call ChangeTops directly where the finger doesn't matter. A piece that is replaced
 * becomes an item of the scene again, so the tests look for it by id and check its parent, place
 * and scale. The ids of the worn tops, trousers and shoes tell what somebody has on, with 0 for
 * nothing. Where a room is entered again, things are found by their archive index or id.
 */
namespace Brambletown.Game.Tests;

/// <summary>Clothes are dropped on people, and what they wore falls to their feet.</summary>
public sealed class DressTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_new_shirt_takes_the_place_of_the_one_somebody_came_in()
    {
        var (annie, blue) = (place.Add<CharacterItem>("annie", x: 10, y: 2), place.Add<ClothingItem>("blueshirt", x: 4));
        Give(blue, annie);
        Assert.Same(annie, blue.parentItem);
        // While it is worn the item itself is hidden; the body shows the shirt by its id instead.
        Assert.False(blue.Node.Active);
        Assert.Equal((9002, 0), (annie.GetTopsId(), annie.GetTopsIconId()));
        Assert.Equal(1, place.TimesHeard("sound_explode"));

        // The test never added a red shirt: it becomes an item only when it comes off, with the
        // same icon that Annie wore.
        var red = (ClothingItem)place.Scene.GetItemById("redshirt")!;
        Assert.Equal(3, red.topsIconId);
        Assert.False(red.CanDestory());
        // It lands half her width to the right and 0.2 lower, so beside her and a little in front.
        Assert.Equal(new(10 + annie.GetWidth() / 2, 1.8f), red.GetPosition().XY);
        Assert.True(red.Node.Active);

        Give(red, annie);
        Assert.Equal((9001, 3), (annie.GetTopsId(), annie.GetTopsIconId()));
        // The blue shirt was an item before, so the same object comes back, free and visible.
        Assert.Equal((null, true), (blue.parentItem, blue.Node.Active));
    }

    [Fact]
    public void A_gown_takes_off_trousers_and_shoes_too()
    {
        var (annie, gown) = (place.Add<CharacterItem>("annie", x: 10, y: 2), place.Add<ClothingItem>("gown", x: 4));
        Give(gown, annie);
        Assert.Equal((42, 0, 0), (annie.GetTopsId(), annie.GetPantsId(), annie.GetShoesId()));
        // What the gown replaced must not be lost: each piece lies in the scene as an item.
        Assert.All(["redshirt", "jeans", "boots"], id => Assert.NotNull(place.Scene.GetItemById(id)));
    }

    [Theory]
    [InlineData(0, null)]
    [InlineData(0.5f, null)]
    [InlineData(0.5f, "shoeshopchair")]
    public void Shoes_go_on_from_the_knees_down(float height, string? seat)
    {
        var (annie, shoes) = (place.Add<CharacterItem>("annie", x: 10, y: 2), place.Add("shoes8", x: 4));
        if (seat != null)
        {
            var chair = place.Add(seat, x: 14);
            // Dropping sets her own position, which is sitY below her seat, so this brings the
            // seat to the chair's point.
            place.Drop(annie, chair.GetSitPoint().Position.X, chair.GetSitPoint().Position.Y - annie.sitY);
            Assert.Same(chair, annie.parentItem);
        }
        // Read after she has sat down, as the height counts from where she is now.
        place.Drop(shoes, annie.leftLeg!.lowerLeg!.Position.X, annie.GetPosition().Y + height);
        Assert.Equal((annie, shoes.itemData.shoesId), (shoes.parentItem, annie.GetShoesId()));
    }

    [Fact]
    public void What_somebody_takes_off_one_after_the_other_lies_side_by_side()
    {
        var annie = place.Add<CharacterItem>("annie", x: 10, y: 2);
        string[] worn = ["tops1", "tops2", "tops3", "tops4", "tops5"];
        foreach (var id in worn) Give(place.Add(id, x: 4), annie);
        place.Run(2f);
        var lying = place.Scene.GetAllItem().FindAll(item => item is Garment && item.parentItem != annie);
        // Five are expected at least: the shirt she came in and the first four of these. The fifth
        // is still on her.
        Assert.True(lying.Count >= worn.Length);
        Assert.All(lying, item => Assert.Null(item.parentItem));
        // Two garments at one spot would leave only one to be seen, so as many places as garments
        // are needed.
        Assert.Equal(lying.Count, lying.Select(item => item.GetPosition().XY).Distinct().Count());
        var (shoes, width) = (annie.coll!.Bounds.Min + new Vector2(0, 0.1f), annie.GetWidth());
        // Ten points across her width, at 0.05, 0.15 and so on up to 0.95 of it, just above her
        // feet. At least six must still touch her and not a garment, or nobody could take hold of
        // her shoes.
        Assert.InRange(Enumerable.Range(0, 10).Count(i => ItemTouchPoint.TouchedAt(shoes + new Vector2((i + 0.5f) * width / 10, 0)) == annie), 6, 10);
    }

    [Fact]
    public void At_the_right_end_of_a_place_clothes_land_on_the_other_side()
    {
        var annie = place.Add<CharacterItem>("annie", x: place.Scene.GetMapBorder() - 0.5f, y: 2);
        annie.ChangeTops(place.Add<ClothingItem>("blueshirt", x: 4), needUpdateOperateTime: false);
        place.Run(2f);
        // On the right the map ends within half a unit, so the shirt goes half her width to the
        // left instead.
        Assert.Equal(annie.GetPosition().X - annie.GetWidth() / 2, place.Scene.GetItemById("redshirt")!.GetPosition().X, 0.01f);
    }

    [Fact]
    public void Everybody_refuses_what_is_made_for_another_age()
    {
        var people = new[] { place.Add<CharacterItem>("ida", x: 6, y: 2), place.Add<CharacterItem>("bo", x: 10, y: 2), place.Add<CharacterItem>("pip", x: 14, y: 2) };
        var clothes = new[] { place.Add("blueshirt", x: 1), place.Add("playsuit", x: 2), place.Add("sleepsuit", x: 3) };
        // Garment and person with the same index belong together. The other two are tried first,
        // while nobody wears the garment yet.
        for (var i = 0; i < 3; i++)
        {
            Give(clothes[i], people[(i + 1) % 3]);
            Give(clothes[i], people[(i + 2) % 3]);
            Assert.False(clothes[i].parentItem is CharacterItem);
            Give(clothes[i], people[i]);
            Assert.Same(people[i], clothes[i].parentItem);
            // All three garments have the same tops id, so the id alone can't tell for which age
            // one is made.
            Assert.Equal(9002, people[i].GetTopsId());
        }
    }

    [Fact]
    public void What_comes_off_somebody_who_is_being_carried_is_as_large_as_ever()
    {
        var (annie, blue, red) = (place.Add<CharacterItem>("annie", x: 10, y: 2), place.Add<ClothingItem>("blueshirt", x: 4), place.Add<ClothingItem>("redshirt", x: 6));
        annie.ChangeTops(blue, needUpdateOperateTime: false);
        place.Hold(annie, 12, 5, finger: 1);
        // The blue shirt comes off while she is in the air at the finger, and must keep nothing of
        // her parent or scale.
        annie.ChangeTops(red, needUpdateOperateTime: false);
        place.Run(2f);
        Assert.Equal((null, true, 1), (blue.parentItem, blue.Node.Active, blue.Node.Scale.Y));
    }

    [Fact]
    public void A_shirt_on_a_hook_hangs_there_again_the_next_time()
    {
        var (hook, shirt) = (place.Add("barehook", x: 10, y: 5), place.Add<ClothingItem>("blueshirt", x: 4));
        place.Drop(shirt, 10, hook.model!.Position.Y);
        place.Run(2f);
        Assert.Same(hook, shirt.parentItem);
        Assert.Equal(FoldableGarment.State.Unfold, shirt.state);

        place.Enter(TestPlace.BareRoom);
        // The index stays the same when the room is entered again, so it finds this very shirt and
        // not another with its id.
        var back = place.Scene.GetItem(shirt.archiveData.index)!;
        Assert.Equal(shirt.GetPosition().XY, back.GetPosition().XY);
    }

    [Theory]
    [InlineData("tops2")]
    [InlineData("pants1")]
    [InlineData("childclothing1")]
    [InlineData("babyclothing1")]
    public void Clothes_lie_in_a_pile_and_only_the_uppermost_can_be_worn_or_hung_up(string id)
    {
        var (hanger, ida) = (place.Add("costumehanger", x: 14, y: 6), place.Add<CharacterItem>("ida", x: 10, y: 2));
        var (lower, upper) = (place.Add<FoldableGarment>(id, x: 4), place.Add<FoldableGarment>("tops1", x: 2));
        place.Drop(upper, 4, 1.3f);
        Assert.Same(lower, upper.parentItem);
        // Covered by another garment, the lower one can go neither onto a person nor onto a
        // hanger.
        Assert.False(lower.CanPlaceItem(ida) || lower.CanPlaceOnItem(hanger));
        lower.SetPosition(2, 5);
        Give(lower, ida);
        // The same once more by finger, as the answer above and the drop must agree.
        Assert.NotSame(ida, lower.parentItem);

        upper.ReleaseFromParent();
        // Out of the way, so that it can't be caught by the drop that follows.
        upper.SetPosition(8, 5);
        place.Drop(lower, 14, 5.5f);
        Assert.Equal((hanger, FoldableGarment.State.Unfold), (lower.parentItem, lower.state));
        // What hangs is unfolded, and no pile can begin on it.
        Assert.False(lower.CanPlaceItem(upper));
    }

    [Fact]
    public void An_outfit_has_legs_under_the_finger_also_when_it_comes_off_a_hanger()
    {
        var (hanger, suit) = (place.Add("costumehanger", x: 14, y: 6), place.Add<FoldableGarment>("childclothing1", x: 4));
        place.Drop(suit, 14, 5.5f);
        place.Run(1f);
        // On the hanger the legs are hidden, and the finger must bring them back as soon as it
        // takes the suit.
        Assert.Equal((hanger, false), (suit.parentItem, HasLegs()));
        place.Hold(suit, 8, 5);
        Assert.Equal((null, true), (suit.parentItem, HasLegs()));

        bool HasLegs() => suit.model!.Find("Body/LeftLeg")!.Active;
    }

    [Fact]
    public void A_shirt_that_is_let_go_over_another_one_lies_on_it_even_if_its_hem_is_lower()
    {
        var (lower, upper) = (place.Add("tops1", x: 4, y: 2), place.Add("tops2", x: 2, y: 2));
        // It is let go 0.1 lower than the other, so a rule that only takes things from above would
        // miss it.
        place.Drop(upper, 4, 2 - 0.1f);
        Assert.Same(lower, upper.parentItem);
    }

    [Fact]
    public void Of_somebody_in_armour_only_the_face_is_seen_until_they_get_up()
    {
        // This has to come before the chair is added, which is then created as an ArmourItem.
        place.Scene.SetBehaviour<ArmourItem>("barechair");
        var (armour, ida, hat) = (place.Add<ArmourItem>("barechair", x: 6), place.Add<CharacterItem>("ida", x: 12, y: 2), place.Add("hatnut", x: 2));
        ida.AttachItem(hat, DepthType.Front, BaseItem.AttachType.PutHead, updatePosition: true, attachTypeIndex: 0);
        Assert.False(armour.CanSit(hat));
        armour.AttachItem(ida, DepthType.Front, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        // Attaching alone hides nothing yet; that happens when time runs.
        Assert.True(ida.leftLeg!.transform.Active);
        place.Run(0.1f);
        Assert.Equal((false, false, true), (ida.leftLeg.transform.Active, ida.frontHair!.transform.Active, ida.head!.transform.Active));
        armour.ReleaseAttachItem(ida);
        // Getting up shows the legs at once but not the front hair, as she still has her hat on.
        // Simply showing all parts again would be wrong.
        Assert.Equal((true, false), (ida.leftLeg.transform.Active, ida.frontHair.transform.Active));
    }

    [Fact]
    public void A_knee_pad_hides_the_shoe_below_it_and_children_have_no_knees()
    {
        var (annie, tom, pad) = (place.Add<CharacterItem>("annie", x: 10, y: 2), place.Add<CharacterItem>("tom", x: 14, y: 2), place.Add("kneepad", x: 4));
        // Tom is a child, so the pad finds no place even when it is let go right on his leg.
        place.Give(pad, tom.leftLeg!.upperLeg!);
        Assert.Null(pad.parentItem);
        place.Give(pad, annie.leftLeg!.lowerLeg!);
        Assert.Same(annie, pad.parentItem);
        // Only the shoe on the side of the pad is hidden.
        Assert.Equal((false, true), (annie.leftLeg.shoes!.Active, annie.rightLeg!.shoes!.Active));
        annie.ReleaseAttachItem(pad);
        Assert.True(annie.leftLeg.shoes.Active);
    }

    [Theory]
    [InlineData("necklace")]
    [InlineData("facemask")]
    public void Some_things_take_their_shape_only_when_they_are_worn_or_held(string id)
    {
        var (annie, thing) = (place.Add<CharacterItem>("annie", x: 10, y: 2), place.Add(id, x: 4, y: 2));
        // This shape is off while the thing lies around, and on while a finger or a person has it.
        var worn = thing.model!.Find("DragModel")!;
        Assert.False(worn.Active);
        place.Hold(thing, 5, 5);
        Assert.True(worn.Active);
        place.Release();
        place.Run(2f);
        Assert.False(worn.Active);
        // Each is let go on the part that can wear it, the mask on the face and the necklace on
        // the body.
        place.Give(thing, id == "facemask" ? annie.face!.transform : annie.body!.transform);
        Assert.Same(annie, thing.parentItem);
        Assert.True(worn.Active);
    }

    [Fact]
    public void A_mannequin_wears_its_own_clothes_again_when_the_shop_opens_only_if_those_that_came_off_are_lost()
    {
        var mannequin = place.Add<CharacterDressingItem>("barefigure", x: 10, y: 2);
        mannequin.ChangeTops(null);
        mannequin = place.Reload(mannequin);
        // The shirt it took off still exists in the shop, so it stays bare; the trousers never
        // came off.
        Assert.Equal((0, 9001), (mannequin.GetTopsId(), mannequin.GetPantsId()));

        var shirt = Assert.Single(place.Scene.GetItemsById("redshirt"));
        Assert.False(shirt.CanDestory());
        // With its only shirt gone from the scene, the next opening gives it the shirt again.
        shirt.RemoveSelf();
        mannequin = place.Reload(mannequin);
        Assert.Equal((9001, 9001), (mannequin.GetTopsId(), mannequin.GetPantsId()));
    }

    /// <summary>A gown takes off trousers, and dungarees a shirt. What lies there isn't on the mannequin again the next day.</summary>
    [Fact]
    public void However_often_a_mannequin_is_dressed_no_clothes_are_added()
    {
        var figure = place.Add("barefigure", x: 10, y: 2).archiveData.index;
        // Indexes are kept instead of objects, because each day the room is entered anew and the
        // items are looked up again.
        var clothes = new[] { "gown", "blueshirt", "pants99" }.Select(id => place.Add(id, x: 4).archiveData.index).ToList();
        var counts = new List<int>();
        for (var day = 0; day < 9; day++)
        {
            Give(place.Scene.GetItem(clothes[day % 3])!, place.Scene.GetItem(figure)!);
            place.Enter(TestPlace.BareRoom);
            counts.Add(place.Scene.GetAllItem().Count(static item => item is Garment));
        }
        // The first round of three may bring out what the figure came in. From then on nothing may
        // be added, so the count after day three equals that after day nine.
        Assert.Equal(counts[2], counts[^1]);
    }

    [Fact]
    public void In_the_character_creator_one_thing_takes_the_place_of_another_and_the_record_knows()
    {
        var hats = new Catalogue<string>("", [("hats", ["hatnut", "helmet"])], id => [id]);
        var annie = Make<CharacterItem>("annie");
        var (hat, helmet, gown, shirt) = (Make<BaseItem>("hatnut"), Make<BaseItem>("helmet"), Make<ClothingItem>("gown"), Make<ClothingItem>("blueshirt"));
        annie.ChangeAttachItem(hat, BaseItem.AttachType.PutHead, hats, attachTypeIndex: 1);
        annie.ChangeTops(gown, needUpdateOperateTime: false);
        // The record links what she wears in the order it was put on.
        Assert.Equal([hat.archiveData.index, gown.archiveData.index], Links());
        // Unlike in the room, the gown leaves the id of the trousers as it was.
        Assert.Equal(9001, annie.GetPantsId());

        annie.ChangeAttachItem(helmet, BaseItem.AttachType.PutHead, hats, attachTypeIndex: 0);
        annie.ChangeTops(shirt, needUpdateOperateTime: false);
        // Asked for only after a second has run, so that the replaced things are gone by then.
        place.Run(1);
        Assert.Equal([helmet.archiveData.index, shirt.archiveData.index], Links());
        Assert.Same(helmet, annie.FindChildItem(hats, BaseItem.AttachType.PutHead));
        // Nothing falls to the floor here: what is replaced ceases to exist, and without the sound
        // of dressing.
        Assert.False(hat.IsAlive() || gown.IsAlive());
        Assert.Equal(0, place.TimesHeard("sound_explode"));

        IEnumerable<string> Links() => annie.archiveData.frontNodes!.Select(link => link.index);

        T Make<T>(string id) where T : BaseItem
        {
            place.Add(id, x: 1);
            // The test works with this second item, made for the interface; the one added above
            // stays in the room.
            return (T)place.Scene.CreateItem(id, 0, 0, isUIObj: true)!;
        }
    }

    /// <summary>Drops it on the chest. A finger takes what is on top, so it comes from a clear spot.</summary>
    void Give(BaseItem garment, BaseItem wearer)
    {
        garment.SetPosition(2, 5);
        // The wearer's model needs a child called Body, which mannequins and people both have.
        place.Give(garment, wearer.model!.Find("Body")!);
    }
}
