/*
 * Plays the eight small games of the operation screen by finger, and checks the button that calls
 * the screen, the giraffe-shaped machine and the bed. Begin opens the screen, waits until it is
 * down and taps a game in its menu; from then on Game is the node of the game being played, and
 * Seen and Push work on it. Because Game is looked up on each use, it points to a new node after a
 * change of game, so a test that needs the old one has to keep it. Success is mostly read from
 * counted sounds: one for a part that fits, one for a task that is done.
 */
namespace Brambletown.Game.Tests;

public sealed class SurgeryTests : FurnitureTests
{
    const string Click = "sound_btn_1", Sparkle = "sound_blink", Fits = "sound_embed";

    /// <summary>
    /// Game, Seen and Begin all go through this field, so a test must set it first, through Begin
    /// or by itself. xUnit makes a new instance for each test, so nothing is carried over.
    /// </summary>
    OperationDisplayerItem screen = null!;

    /// <summary>The game that is played.</summary>
    Node Game => screen.model!.Children[^1];

    /// <summary>A finger has chosen the game with that number.</summary>
    void Begin(int game)
    {
        screen = AddAs<OperationDisplayerItem>("bareoperationscreen", x: 9);
        screen.OpenDisplayer();
        // The screen needs close to two seconds to come down; the menu is tapped after that.
        place.Run(seconds: 2);
        place.Tap(Game.Find($"{game}")!);
        // Holds because the types of the games follow Main in the order of their numbers, so Main
        // + 4 is Game4.
        Assert.Equal(OperationDisplayerItem.Type.Main + game, screen.type);
    }

    /// <summary>
    /// Matches the beginning of a name and leaves out what is hidden, so several copies are found
    /// together while a hidden model of them does not count.
    /// </summary>
    List<Node> Seen(string name) => Game.GetTree().FindAll(node => node.Name.StartsWith(name) && node.IsShown);

    /// <summary>Takes a part along by so much, and lets it go.</summary>
    void Push(Node part, Vector2 way)
    {
        // The drag starts at a point where the part can be touched, not at its centre, and the way
        // in world units is turned into pixels and added to that.
        var from = TouchPoint.Of(part)!.Value;
        place.Drag(part, Spot.Screen(from.X + way.X * PixelsPerUnit, from.Y + way.Y * PixelsPerUnit));
    }

    /// <summary>
    /// Projects two points that lie one world unit apart and takes the difference; Push uses the
    /// same scale for both axes.
    /// </summary>
    static float PixelsPerUnit => Camera.Main!.WorldToScreen(new(1, 0, 0)).X - Camera.Main!.WorldToScreen(default).X;

    [Fact]
    public void A_button_calls_the_screen_down_and_its_own_one_sends_it_up_again()
    {
        screen = AddAs<OperationDisplayerItem>("bareoperationscreen", x: 9);
        // The button's row names the screen that it calls, and is set before the button is added.
        Row("theatreghostbutton").scriptParams = "bareoperationscreen";
        var button = place.Add("theatreghostbutton", x: 2);
        var height = screen.model!.LocalPosition.Y;
        place.Run(seconds: 0.5f);
        // Time alone does not move the screen; it waits at its upper place for the button.
        Assert.Equal(height, screen.model.LocalPosition.Y);
        place.Tap(button);
        Assert.Equal(OperationDisplayerItem.Type.Main, screen.type);
        place.Run(seconds: 1);
        // Halfway through the two seconds it is still on its way, and after them it stands at
        // exactly 4.8.
        Assert.InRange(screen.model.LocalPosition.Y, 8.9f, 9.4f);
        place.Run(seconds: 1);
        Assert.Equal(4.8f, screen.model.LocalPosition.Y);

        var up = Part(screen, "BtnUp");
        place.Tap(up);
        // The type is None as soon as the way up begins, while the state says that the screen is
        // still closing.
        Assert.Equal((OperationDisplayerItem.State.Closing, OperationDisplayerItem.Type.None), (screen.state, screen.type));
        // A second tap during the way up is ignored, so there is still one click.
        place.Tap(up);
        Assert.Equal(1, place.TimesHeard(Click));
        // A call that comes while the screen is closing turns it round. It had hardly left, so
        // half a second is enough to bring it back to 4.8.
        place.Tap(button);
        place.Run(seconds: 0.5f);
        Assert.Equal(4.8f, screen.model.LocalPosition.Y);
    }

