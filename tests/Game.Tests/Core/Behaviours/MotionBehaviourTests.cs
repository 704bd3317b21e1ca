/*
 * Moves a node with one motion component per test and compares its way with a short text of
 * expected values. Add sets the fields of the component, then Watch advances the stage by an
 * interval, as often as asked, and joins the rounded readings with spaces. Where a component draws
 * at random, a test either sets both limits to the same value, so that the way is known
 * beforehand, or checks ranges and collects what it has seen.
 */
namespace Brambletown.Game.Tests;

public class MotionBehaviourTests : BehaviourStage
{
    Vector2 At => thing.LocalPosition.XY;

    [Fact]
    public void A_ripple_spreads_fades_and_begins_again()
    {
        Add<CircleAnimObject>(c => c.speed = MathF.PI);
        // With a speed of pi a ripple lasts one second: alpha is 0.6 after 0.4 s and 0.2 after 0.8
        // s. At 1.2 s the next ripple is 0.2 s old, so alpha is back at 0.8 and the scale is small
        // again.
        Assert.Equal("0.75,0.6 1.65,0.2 0.35,0.8", Watch(0.4f, 3, () => new Vector2(thing.LocalScale.X, Alpha)));
    }

    [Fact]
    public void A_single_ripple_comes_after_its_delay_each_time_it_is_shown()
    {
        Add<CircleAnimObjectB>(c => (c.speed, c.delay) = (MathF.PI, 0.5f));
        // The first 0.5 s are the delay, with alpha 0. Half a second later the ripple is half
        // faded, and at 1.5 s it has ended and stays at 1.8 without starting over.
        Assert.Equal("1,0 1,0.5 1.8,0 1.8,0", Watch(0.5f, 4, () => new Vector2(thing.LocalScale.X, Alpha)));
        thing.Active = false;
        thing.Active = true;
        Assert.Equal("0 0.5 0", Watch(0.5f, 3, () => Alpha));
    }

    /// <summary>
    /// The limit itself still belongs to the way: the cloud is seen at 2 (or at -1 going left), and
    /// the step after that puts it on the other side. Both height limits are 5, which makes the new
    /// height certain.
    /// </summary>
    [Theory]
    [InlineData(1, "1,0 2,0 -1,5 0,5")]
    [InlineData(-1, "-1,0 2,5 1,5 0,5")]
    public void A_cloud_comes_back_on_the_other_side_at_another_height(float speed, string way)
    {
        Add<HorizontalMoveObject>(h => (h.speed, h.minX, h.maxX, h.minY, h.maxY) = (speed, -1, 2, 5, 5));
        Assert.Equal(way, Watch(1, 4, () => At));
    }

    [Fact]
    public void A_bubble_gets_a_new_speed_for_each_way()
    {
        var bubble = Add<VerticalMoveObject>(v => (v.randomSpeed, v.minSpeed, v.maxSpeed, v.minX, v.maxX, v.maxY) = (true, 2, 2, 7, 7, 3));
        Assert.Equal("0,2", Watch(1, 1, () => At));
        // The new limits show on the next way. From height 2 the bubble passes maxY and starts
        // again at 7,0, then climbs by 1; had it kept its first speed, the last reading would be
        // 7,2.
        bubble.minSpeed = bubble.maxSpeed = 1;
        Assert.Equal("7,0 7,1", Watch(1, 2, () => At));
    }

    [Fact]
    public void A_dot_fades_in_travels_its_path_and_is_gone()
    {
        var dot = Add<MoveAnimAObject>();
        // A path of one point leads nowhere, so the dot must stay where it is and not fail.
        dot.SetPoints([new(1, 1, 0)]);
        dot.PlayAnim();
        Assert.Equal("0,0", Watch(1, 1, () => At));
        dot.SetPoints([new(1, 1, 0), new(1.75f, 1, 0), new(1.75f, 1.5f, 0)]);
        dot.PlayAnim();
        Assert.Equal("0.5 1", Watch(0.5f, 2, () => Alpha));
        // The dot travels 0.5 in each half second. At 1.5 only 0.25 is left to the corner, and the
        // rest of that step is dropped, not carried into the next leg.
        Assert.Equal("1.5,1 1.75,1 1.75,1.5", Watch(0.5f, 3, () => At));
        Assert.Equal("True False", Watch(0.5f, 2, () => $"{thing.IsAlive()}"));
    }

    [Fact]
    public void A_rocket_leaves_at_the_top_and_comes_back_from_below()
    {
        Add<MoveAnimBObject>(m => (m.stayTime, m.speeed, m.endY, m.startY) = (1, 5, 6, -4));
        // At full speed a half second makes 2.5, as from 2 to 4.5. The next step would give 7,
        // which is past endY, so the rocket goes to startY, slows down towards 0 and stays there
        // for two readings, the stayTime of 1 s.
        Assert.Equal("0 0 2 4.5 -4 -2 -0.5 0 0 0 2", Watch(0.5f, 11, () => At.Y));
    }

