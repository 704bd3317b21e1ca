/*
 * Tests the things on the maps that move by themselves, each as a component on the node that the
 * base class provides. Where the motion is fixed, the minimum and maximum of an interval are set
 * equal, and Watch compares a row of values taken at equal steps. Where chance plays a part, the
 * test takes hundreds of steps and checks limits that hold at each of them, then a total that
 * proves the thing really moved. Times in the expected texts follow from speed, distance and
 * interval.
 */
namespace Brambletown.Game.Tests;

/// <summary>What moves by itself on the maps.</summary>
public class MapMotionTests : BehaviourStage
{
    Vector2 At => thing.LocalPosition.XY;

    [Fact]
    public void A_rocket_rises_and_sinks_and_rests_at_both_ends()
    {
        thing.SetLocalXY(5, 1);
        // Half of the way of 10 is done each second: from 1 to 6 to 11. It rests there for a
        // second, then sinks the same way.
        Add<MapViewLoopMoveObject>(m => (m.speed, m.difY, m.maxInterval) = (0.5f, 10, 1));
        Assert.Equal("5,6 5,11 5,11 5,6 5,1", Watch(1, 5, () => At));
    }

    [Fact]
    public void A_submarine_goes_between_two_points_and_without_a_rest_only_once()
    {
        var (a, b) = (new Node("a") { LocalPosition = new(1, 0, 0) }, new Node("b") { LocalPosition = new(3, 2, 0) });
        // Without waiting times it stays at b for good. Once both are set to 1 it rests a second
        // at each end and goes back and forth.
        var submarine = Add<MapViewMoveObject>(m => (m.pointA, m.pointB, m.speed) = (a, b, 0.5f));
        Assert.Equal("2,1 3,2 3,2 3,2", Watch(1, 4, () => At));
        submarine.waitMinTimer = submarine.waitMaxTimer = 1;
        Assert.Equal("3,2 3,2 2,1 1,0 1,0 2,1", Watch(1, 6, () => At));
    }

    [Fact]
    public void A_gull_turns_at_the_ends_and_stays_at_its_heights()
    {
        thing.LocalScale = new(0.5f, 0.5f, 1);
        var gull = Add<MapViewFlyItem>(f => (f.minX, f.maxX, f.minY, f.maxY, f.speedX, f.speedY) = (0, 4, 1, 2, 2, 0.3f));
        stage.Run(1);
        var turns = 0;
        for (var i = 0; i < 100; i++)
        {
            var wasRight = gull.IsMoveRight;
            var before = At;
            stage.Host.Step(0.5f);
            // Two units a second make 1 for a step of half a second, cut off at 0 and 4. The
            // direction from before the step counts, since the turn comes only after the end is
            // reached.
            Assert.Equal(wasRight ? MathF.Min(before.X + 1, 4) : MathF.Max(before.X - 1, 0), At.X, 0.001f);
            Assert.InRange(At.Y, 1, 2);
            // The scale is mirrored for the way to the left but keeps its size of 0.5.
            Assert.Equal(gull.IsMoveRight ? 0.5f : -0.5f, thing.LocalScale.X);
            if (wasRight != gull.IsMoveRight) turns++;
        }
        // A crossing of 4 units takes 4 steps, or 5 if the turn takes one of its own, which makes
        // 25 or 20 turns in 100 steps.
        Assert.InRange(turns, 20, 25);
    }

    [Fact]
    public void A_witch_crosses_on_a_slant_without_a_jump()
    {
        var witch = Add<MapViewFlyItemB>(f => (f.minX, f.maxX, f.minY, f.maxY, f.speedX, f.moveDir) = (0, 40, 10, 20, 2, -1));
        stage.Run(1);
        Assert.False(witch.IsMoveRight);
        HashSet<float> ends = [];
        for (var i = 0; i < 1000; i++)
        {
            var before = At;
            stage.Host.Step(0.5f);
            Assert.InRange(At.X, 0, 40);
            Assert.InRange(At.Y, 10, 20);
            // A step covers 1 across and only a little in height, so a distance above 1.5 would be
            // a jump.
            Assert.InRange(Vector2.Distance(before, At), 0, 1.5f);
            // The set holds the heights at which the ends were touched. A crossing takes about 40
            // steps, so 1000 steps give about 25, provided the heights differ from one crossing to
            // the next.
            if (At.X is 0 or 40) ends.Add(At.Y);
        }
        Assert.InRange(ends.Count, 20, 30);
    }