    [Fact]
    public void The_way_back_ends_a_game_and_the_next_one_begins_anew()
    {
        Begin(4);
        var (tile, old) = (Game.Find("Tile4")!, Game);
        Push(tile, Game.Find("Tile4Box")!.Position.XY - tile.Position.XY);
        // A tile in its box gives one sparkle, which is kept to see what becomes of it when the
        // game ends.
        var sparkle = Seen("efc_blink_1").Single();
        // Choosing the game that is already being played neither ends nor restarts it.
        screen.ChangeType(OperationDisplayerItem.Type.Game4);
        Assert.Same(old, Game);
        place.Tap(Game.Find("BtnBack")!);
        // The sparkle was found under the game's node but is not destroyed with it: it lives on,
        // out of sight, while the old game is gone.
        Assert.Equal((OperationDisplayerItem.Type.Main, true, false), (screen.type, sparkle.IsAlive(), sparkle.IsShown));
        Assert.False(old.IsAlive());
        place.Tap(Game.Find("4")!);
        // A tile that can be touched again shows that the new game does not know of the one placed
        // before.
        Assert.True(Game.Find("Tile4")!.GetComponent<Collider>()!.Enabled);
    }

    [Fact]
    public void Each_germ_sits_in_a_mug_of_its_own_and_dances_off_at_a_touch()
    {
        Begin(1);
        var germs = Seen("GermDemo");
        Assert.InRange(germs.Count, 4, 5);
        // As many different parents as germs means that no two share a mug.
        Assert.Equal(germs.Count, germs.Select(germ => germ.Parent).Distinct().Count());
        // The sounds so far are taken off, because opening the game has already been done by
        // touch.
        var clicks = place.TimesHeard(Click);
        foreach (var germ in germs)
        {
            place.Tap(germ);
            // The second tap goes to the same spot while the germ is dancing off, and must not be
            // heard as another click.
            place.Tap(germ.Position.XY);
        }
        Assert.Equal(germs.Count, place.TimesHeard(Click) - clicks);
        // The sparkle belongs to the end of the dance, so there is none right after the taps.
        Assert.Equal(0, place.TimesHeard(Sparkle));
        place.Run(seconds: 2.5f);
        Assert.Equal((0, germs.Count), (Seen("GermDemo").Count, place.TimesHeard(Sparkle)));
    }

    [Fact]
    public void Each_seam_closes_with_its_last_stitch()
    {
        Begin(2);
        for (var i = 1; i <= 3; i++)
        {
            // The three wounds need 5, 4 and 3 stitches, which makes the 12 sounds at the end.
            var (wound, needed) = (Game.Find($"Wound{i}")!, 6 - i);
            // Goes one tap too far on purpose. For the first wound, Complete is still hidden
            // before taps 1 to 5 and shown before the sixth, which then adds neither a stitch nor
            // a sound.
            for (var stitch = 1; stitch <= needed + 1; stitch++)
            {
                Assert.Equal(stitch > needed, wound.Find("Complete")!.Active);
                place.Tap(wound);
            }
            Assert.Equal(needed, Seen("SutureDemo").Count(stitch => stitch.Parent == wound));
            Assert.Equal(i, place.TimesHeard(Sparkle));
        }
        Assert.Equal(12, place.TimesHeard("sound_suture"));
    }

    [Fact]
    public void A_ball_of_wool_wipes_the_jam_off_and_is_heard_only_there()
    {
        Begin(3);
        var ball = Game.Find("CottonBall")!;
        var spots = Seen("Wound").ConvertAll(spot => spot.GetComponent<SpriteRenderer>()!);
        Assert.Equal(4, spots.Count);
        place.Press(ball);
        place.Run(1);
        // The way from the finger to the ball's centre. Taking it off each target puts the ball,
        // and not the finger, over the spot.
        var grip = ball.Position.XY - screen.lastTouchEvtData!.curPos;
        foreach (var spot in spots)
        {
            var middle = spot.Node.Position.XY - grip;
            // Wiping the spots before this one has left it untouched.
            Assert.Equal(1, spot.Color.A);
            // Ten units of wiping, a fifth of a unit to and fro.
            for (var i = 0; i < 52; i++)
            {
                place.Move(middle + new Vector2(i % 2 == 0 ? 0.1f : -0.1f, 0));
                place.Run(1);
                // After 26 moves of about 0.2 units, some five of the ten units are done, so the
                // spot is half gone. All 52 moves make about 10.4, a little more than is needed.
                if (i == 25) Assert.Equal(0.5f, spot.Color.A, 0.06f);
                if (i == 25) Assert.Equal("sound_wipe_1", screen.audioPlayer?.source.Clip?.Name);
            }
            Assert.Equal(0, spot.Color.A);
        }
        Assert.Equal(4, place.TimesHeard(Sparkle));
        place.Release();
        place.Run(1);
        // With the finger gone, the wiping sound has no clip left.
        Assert.Null(screen.audioPlayer?.source.Clip);
    }