    [Fact]
    public void A_panel_follows_the_finger_on_its_handle_and_comes_to_the_front()
    {
        var layer = Canvas.SetUp().Node.Find("UILayer")!;
        var (panel, other) = (new Node("panel", layer).AddComponent<WidgetBox>(), new Node("other", layer));
        var handle = new Node("handle", panel.Node).AddComponent<Image>();
        handle.Box.Size = new(100, 100);
        handle.Node.AddComponent<DragObject>(d => d.targetObject = panel);
        stage.Drag(Spot.Screen(650, 360), Spot.Screen(830, 450));
        // The finger went 180 by 90 on the screen, which is 256 by 128 in the units of the canvas,
        // a factor of about 1.42.
        Assert.Equal("256,128", Watch(0.1f, 1, () => panel.Node.LocalPosition.XY));
        Assert.True(panel.Node.SiblingIndex > other.SiblingIndex);

        // A second finger takes it over, without a jump.
        stage.Press(Spot.Screen(830, 450));
        stage.Press(Spot.Screen(850, 470), finger: 1);
        // The first finger no longer counts once the second is down. Finger 1 then goes back by
        // 180 and 90, which undoes the first drag exactly.
        stage.Move(Spot.Screen(700, 300));
        Assert.Equal("256,128", Watch(0.1f, 1, () => panel.Node.LocalPosition.XY));
        stage.Move(Spot.Screen(670, 380), finger: 1);
        Assert.Equal("0,0", Watch(0.1f, 1, () => panel.Node.LocalPosition.XY));
    }

    [Fact]
    public void A_string_follows_its_ends_until_one_is_gone()
    {
        var (ends, line) = (AddChildren(2), thing.AddComponent<LineRenderer>());
        thing.AddComponent<Line>(l => (l.point1, l.point2) = (ends[0], ends[1]));
        ends[1].Position = new(2, 3, 0);
        Assert.Equal("2,3", Watch(1, 1, () => line.GetPoint(1)));
        // With one end gone the line keeps its last points, so moving the other end no longer
        // shows.
        ends[0].DestroyNow();
        ends[1].Position = default;
        Assert.Equal("2,3", Watch(1, 1, () => line.GetPoint(1)));
    }

    [Fact]
    public void A_runner_jumps_back_and_loses_a_phase_above_one()
    {
        Add<LoopLocalMoveObjectA>(a => (a.startPoint, a.endPoint, a.speed, a.timer) = (new(1, 0), new(5, 4), 0.25f, 2));
        // A frame adds 0.25 to the timer and takes off at most one whole phase. So 2.25 becomes
        // 1.25, which shows the end point; 1.5 becomes 0.5, the middle; 0.75 follows; and 1
        // becomes 0, the start.
        Assert.Equal("5,4 3,2 4,3 1,0", Watch(1, 4, () => At));
    }

    [Fact]
    public void A_bird_faces_its_way_and_comes_from_both_sides()
    {
        Add<LoopLocalMoveObjectB>(b => (b.leftX, b.rightX, b.minY, b.maxY) = (-4, 4, 2, 3));
        var ways = new HashSet<float>();
        for (var i = 0; i < 100; i++)
        {
            var before = At;
            stage.Host.Step(0.25f);
            Assert.InRange(At.Y, 2, 3);
            // The first step and the steps that end on a border are no plain travel, so their
            // length says nothing about the speed.
            if (i == 0 || MathF.Abs(At.X) == 4) continue;
            // The sign of the scale turns the picture, and the same sign must show in the
            // movement. Two different scales at the end prove that both ways were flown.
            Assert.Equal(2 * thing.LocalScale.X, At.X - before.X, 0.001f);
            ways.Add(thing.LocalScale.X);
        }
        Assert.Equal(2, ways.Count);
    }

    [Fact]
    public void A_slope_ends_within_its_heights()
    {
        Add<LoopLocalMoveObjectG>(g => (g.leftX, g.rightX, g.minY, g.maxY, g.offestY) = (-4, 4, 2, 3, 50));
        var ends = new HashSet<string>();
        for (var i = 0; i < 20; i++)
        {
            stage.Host.Step(1);
            // A round lasts 1.9999 s, so 20 rounds drift by just 0.002 s and the rounded readings
            // still fall on the ends. An offestY of 50 is far more than the height between 2 and
            // 3, so the ends are held at 3 and 2.
            ends.Add(Watch(0.9999f, 1, () => At) + $" at {thing.Rotation}");
        }
        // Ordinal order puts the minus sign before the digit 4 whatever the culture of the
        // machine.
        Assert.Equal(["-4,3 at 0", "4,2 at 340"], ends.Order(StringComparer.Ordinal));
    }

    [Theory]
    [InlineData(1, "-4 0 0 0 4 0 0 0")]
    [InlineData(0, "-4 0 4 0 -4 0 4 0")]
    public void A_ship_goes_there_and_back_also_without_a_pause(float pause, string way)
    {
        Add<LoopLocalMoveObjectL>(l => (l.isRandomDir, l.leftAndRightX, l.minAndMaxInterval) = (false, new(-4, 4), new(pause)));
        // The loop below looks for the left end, where the expected way begins, and gives up after
        // 5 seconds of game time so that a ship that never gets there fails the test and doesn't
        // hang it.
        stage.Host.Step(0.0001f);
        while (At.X != -4 && Clock.GameTime < 5) stage.Host.Step(0.5f);
        // Without a pause there is one reading of 0 between the sides. A pause of 1 s adds two
        // more, since the readings are half a second apart.
        Assert.Equal(way, "-4 " + Watch(0.5f, 7, () => At.X));
    }