    [Fact]
    public void A_cabin_hangs_below_its_swinging_pole_as_it_is_drawn()
    {
        var pole1 = AddSprite("Pole1");
        var pole2 = AddSprite("Pole2", pole1);
        var point = new Node("Point", pole2) { LocalPosition = new(0, -50, 0) };
        var body = AddSprite("Body");
        // The point lies at -50 and the body at -90, so the body begins at (3, -40) from the
        // point.
        body.LocalPosition = new(3, -90, 0);
        foreach (var part in (Node[])[pole1, pole2, body])
        {
            AddSprite("Day", part).Active = false;
            AddSprite("Night", part);
        }
        var car = Add<MapViewCableCar>(c => (c.minX, c.maxX) = (0, 100));
        // After two seconds the car is at the far end and rests there.
        Assert.Equal("50 100 100", Watch(1, 3, () => At.X));
        var leaned = false;
        for (var i = 0; i < 600; i++)
        {
            stage.Run(1);
            Assert.InRange(At.X, 0, 100);
            Assert.InRange(pole2.LocalRotation, 0, 8);
            // The body isn't a child of the pole, so it has to be moved after the point at each
            // frame. The offset stays the same however far the pole leans, because the body
            // doesn't turn with it.
            Assert.Equal(0, Vector2.Distance(new(3, -40), body.Position.XY - point.Position.XY), 0.01f);
            // A pole that never moved would pass the limits as well, so the test also wants to see
            // it lean by more than 7 degrees.
            leaned |= pole2.LocalRotation > 7;
        }
        Assert.True(leaned);

        // It is drawn as it looks at night.
        Assert.Equal("Night Night Night", Shown());
        car.IsDay = true;
        Assert.Equal("Day Day Day", Shown());
        car.IsDay = false;
        Assert.Equal("Night Night Night", Shown());

        // Only the active child of each part is named, so "Day Night" for one part would show up
        // as an extra word.
        string Shown() => string.Join(' ', new[] { pole1, pole2, body }.SelectMany(part => part.Children).Where(n => n is { Name: "Day" or "Night", Active: true }).Select(n => n.Name));
    }

    [Fact]
    public void A_sheep_walks_in_its_meadow_and_looks_where_it_goes()
    {
        var (stand, walk) = (AddSprite("Stand"), AddSprite("Walk"));
        Add<MapViewAnimalItem>(a => (a.minX, a.maxX, a.minY, a.maxY, a.minInterval, a.maxInterval) = (0, 20, 5, 10, 1, 2));
        // The sheep is drawn looking left, so it keeps a scale of 1 on the way to the left and is
        // mirrored on the way to the right.
        AssertWanders(isDrawnLeft: true, () => walk.Active && !stand.Active, () => stand.Active && !walk.Active);
    }

    [Fact]
    public void So_does_a_horse_with_a_skeleton()
    {
        var data = new SkeletonData { animations = [new() { name = "graze", length = 1 }, new() { name = "trot", length = 1 }] };
        var skeleton = thing.AddComponent<SkeletalAnimation>(s => s.Data = data);
        // The names of the animations are handed over, so the test can use its own; the horse is
        // drawn looking right, the opposite of the sheep.
        thing.AddComponent<MapViewAnimalCItem>(a =>
            (a.minX, a.maxX, a.minY, a.maxY, a.minInterval, a.maxInterval, a.standAnimName, a.walkAnimName) = (0, 20, 5, 10, 1, 2, "graze", "trot"));
        AssertWanders(isDrawnLeft: false, () => Plays("trot"), () => Plays("graze"));

        bool Plays(string name) => skeleton.State!.GetCurrent(0)!.Name == name;
    }

    void AssertWanders(bool isDrawnLeft, Func<bool> isWalking, Func<bool> isStanding)
    {
        stage.Run(1);
        var walked = 0f;
        // 1200 steps of a tenth of a second make two minutes, enough for many walks and rests of 1
        // to 2 seconds.
        for (var i = 0; i < 1200; i++)
        {
            var before = At;
            stage.Host.Step(0.1f);
            Assert.InRange(At.X, 0, 20);
            Assert.InRange(At.Y, 5, 10);
            // Exactly one of the two states must hold, never both and never neither.
            Assert.True(isWalking() != isStanding());
            // Without a move to the side there is no direction to check.
            if (At.X == before.X) continue;
            // The comparison of the places binds first: the scale is 1 when the animal goes the
            // way it is drawn, and -1 otherwise.
            Assert.Equal(isDrawnLeft == At.X < before.X ? 1 : -1, thing.LocalScale.X);
            walked += Vector2.Distance(before, At);
        }
        Assert.InRange(walked, 200, 1000);
    }

    [Fact]
    public void An_animal_without_an_interval_only_stands()
    {
        AddSprite("Stand");
        AddSprite("Walk");
        // There is room to walk, from 0 to 20, so only the missing interval can keep the animal in
        // its place.
        Add<MapViewAnimalItem>(a => a.maxX = 20);
        stage.Run(1);
        var at = At;
        stage.Run(seconds: 20);
        Assert.Equal(at, At);
    }

