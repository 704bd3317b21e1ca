/*
 * Checks where a thing that is dragged in a house may stay, how it finds a free spot, which depth
 * it gets and what becomes of the things and people on it. Drop carries out a whole move, while
 * Hold, Move and Release are used where the state during the drag matters. Results are read from
 * isDIYPlaceSuccess, parentItem and the position; some tests also compare archiveData or enter the
 * house again to see that the place is kept.
 */
namespace Brambletown.Game.Tests;

/// <summary>Furniture is carried about in a house: where does it stay?</summary>
public sealed class DecorationTests : IDisposable
{
    readonly TestPlace place = new(TestPlace.BareHouse);

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("baresofa", 1.5f, null)]
    [InlineData("barepicture", 5, "housewallarea")]
    [InlineData("baredrape", 4, "housefrontarea")]
    public void Each_kind_stays_on_an_area_of_its_own(string id, float y, string? host)
    {
        var thing = Add(id, x: 5, y);
        place.Drop(thing, 9, y + 0.2f);
        Assert.True(thing.isDIYPlaceSuccess);
        Assert.Equal(host, thing.parentItem?.itemData.id);
        Assert.InRange(thing.GetPosition().X, 8, 10);
        // The saved height is relative to the parent, which matters for things that hang on an
        // area.
        Assert.Equal(thing.GetLocalPosition().Y, thing.archiveData.y, 2);

        // Nothing of its kind is there: it hovers, and is no part of anything.
        var elsewhere = y > 2 ? 1 : 5;
        // The sofa is sent up to 5, and the picture and the drape down to 1.
        place.Drop(thing, 9, elsewhere);
        Assert.False(thing.isDIYPlaceSuccess);
        Assert.Null(thing.parentItem);
        Assert.Equal(BaseItem.DragFloatAnimType.Float, thing.dragFloatAnimType);
    }

    [Fact]
    public void The_next_day_all_hang_and_lie_where_they_did()
    {
        var things = new[] { ("barepicture", 5f), ("barerug", 1), ("baredrape", 4), ("baresofa", 1) }.Select(thing => Add(thing.Item1, x: 5, thing.Item2)).ToList();
        foreach (var thing in things) place.Drop(thing, 9, thing.GetPosition().Y + 0.3f);
        place.Run(1f);
        // Plain values are taken before the house is entered again, because the items are then
        // looked up anew by id and compared with them.
        var before = things.ConvertAll(Describe);
        place.Enter(TestPlace.BareHouse);
        Assert.Equal(before, things.ConvertAll(thing => Describe(place.Scene.GetItemById(thing.itemData.id)!)));

        // Depth is rounded to four places instead of two, so that small changes in what lies
        // before what still show.
        static (string, string?, double, double, double) Describe(BaseItem thing) => (thing.itemData.id, thing.parentItem?.itemData.id,
            Math.Round(thing.GetPosition().X, 2), Math.Round(thing.GetPosition().Y, 2), Math.Round(thing.Node.Depth, 4));
    }

    [Fact]
    public void It_can_be_dragged_only_while_the_house_is_being_furnished()
    {
        var sofa = Add("baresofa", x: 5);
        sofa.IsDIYModel(false, false);
        place.Drop(sofa, 9, 1.5f);
        Assert.Equal(5, sofa.GetPosition().X);
    }

    [Fact]
    public void A_fridge_that_stands_still_in_town_follows_the_finger_here_and_then_opens()
    {
        var fridge = (ContainerItem)Add("decorfridge", x: 5);
        place.Drop(fridge, 0.5f, 1.2f);
        // Its glide to a free spot goes on.
        fridge.IsDIYModel(false, false);
        place.Run(1f);
        // The saved x is where the glide ends, so a glide cut short by the end of furnishing would
        // leave the two apart.
        Assert.Equal(fridge.archiveData.x, fridge.GetPosition().X, 2);
        Assert.InRange(fridge.GetPosition().X, 0.5f, 3);
        place.Tap(fridge.Node);
        place.Run(1f);
        Assert.False(fridge.IsClose());
    }

    [Theory]
    // At the left end of the room, and at the foot of the stairs.
    [InlineData(1.2f, 1.5f)]
    [InlineData(18.8f, 18.5f)]
    public void Over_a_border_it_goes_to_the_next_free_spot(float to, float end)
    {
        // Brings the border into view before the sofa is dragged there.
        CameraManager.Instance.SetPositionX(to);
        var sofa = Add("baresofa", to > 10 ? 15 : 5);
        place.Run(0.1f);
        place.Hold(sofa, to, 1);
        // Held over the border it can't stay; after the release it glides inwards, from 1.2 to
        // about 1.5 or from 18.8 to about 18.5, and counts as placed there.
        Assert.False(sofa.isDIYPlaceSuccess);
        place.Release();
        place.Run(1.2f);
        Assert.True(sofa.isDIYPlaceSuccess);
        Assert.Equal(end, sofa.GetPosition().X, 0.1f);
        Assert.Equal(sofa.GetPosition().X, sofa.archiveData.x, 2);
        Assert.False(sofa.IsHitDIYBorder(sofa.GetPosition().XY));
    }

    [Fact]
    public void A_rug_never_leaves_the_floor()
    {
        var rug = Add("barerug", x: 5);
        place.Hold(rug, 9, 6);
        // The finger is at 6, but the rug stops at 1.8, the upper limit of the floor, and so
        // counts as placed even while it is held.
        Assert.Equal(1.8f, rug.GetPosition().Y, 3);
        Assert.True(rug.isDIYPlaceSuccess);
        Assert.Equal("housefloorarea", rug.parentItem?.itemData.id);
    }

    [Fact]
    public void A_curtain_minds_no_border()
    {
        var drape = Add("baredrape", x: 5, y: 4);
        // A sofa is already refused at 1.2, so 0.3 would be well over the border for it.
        place.Drop(drape, 0.3f, 4);
        Assert.True(drape.isDIYPlaceSuccess);
    }

    [Fact]
    public void While_it_is_dragged_it_has_the_depth_at_which_it_would_stay()
    {
        var (sofa, other) = (Add("baresofa", x: 5, y: 0.5f), Add("baresofa", x: 9, y: 1));
        // A greater depth is further back. Held at 1.7 the sofa is higher than the other one at 1
        // and belongs behind it; at 0.4 it belongs in front.
        place.Hold(sofa, 9, 1.7f);
        Assert.True(sofa.Node.Depth > other.Node.Depth, "It is behind the other one.");
        place.Move(new Vector2(9, 0.4f));
        place.Run(0.7f);
        Assert.True(sofa.Node.Depth < other.Node.Depth);
        place.Move(new Vector2(9, 6));
        place.Run(0.7f);
        Assert.True(sofa.Node.Depth < -100, "What can't stay is before everything.");
    }

    [Fact]
    public void What_hovers_keeps_its_place_on_the_screen_until_it_is_put_down()
    {
        var sofa = Add("baresofa", x: 5);
        place.Drop(sofa, 7, 6);
        // The distance to the camera stands for the place on the screen, so the hovering sofa has
        // to travel along when the camera jumps to 16.
        var before = sofa.GetPosition().X - CameraManager.Instance.GetPosition().X;
        CameraManager.Instance.SetPositionX(16);
        place.Run(1f);
        Assert.Equal(before, sofa.GetPosition().X - CameraManager.Instance.GetPosition().X, 0.02f);
        place.Drop(sofa, 15, 1);
        Assert.True(sofa.isDIYPlaceSuccess);
        place.Run(0.5f);
        // Hovering moves the model up and down, so after landing the animation must have ended and
        // the model must be back at its own offset.
        Assert.Equal(BaseItem.DragFloatAnimType.Static, sofa.dragFloatAnimType);
        Assert.Equal(sofa.originalModelOffsetY, sofa.model!.LocalPosition.Y, 3);
    }

    [Fact]
    public void It_isnt_stopped_by_its_own_areas_or_by_those_of_what_it_carries()
    {
        var (stage, upper, sofa) = (Add("bareplinth", x: 5), Add("bareplinth", x: 10), Add("baresofa", x: 14));
        // Builds a stack of three: the sofa on the upper plinth, and that one on the stage.
        place.Drop(upper, 5, 1.4f);
        Assert.Same(stage, upper.parentItem);
        place.Drop(sofa, 5, 1.9f);
        Assert.Same(upper, sofa.parentItem);

        // Grabs the stage at the bottom of the stack. It must land on the floor without a parent,
        // not on its own area or the one it carries, and keep the upper plinth as its child.
        place.Drag(new Vector2(5, 1.2f), new Vector2(9, 1.2f));
        place.Run(1f);
        Assert.InRange(stage.GetPosition().X, 8, 10);
        Assert.True(stage.isDIYPlaceSuccess);
        Assert.Null(stage.parentItem);
        Assert.Same(stage, upper.parentItem);
    }

    [Theory]
    [InlineData("barepicture", false)]
    [InlineData("barespraypicture", true)]
    public void Only_some_pictures_hang_on_a_side_wall(string id, bool hangs)
    {
        // Without the back wall's area the side wall is all that can take a picture here, so a
        // success must come from it.
        place.Scene.RemoveItem(place.Scene.GetItemById("housewallarea"), true);
        var wall = place.Add("baresidewall", x: 8, y: 2.5f);
        var picture = Add(id, x: 5, y: 5);
        place.Drop(picture, 9, 4);
        Assert.Equal(hangs, picture.isDIYPlaceSuccess);
        Assert.Equal(hangs ? wall : null, picture.parentItem);
    }

    [Fact]
    public void A_ceiling_lamp_follows_the_finger_while_its_foot_stays_on_the_floor()
    {
        var lamp = Add("barependant", x: 5, y: 0.5f);
        lamp.ResetState();
        var model = lamp.model!;
        Assert.InRange(model.Position.Y, 7, 8);
        // Computed once before the loop, so the three ways count from the first height and not
        // from where the previous drag ended.
        var grip = model.Position.XY + new Vector2(0, 0.4f);
        // Each pair is the finger's vertical way and the model's expected height. The way of 0.9
        // is followed in full, while 4 and -4 overshoot and the lamp stops at 8.96 and 7.07.
        foreach (var (way, height) in ((float, float)[])[(0.9f, 8.4f), (4, 8.96f), (-4, 7.07f)])
        {
            place.Press(model);
            place.Run(1);
            place.Move(grip + new Vector2(3, way));
            place.Run(0.7f);
            Assert.Equal(height, model.Position.Y, 0.1f);
            Assert.True(lamp.isDIYPlaceSuccess);
            place.Release();
            place.Run(0.7f);
            Assert.Equal(height, model.Position.Y, 0.1f);
            // The item itself stays on the floor although its model has moved up or down.
            Assert.InRange(lamp.GetPosition().Y, 0.2f, 1.9f);
        }
        place.Enter(TestPlace.BareHouse);
        Assert.Equal(7.07f, place.Scene.GetItemById("barependant")!.model!.Position.Y, 0.1f);
    }

    [Theory]
    [InlineData("pack0counterdoor")]
    [InlineData("pack0counterdrawertop")]
    public void Turned_round_a_counter_has_its_door_and_its_drawers_on_the_other_side(string id)
    {
        var (counter, part) = (Add("pack0counter", x: 6), place.Add(id, x: 6));
        Assert.True(counter.AttachItem(part, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1));
        // Puts the part at the counter's origin, so that the distance of its collider from 6 comes
        // from the part's own shape.
        part.SetLocalPosition(0, 0);
        var side = part.coll!.Bounds.Center.X - 6;
        // A part in the middle would look the same after mirroring, so it has to be clearly off
        // centre for the test to mean anything.
        Assert.True(MathF.Abs(side) > 0.3f);
        counter.FlipHorizontal();
        Assert.Equal(-side, part.coll.Bounds.Center.X - 6, 2);
    }

    [Fact]
    public void People_make_room_for_the_furniture_and_come_back()
    {
        place.LoadPartsOfPeople();
        var (ida, baby) = (place.Add("ida", x: 5), place.Add("pip", x: 8));
        // Furnishing hides ida but leaves pip in sight, and neither of them may be thrown away
        // like furniture.
        ida.IsDIYModel(true, false);
        baby.IsDIYModel(true, false);
        Assert.False(ida.Node.Active);
        Assert.True(baby.Node.Active);
        Assert.False(ida.DIYCanDestroy() || baby.DIYCanDestroy());
        ida.IsDIYModel(false, false);
        Assert.True(ida.Node.Active);
    }

    [Fact]
    public void Whoever_sat_on_what_is_thrown_away_stands_there_afterwards()
    {
        place.LoadPartsOfPeople();
        var (sofa, ida) = (place.Add("decorsofa", x: 6), place.Add("ida", x: 10));
        place.Drop(ida, 6, 2.5f);
        place.Run(1f);
        Assert.Same(sofa, ida.parentItem);
        // The sofa is destroyed while ida is hidden, so her return has to free her from the lost
        // seat and set her down on the floor.
        foreach (var item in new[] { ida, sofa }) item.IsDIYModel(true, false);
        Assert.True(place.Scene.DestroyDIYItem(sofa));
        place.Run(1f);
        ida.IsDIYModel(false, false);
        place.Run(1f);
        Assert.Null(ida.parentItem);
        Assert.InRange(ida.GetPosition().Y, 0.1f, 2);
        Assert.True(ida.IsStatic());
    }

    [Fact]
    public void An_area_that_isnt_drawn_is_logged_and_takes_nothing()
    {
        place.Add("barenowall", x: 5);
        // Adding the item is enough to cause the message, and Assert.Single requires that nothing
        // else was logged.
        Assert.StartsWith("barenowall 配置错误！", Assert.Single(place.Logged).Message);
    }

    /// <summary>A decoration in a house that is being furnished.</summary>
    BaseItem Add(string id, float x, float y = 1)
    {
        var thing = place.Add(id, x, y);
        // Needed before any drag, since things don't follow the finger outside of furnishing.
        thing.IsDIYModel(true, false);
        return thing;
    }
}
