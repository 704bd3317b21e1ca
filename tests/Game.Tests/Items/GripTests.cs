/*
 * Checks the place, tilt, direction and shadow of things in a character's hand or on a hook. Some
 * tests go the player's way and drop a thing on the lower arm, while others call AttachItem
 * directly to get through many rows of the item data. Positions are compared in world space, the
 * grip node of the thing against the takePoint of the hand. Where one person serves many rows, the
 * thing is released and removed before the next is added, since the hand has to be empty again.
 */
namespace Brambletown.Game.Tests;

/// <summary>How things look that are carried: at their "Grip", without their "Shadow", and readable.</summary>
public sealed class GripTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData("ida", true)]
    [InlineData("ida", false)]
    [InlineData("tom", true)]
    [InlineData("tom", false)]
    public void The_hand_closes_around_the_grip_in_every_style(string who, bool isLeft)
    {
        var person = place.Add<CharacterItem>(who, x: 10);
        var hand = isLeft ? person.leftHand! : person.rightHand!;
        // A child holds by its own grip and upright. A grown-up's pan leans 10 degrees, to the
        // left in the left hand and to the right in the right.
        var (point, tilt) = person.IsChild() ? ("ChildGrip", 0) : ("Grip", isLeft ? 10 : -10);
        foreach (var row in SceneModel.Instance.GetItemData().Where(row => row.model == "barepan").ToList())
        {
            var pan = place.Add(row.id, x: 4);
            // It is mirrored before it is given, so the checks below also cover a thing that comes
            // to the hand the wrong way round.
            pan.FlipHorizontal();
            place.Give(pan, hand.lowerArm!);
            place.Run(2f);
            Assert.Same(pan, hand.takeItem);
            var grip = pan.model!.Find(point)!.Position.XY;
            Assert.True(Vector2.Distance(grip, hand.takePoint!.Position.XY) < 0.01f, $"{row.id} misses the hand");
            // The way from the pan's origin to a point one unit up in its own space is its up
            // direction in the world. An up of about (-0.17, 0.98) gives 10 degrees, a lean to the
            // left.
            var up = pan.model.PointToWorld(Vector2.UnitY) - pan.model.Position.XY;
            Assert.True(MathF.Abs(float.RadiansToDegrees(MathF.Atan2(-up.X, up.Y)) - tilt) < 1, $"{row.id} leans to {up}");
            var reachesLeft = pan.model.PointToWorld(Vector2.UnitX).X < pan.model.Position.X;
            // This reads from left to right: (reachesLeft == isLeft) != two-handed. A pan for one
            // hand must point to the side of its hand, one for two hands to the other side, across
            // the body.
            Assert.True(reachesLeft == isLeft != pan.IsTowHandTakeState(), $"{row.id} reaches the wrong way");
            pan.ReleaseFromParent();
            place.Scene.RemoveItem(pan, removeRelationship: true);
            place.Run(2f);
        }
    }

    /// <summary>While such a tool is dragged only its "DragColl" touches anything, also the arm that is to take it.</summary>
    [Theory]
    [InlineData("orchardpicker")]
    [InlineData("buildingsitespade")]
    [InlineData("woolshopclippers")]
    [InlineData("icescoop")]
    [InlineData("heartkey")]
    [InlineData("treasurecavekey")]
    [InlineData("icerinksaw")]
    public void A_hand_takes_a_tool_by_its_middle(string id)
    {
        var (person, tool) = (place.Add<CharacterItem>("character7", x: 10), place.Add(id, x: 4));
        var arm = person.rightHand!.lowerArm!;
        // Takes the tool's collider offset from the middle of the arm's collider, so that the two
        // middles meet when the tool's origin is at the goal.
        var goal = arm.PointToWorld(arm.GetComponent<BoxCollider>()!.Offset) - tool.coll!.Offset;
        place.Drop(tool, goal.X, goal.Y);
        Assert.Same(person, tool.parentItem);
    }

    [Theory]
    [InlineData("ida", BaseItem.AttachType.LeftHandTake)]
    [InlineData("tom", BaseItem.AttachType.RightHandTake)]
    public void Every_thing_with_a_grip_is_held_by_it(string who, BaseItem.AttachType way)
    {
        var person = place.Add<CharacterItem>(who, x: 10);
        var hand = way == BaseItem.AttachType.LeftHandTake ? person.leftHand! : person.rightHand!;
        // Misses are collected, so that one run names all the rows that fail.
        List<string> missed = [];
        foreach (var row in SceneModel.Instance.GetItemData().Where(row => row.canHoldChild).ToList())
        {
            var thing = place.Add(row.id, x: 4);
            // A child falls back on the common grip where a thing has none for children.
            var grip = (person.IsChild() ? thing.model?.Find("ChildGrip") : null) ?? thing.model?.Find("Grip");
            // AttachItem does the attaching as well as the asking. A row without a grip, or one
            // that the hand refuses, is passed over and doesn't count as a miss.
            if (grip != null && person.AttachItem(thing, DepthType.Front, way, updatePosition: true, attachTypeIndex: -1))
            {
                thing.ResetAngle(needUpdateOffsetY: true);
                if (Vector2.Distance(grip.Position.XY, hand.takePoint!.Position.XY) > 0.03f) missed.Add(row.id);
                thing.ReleaseFromParent();
            }
            place.Scene.RemoveItem(thing, removeRelationship: true);
        }
        Assert.Empty(missed);
    }

    [Fact]
    public void The_shadow_is_seen_only_while_the_thing_stands()
    {
        var (pan, ida, hook) = (place.Add("barepan", x: 4), place.Add<CharacterItem>("ida", x: 10), place.Add("barehook", x: 14, y: 5));
        var shadow = pan.model!.Find("Shadow")!;
        Assert.True(shadow.Active);
        place.Hold(pan, 5, 7);
        Assert.False(shadow.Active);
        place.Release();
        // Three frames after the release the pan is still falling, so its shadow stays hidden
        // until it has landed.
        place.Run(frames: 3);
        Assert.False(shadow.Active);
        place.Run(2f);
        Assert.True(shadow.Active);

        place.Give(pan, ida.leftHand!.lowerArm!);
        Assert.False(shadow.Active);
        place.Enter(TestPlace.BareRoom);
        // Both the pan and its shadow are looked up again, as the assertions are about what the
        // new room holds.
        pan = place.Scene.GetItemById("barepan")!;
        shadow = pan.model!.Find("Shadow")!;
        Assert.False(shadow.Active);

        pan.ReleaseFromParent();
        // Here the shadow is back at once, without any time passing, unlike after the fall above.
        Assert.True(shadow.Active);
        place.Scene.GetItemById(hook.itemData.id)!.AttachItem(pan, DepthType.Ahead, BaseItem.AttachType.PlaceCenterPoint, updatePosition: true, attachTypeIndex: -1);
        Assert.False(shadow.Active);
    }

    [Theory]
    [InlineData("photographerphotohearts", "Sprite")]
    [InlineData("supermarketcardreader", "Num")]
    [InlineData("bankcalculator", "Num")]
    [InlineData("cinemaseatticket", "Num")]
    [InlineData("bakerytill", "Num")]
    [InlineData("hotelsheepclock", "Hour")]
    [InlineData("laboratorytimer", "Num")]
    [InlineData("stadiumchick", "Minute")]
    [InlineData("rollercoasteroctopus", "Time")]
    [InlineData("televisionstudioparrot", "Plane")]
    public void Neither_hand_mirrors_a_picture_or_a_number(string id, string writing)
    {
        foreach (var isLeft in new[] { true, false })
        {
            // The two people stand apart, because the first is still there with its thing when the
            // second is added.
            var person = place.Add<CharacterItem>("character7", x: isLeft ? 8 : 14);
            var held = place.Add(id, x: 3);
            place.Give(held, (isLeft ? person.leftHand : person.rightHand)!.lowerArm!);
            Assert.Equal(isLeft ? BaseItem.AttachType.LeftHandTake : BaseItem.AttachType.RightHandTake, held.attachType);
            // A mirrored axis makes the determinant negative, while turning leaves it positive.
            // The sign thus tells whether the writing reads the right way, however the hand tilts
            // it.
            foreach (var item in new[] { held, place.Reload(held) }) Assert.True(item.model!.Find(writing)!.ToWorld.GetDeterminant() > 0);
        }
    }
}