    [Fact]
    public void A_rabbit_stands_and_jumps_once()
    {
        var (stand, jump) = (AddSprite("Stand"), new Node("Jump", thing));
        jump.AddComponent<Image>();
        jump.AddComponent<UIFrameAnimation>(f => (f.interval, f.assets) = (0.5f, new() { sprites = [null, null, null] }));
        Add<MapViewAnimalBItem>(a => a.minInterval = a.maxInterval = 1);
        // It stands for a second, then jumps for two intervals of 0.5 until the third picture is
        // reached, then stands for a second again. "both" also stands for neither, so any wrong
        // pair shows.
        Assert.Equal("stand jump jump stand stand jump", Watch(0.5f, 6, () => (stand.Active, jump.Active) switch
        {
            (true, false) => "stand",
            (false, true) => "jump",
            _ => "both",
        }));
    }

    [Fact]
    public void A_brick_is_let_down_first_and_its_rope_reaches_up_to_its_hook()
    {
        thing.SetLocalXY(0, 40);
        var (rope, hook) = (AddSprite("Rope"), new Node("hook") { LocalPosition = new(0, 100, 0) });
        Add<MapViewBrickObject>(b => (b.minY, b.maxY, b.speed, b.minInterval, b.maxInterval, b.targetPoint) = (0, 40, 20, 1, 1, hook));
        // The hook is at 100 and the rope is scaled to the distance: at a height of 20 it is 80 /
        // 100 = 0.8, at 0 it is 1, at 40 it is 0.6.
        Assert.Equal("20,0.8 0,1 20,0.8 40,0.6 20,0.8", Watch(1, 5, () => new Vector2(At.Y, rope.LocalScale.Y)));
        // The brick ends at 20, so the middle of the rope lies (100 - 20) / 2 = 40 above it.
        Assert.Equal(40, rope.LocalPosition.Y);
    }

    [Fact]
    public void A_lamp_blinks()
    {
        var lamp = AddSprite("Lamp");
        Add<MapViewLoopVisibleObject>(l => (l.targetObj, l.isInitVisible, l.minInterval, l.maxInterval) = (lamp, true, 1, 1));
        // The lamp changes at 1 and at 2 seconds, and each state is seen twice at steps of half a
        // second.
        Assert.Equal("True False False True True", Watch(0.5f, 5, () => $"{lamp.Active}"));
    }

    [Fact]
    public void Scales_tip_to_either_side_in_turn_and_their_pans_stay_level()
    {
        var (left, right) = (new Node("Left", thing) { LocalPosition = new(-10, 0, 0) }, new Node("Right", thing) { LocalPosition = new(10, 0, 0) });
        var (leftPan, rightPan) = (new Node("pan"), new Node("pan"));
        Add<MapViewScalesObject>(s =>
            (s.leftObject, s.rightObject, s.minAngle, s.maxAngle, s.speed, s.minInterval, s.maxInterval) = (leftPan, rightPan, 5, 10, 10, 1, 1));
        List<float> ends = [];
        for (var (i, last) = (0, 0f); i < 600; i++)
        {
            stage.Host.Step(0.1f);
            var angle = Angles.Between(0, thing.LocalRotation);
            // The same angle in two steps running means a rest. It is noted once, and the level
            // position at the start isn't noted, since the default of an empty list is 0 too.
            if (angle == last && angle != ends.LastOrDefault()) ends.Add(angle);
            last = angle;
            // The pans are nodes of their own, outside the beam. They must follow its ends at each
            // step without taking on its angle.
            Assert.Equal((left.Position.XY, right.Position.XY), (leftPan.Position.XY, rightPan.Position.XY));
            Assert.Equal((0, 0), (leftPan.Rotation, rightPan.Rotation));
        }
        // A way from side to side is 10 to 20 degrees at 10 a second, plus a second of rest, so a
        // minute has room for 20 to 30 of them.
        Assert.InRange(ends.Count, 15, 40);
        Assert.All(ends, end => Assert.InRange(MathF.Abs(end), 5, 10.001f));
        // Neighbours of opposite sign have a negative product, which proves that the sides take
        // turns.
        Assert.All(ends.Zip(ends.Skip(1)), pair => Assert.True(pair.First * pair.Second < 0));
    }

    [Fact]
    public void A_sign_swings_once_a_second_and_rests()
    {
        Add<MapViewSwingObject>(s => s.maxInterval = 1);
        // One swing takes four steps of a quarter second, -10, 0, 10 and 0. Four more at 0 are the
        // rest of one second, and then it begins anew.
        Assert.Equal("-10 0 10 0 0 0 0 0 -10", Watch(0.25f, 9, () => Angles.Between(0, thing.LocalRotation)));
    }
}