    [Theory]
    [InlineData(4)]
    [InlineData(8)]
    public void Each_tile_slips_into_its_own_box_and_stays_there(int game)
    {
        Begin(game);
        for (var i = 4; i >= 1; i--)
        {
            var (tile, box) = (Game.Find($"Tile{i}")!, Game.Find($"Tile{i}Box")!);
            // Let go 0.06 beside the box in both directions, the tile still lands on it exactly.
            Push(tile, box.Position.XY - tile.Position.XY + new Vector2(0.06f, -0.06f));
            Assert.Equal(box.LocalPosition.XY, tile.LocalPosition.XY);
            // Dragging from where the tile now lies does not take it out again.
            place.Drag(tile.Position.XY, tile.Position.XY + new Vector2(0.5f, 0.5f));
            Assert.Equal(box.LocalPosition.XY, tile.LocalPosition.XY);
        }
        Assert.Equal((4, 4), (place.TimesHeard(Fits), place.TimesHeard(Sparkle)));
    }

    [Fact]
    public void Only_the_finger_that_took_a_tile_moves_it_and_only_on_the_table()
    {
        Begin(4);
        var tile = Game.Find("Tile4")!;
        place.Press(tile);
        place.Run(1);
        var (at, finger) = (tile.LocalPosition.XY, screen.lastTouchEvtData!.curPos);
        // A second finger goes down and moves on the table while the first holds the tile; the
        // tile must not follow it.
        place.Press(Game.Position.XY + new Vector2(0, -3.2f), finger: 1);
        place.Run(1);
        place.Move(Game.Position.XY + new Vector2(1, -2.5f), finger: 1);
        place.Run(3);
        Assert.Equal(at, tile.LocalPosition.XY);
        place.Move(finger + new Vector2(0, -8));
        place.Run(3);
        // Pulled down by 8 units, the tile stops at the table's edge at -2.3 and keeps its X,
        // since the finger went straight down.
        Assert.Equal(new Vector2(at.X, -2.3f), tile.LocalPosition.XY);
    }

    [Fact]
    public void Two_toys_get_their_heads_back()
    {
        Begin(5);
        foreach (var toy in new[] { "Tile1", "Tile2" })
        {
            var (head, body) = (Game.Find(toy + "A")!, Game.Find(toy + "B")!);
            // The head goes to the middle first, so that the body has a known place to be brought
            // to.
            Push(head, new(-head.LocalPosition.X, 0));
            // The body is let go 0.05 beside the head and is drawn under it, so both end with the
            // same X.
            Push(body, new(0.05f - body.LocalPosition.X, 1));
            Assert.Equal(head.LocalPosition.X, body.LocalPosition.X);
            // The sparkle appears near the middle between head and body; older ones may still be
            // shown, so any one close enough will do.
            Assert.Contains(Seen("efc_blink_1"), sparkle => Vector2.Distance(sparkle.Position.XY, (head.Position.XY + body.Position.XY) / 2) < 2);
            // Once joined, the body cannot be pulled away sideways from its head.
            place.Drag(body.Position.XY, body.Position.XY + new Vector2(0.5f, 0));
            Assert.Equal(head.LocalPosition.X, body.LocalPosition.X);
        }
        Assert.Equal((2, 2), (place.TimesHeard(Fits), place.TimesHeard(Sparkle)));
    }

    [Fact]
    public void The_tube_gives_its_juice_only_over_the_chick_and_in_the_colour_that_a_touch_chose()
    {
        Begin(6);
        var (tube, chick) = (Game.Find("NeedleTubing")!, Game.Find("Target")!);
        var (pole, juice) = (tube.Find("Pole")!, tube.Find("WaterFill")!.GetComponent<SpriteRenderer>()!);
        var (full, red) = (pole.LocalPosition.Y, juice.Color);
        // Away from the chick the pole does not give way, so no juice is lost on the table.
        place.Drag(pole.Position.XY, pole.Position.XY + new Vector2(0, -0.5f));
        Assert.Equal(full, pole.LocalPosition.Y);
        Push(tube, chick.Position.XY - tube.Position.XY);
        // Let go over the chick, the tube sits exactly on it, and being dragged has not counted as
        // a tap that changes the colour.
        Assert.Equal((chick.LocalPosition.XY, red), (tube.LocalPosition.XY, juice.Color));
        place.Tap(tube);
        Assert.Equal(Color.FromBytes(255, 151, 57), juice.Color);
        // Five more taps make six with the one above, which leads once round the colours and back
        // to red.
        for (var i = 0; i < 5; i++) place.Tap(tube);
        Assert.Equal(red, juice.Color);

        Push(pole, new(0, -0.4f));
        // A push of 0.4 world units is 0.4 * 1.625 = 0.65 in the pole's own measure.
        Assert.Equal(full - 0.4f * 1.625f, pole.LocalPosition.Y, 0.03f);
        // Pulling the pole back up does nothing: what has been given does not return to the tube.
        Push(pole, new(0, 0.4f));
        Assert.Equal(full - 0.4f * 1.625f, pole.LocalPosition.Y, 0.03f);
        Assert.Equal(0, place.TimesHeard(Sparkle));
        Push(pole, new(0, -1));
        // The pole ends at 2.33, however far it is pushed, and that end is what brings the
        // sparkle.
        Assert.Equal((2.33f, 1), (pole.LocalPosition.Y, place.TimesHeard(Sparkle)));
        place.Tap(tube);
        // An empty tube keeps its colour when it is tapped.
        Assert.Equal(red, juice.Color);
    }

