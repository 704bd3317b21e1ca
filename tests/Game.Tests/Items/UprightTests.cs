/*
 * Measures how items turn when they are put down, picked up or held. LeanOf reads the lean as it
 * appears in the world, and TurnOf adds up its changes frame by frame, so a detour shows even if
 * the item ends at the right angle. The tests cover both hands and flipped furniture, where
 * mirroring could reverse the direction of a turn. AssertGoesUp makes the matching check for
 * effects.
 */
namespace Brambletown.Game.Tests;

/// <summary>What is held, carried or lies down turns the short way only, also in the mirrored hand and in furniture that was turned round.</summary>
public sealed class UprightTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>How far its top leans from upright, as one sees it: to the left above 0.</summary>
    static float LeanOf(BaseItem item)
    {
        // The item's own up direction is taken through the node into the world, so turned or
        // mirrored parents count too. A top that points straight left gives 90.
        var top = item.Node.PointToWorld(Vector2.UnitY) - item.Node.Position.XY;
        return float.RadiansToDegrees(MathF.Atan2(-top.X, top.Y));
    }

    /// <summary>How far it turns within so many seconds, there and back.</summary>
    float TurnOf(BaseItem item, float seconds)
    {
        var (turn, last) = (0f, LeanOf(item));
        for (var end = Clock.GameTime + seconds; Clock.GameTime < end; last = LeanOf(item))
        {
            place.Run(frames: 1);
            // The remainder takes the short way across the half turn: from 179 to -179 counts as 2
            // degrees, not 358.
            turn += MathF.Abs(MathF.IEEERemainder(LeanOf(item) - last, 360));
        }
        return turn;
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_put_on_a_held_plate_stands_and_nothing_tumbles_that_leaves_a_hand(bool isLeft)
    {
        var (person, plate, apple) = (place.Add<CharacterItem>("character7", x: 9), place.Add("plate", x: 3), place.Add("apple", x: 5));
        // The lower arm is the node that holds things, and the two hands mirror each other.
        place.Give(plate, (isLeft ? person.leftHand : person.rightHand)!.lowerArm!);
        var middle = plate.coll!.Bounds.Center;
        place.Hold(apple, middle.X, middle.Y);
        place.Release();
        Assert.InRange(TurnOf(apple, seconds: 1), 0, 5);
        Assert.Same(plate, apple.parentItem);

        var held = LeanOf(plate);
        // The plate is gripped just inside its outer edge, because the apple lies in the middle
        // and would be picked up instead.
        place.Press(middle with { X = isLeft ? plate.coll.Bounds.Min.X + 0.05f : plate.coll.Bounds.Max.X - 0.05f });
        place.Move(new Vector2(9, 8));
        // It may turn by the lean it had in the hand, plus one degree, and no further.
        Assert.InRange(TurnOf(plate, seconds: 1), 0, MathF.Abs(held) + 1);
        Assert.Equal((null, plate), (plate.parentItem, apple.parentItem));
    }

    [Theory]
    [InlineData("hotelbed", "character7")]
    [InlineData("hotelbed", "pip")]
    [InlineData("hotelbed", "theatresword")]
    public void What_lay_on_furniture_that_was_turned_round_gets_up_without_a_somersault(string id, string who)
    {
        var (below, lying) = (place.Add(id, x: 10), place.Add(who, x: 4));
        below.FlipHorizontal();
        place.Drop(lying, 10, below.coll!.Bounds.Center.Y + 0.5f);
        place.Run(2f);
        Assert.Same(below, lying.parentItem);
        var (lean, middle) = (LeanOf(lying), lying.coll!.Bounds.Center);
        // Lying may mean 90 degrees to either side, depending on the item and the flip.
        Assert.Equal(90, MathF.Abs(lean), 1f);

        place.Press(lying.Node);
        // The press needs some frames before it becomes a drag, so this waits for it, for a second
        // at most.
        for (var frames = 0; !lying.isDrag && frames < 60; frames++) place.Run(frames: 1);
        Assert.Equal(lean, LeanOf(lying), 10f);
        // At the moment of lifting, the item must still be where it lay, without a jump in angle
        // or place.
        Assert.Equal(0, Vector2.Distance(middle, lying.coll.Bounds.Center), 0.3f);
        place.Move(new Vector2(10, 7));
        // Getting up takes 90 degrees; the long way round would be 270.
        Assert.InRange(TurnOf(lying, seconds: 2), 0, 91);
        Assert.Null(lying.parentItem);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Confetti_and_steam_go_up_from_either_hand_also_in_bed(bool isLeft)
    {
        var (bed, person) = (place.Add("hotelbed", x: 10), place.Add<CharacterItem>("character7", x: 4));
        var hand = (isLeft ? person.leftHand : person.rightHand)!.lowerArm!;
        var popper = place.Add("cakeshoppopper", x: 2);
        place.Give(popper, hand);
        popper.QuicklyTouch(null);
        AssertGoesUp(popper, "efc_confetti");
        // The popper has to leave the hand before the cup is put into it.
        popper.RemoveSelf();
        place.Run(1f);

        var cup = place.Add<CupItem>("bakerymilk", x: 2);
        cup.SetWaterType(CupItem.WaterType.Hot);
        place.Give(cup, hand);
        place.Drop(person, 10, bed.coll!.Bounds.Center.Y + 0.5f);
        place.Run(2f);
        Assert.Same(bed, person.parentItem);
        // Here the person lies down, so the hand is turned as well, and the steam must still rise.
        AssertGoesUp(cup, cup.itemData.effect);
    }

    static void AssertGoesUp(BaseItem item, string name)
    {
        var effect = item.Node.GetTree().First(node => node.Name.Contains(name));
        // Normalizing removes the effect's scale. A distance of 0.2 between the two directions
        // allows about 11 degrees of lean.
        Assert.Equal(0, Vector2.Distance(Vector2.UnitY, Vector2.Normalize(effect.PointToWorld(Vector2.UnitY) - effect.Position.XY)), 0.2f);
    }
}