    [Fact]
    public void A_walker_changes_its_parent_with_each_line()
    {
        Node[] parents = [new("before"), new("behind")];
        Add<LoopLocalMoveObjectD>(d => (d.parents, d.startPoints, d.endPoints, d.speeds) = (parents, [new(0, 0), new(8, 0)], [new(2, 0), new(4, 0)], [1, 0.5f]));
        // The speeds are shares of a line per second: the first line takes 1 s and the second 2 s,
        // or 1 unit per reading. At the end of a line the walker is already seen at the start of
        // the next one, under its other parent.
        Assert.Equal("before1 behind8 behind7 behind6 behind5 before0", Watch(0.5f, 6, () => $"{thing.Parent}{At.X}"));
    }

    [Fact]
    public void A_quick_car_meets_every_corner_and_looks_its_way()
    {
        var (level, upright) = (AddSprite("H").GetComponent<SpriteRenderer>()!, AddSprite("V").GetComponent<SpriteRenderer>()!);
        Add<LoopMoveObjectB>(b => (b.speed, b.pathPos) = (0.7f, [new(0, 0, 11), new(1, 0, 21), new(1, 0.5f, 10), new(0, 0.5f, 20)]));
        // The car stops at a corner even if its step would reach further: from 0.7 it comes to 1,
        // not to 1.4. The z of a corner sets the look of the leg that begins there, so 11 shows H
        // as drawn and 20 shows V flipped both ways.
        Assert.Equal("0,0H 0.7,0H 1,0V 1,0.5Hx 0.3,0.5Hx 0,0.5Vxy 0,0H", Watch(1, 7, () => $"{Rounded(At.X)},{Rounded(At.Y)}{Look(level)}{Look(upright)}"));

        static string Look(SpriteRenderer sprite) => sprite.Node.Active ? $"{sprite.Node}{(sprite.FlipX ? "x" : "")}{(sprite.FlipY ? "y" : "")}" : "";
    }

    [Fact]
    public void A_tremble_goes_into_the_depth_too_until_it_is_switched_off()
    {
        var shake = Add<LoopMoveObjectD>();
        stage.Host.Step(0.05f);
        var at = thing.LocalPosition;
        Assert.True(at is { X: 0, Y: > 0 and <= 0.04f, Z: not 0 and > -0.61 and < 0.61 });
        shake.isShake = false;
        stage.Host.Step(0.05f);
        // Switching off leaves the node where the last tremble put it; it doesn't go back to its
        // place.
        Assert.Equal(at, thing.LocalPosition);
    }

    [Fact]
    public void A_shake_leans_by_a_fifth_of_its_angle()
    {
        Add<ShakeObject>();
        // Rounding comes before the remainder, so that 359.999 reads as 0 and not as 360. A
        // reading of 354 is a lean of 6 degrees to the other side.
        Assert.Equal("4.5 3 358.5 354 358.5 3 4.5 0 355.5 357 0 4.5", Watch(0.15f, 12, () => MathF.Round(thing.Rotation, 2) % 360));
    }

    [Fact]
    public void It_shakes_around_the_upright_of_the_hand_that_has_it()
    {
        thing.SetParent(new("hand") { LocalRotation = 170 }, keepWorld: false);
        Add<ShakeObject>();
        // The remainder turns 354 into -6, so the largest reading is the strongest lean to either
        // side. Shaking around the upright of the world would give local angles near 170.
        Assert.InRange(Watch(0.15f, 12, () => MathF.Abs(MathF.IEEERemainder(thing.LocalRotation, 360))).Split(' ').Max(float.Parse), 1, 6);
    }

    [Fact]
    public void A_wipers_speed_is_its_width()
    {
        Add<SwingObject>(s => (s.speed, s.isLeft) = (10, true));
        // A reading of 320 is 40 degrees below zero, so the wiper swings equally far to both sides
        // of its middle.
        Assert.Equal("0 320 0 40", Watch(0.25f, 4, () => thing.LocalRotation));
    }

    [Fact]
    public void A_sign_swells_each_time_it_is_shown()
    {
        thing.LocalScale = new(2, 2, 1);
        Add<ZoomInOutObjectA>(z => (z.range, z.duration) = (0.5f, 2));
        // The range is a share of the node's own scale: 2 grows by half to 3. Two swells of a
        // second each fill the duration of 2, then the sign rests at 2.
        Assert.Equal("3 2 3 2 2", Watch(0.5f, 5, () => thing.LocalScale.X));
        thing.Active = false;
        thing.Active = true;
        Assert.Equal("3", Watch(0.5f, 1, () => thing.LocalScale.X));
    }
}