    [Fact]
    public void A_pin_comes_out_if_it_is_pulled_far_enough()
    {
        Begin(7);
        var pins = Seen("Needle");
        // The number of pins differs from game to game, so the rest is counted against the pins
        // that are there.
        Assert.InRange(pins.Count, 5, 7);
        Assert.Equal(pins.Count, Seen("Wound").Count);
        foreach (var pin in pins)
        {
            var (start, felt) = (pin.LocalPosition.Y, pin.Parent!.Find("Point")!);
            Push(pin, new(0.3f, 0.1f));
            // The pull of 0.1 is too short to free the pin. It moves along its own line without
            // the 0.3 sideways, and stretches the felt to about twice its height.
            Assert.Equal((0, 2), (pin.LocalPosition.X, MathF.Round(felt.LocalScale.Y)));
            place.Run(seconds: 0.2f);
            // Let go too early, pin and felt are back at their start within 0.2 seconds.
            Assert.Equal((start, 1), (pin.LocalPosition.Y, felt.LocalScale.Y));
            Push(pin, new(0, 0.4f));
            // A pull of 0.4 is enough: the pin is now 0.2 above its start and does not spring
            // back, and a moment later it is gone.
            Assert.Equal(start + 0.2f, pin.LocalPosition.Y, 0.001f);
        }
        place.Run(seconds: 1.2f);
        Assert.Empty(Seen("Needle"));
        Assert.Equal((pins.Count, pins.Count), (place.TimesHeard(Fits), place.TimesHeard(Sparkle)));
    }

    [Fact]
    public void The_giraffe_is_pushed_within_its_bounds_and_keeps_its_place()
    {
        // Which keys come back goes by the type.
        Row("bareoperationmachine").scriptType = ItemScriptTypeConst.OPERATION_MACHINE;
        var machine = AddAs<OperationMachineItem>("bareoperationmachine", x: 8);
        place.Drag(machine, machine.GetPosition().XY + new Vector2(9, 9));
        // Dragged much too far, the giraffe stops at its upper right end. Across, the first pole
        // moves; up and down, the machine on the second one does.
        Assert.Equal((1, -0.67f), Pose());
        place.Press(machine);
        place.Run(1);
        var finger = machine.lastTouchEvtData!.curPos;
        place.Move(finger + new Vector2(-0.4f, -0.5f));
        place.Run(1);
        place.Release();
        // From (1, -0.67) a move of (-0.4, -0.5) leads to (0.6, -1.17), well inside the bounds, so
        // the reload has a place to keep that is no end stop.
        Assert.Equal((0.6f, -1.17f), Pose());
        machine = Reloaded(machine);
        Assert.Equal((0.6f, -1.17f), Pose());
        place.Drag(machine, machine.GetPosition().XY + new Vector2(-9, -9));
        // The other end: across it goes from 0 to 1, and up and down from -2.4 to -0.67.
        Assert.Equal((0, -2.4f), Pose());

        (float, float) Pose() =>
            (MathF.Round(Part(machine, "Pole1").LocalPosition.X, 2), MathF.Round(Part(machine, "Pole1/Pole2/Machine").LocalPosition.Y, 2));
    }

    [Theory]
    [InlineData(Adult)]
    [InlineData(Kid)]
    public void Somebody_lies_on_the_dog(string id)
    {
        var bed = AddAs<OperationBedItem>("bareoperationbed", x: 9);
        var patient = (CharacterItem)DropOver(bed, "LiePoint", id, above: 0.4f);
        place.Run(seconds: 1);
        Assert.True(patient.IsLie() && patient.parentItem == bed);
    }
}
