/*
 * Checks the clinic's scanning devices: a spider-shaped scanner that slides under a finger, a
 * drill that sounds, a CT screen with its bed, a belly scanner with two views, and a screen that
 * shifts its picture. The tests act through touches, drops and direct calls on the items, let time
 * run, and compare positions, states and visible nodes. Where two devices work together, as the CT
 * screen and its bed do, the test changes one and reads the effect on the other. Positions that
 * should survive a save are checked again on the reloaded item.
 */
namespace Brambletown.Game.Tests;

public sealed class ScannerTests : FurnitureTests
{
    [Fact]
    public void The_spider_slides_within_its_bounds_after_the_finger_that_took_it_and_stays_there()
    {
        var spider = place.Add<ScannerItem>("hospitalspider", x: 9);
        var (head, pole) = (spider.model!, Part(spider, "Pole"));
        var (start, arm) = (head.Position.XY, pole.Position.XY);
        // The fingers go down 1.1 units above the model's own position, and all later moves are
        // given from this point.
        var glass = start + new Vector2(0, 1.1f);
        place.Press(glass);
        place.Run(1);
        place.Press(glass + new Vector2(0.2f, 0), finger: 1);
        place.Run(1);
        // While a second finger is down, moving the first one by 0.5 does nothing.
        place.Move(glass + new Vector2(0.5f, 0));
        place.Run(2);
        Assert.Equal(start, head.Position.XY);
        // Once that one is gone, the first goes on.
        place.Release(finger: 1);
        place.Run(2);
        place.Move(glass + new Vector2(0.3f, 0));
        place.Run(1);
        // The first finger last stood at +0.5, so going to +0.3 is a step of -0.2, and the head
        // takes just that step. It does not jump to make up for the way that was missed.
        Assert.Equal(start.X - 0.2f, head.Position.X, 0.01f);
        // The way back by 0.2 puts the head at its start again, from which Check measures.
        place.Move(glass + new Vector2(0.5f, 0));
        place.Run(1);
        place.Release();
        place.Run(1);

        place.Press(glass);
        place.Run(1);
        // Much further than the scanner can go: of a way of (-3, 5) it follows (-1, 1.72) and
        // stops at its bounds.
        place.Move(glass + new Vector2(-3, 5));
        place.Run(2);
        place.Release();
        Check();
        // Check reads the captured head and pole, so both have to be fetched from the new item, or
        // it would look at the old nodes again.
        spider = Reloaded(spider);
        (head, pole) = (spider.model!, Part(spider, "Pole"));
        Check();

        void Check()
        {
            // In world positions the head goes sideways and up, while the pole goes up by the same
            // amount and keeps its X.
            Assert.Equal(0, Vector2.Distance(start + new Vector2(-1, 1.72f), head.Position.XY), 0.001f);
            Assert.Equal(0, Vector2.Distance(arm + new Vector2(0, 1.72f), pole.Position.XY), 0.001f);
        }
    }

    [Fact]
    public void The_kiwis_drill_buzzes_once_at_a_tap()
    {
        place.Tap(place.Add("toolshopkiwi", x: 9).model!);
        Assert.Equal(1, place.TimesHeard("sound_brush_buzz"));
    }

    [Fact]
    public void The_screen_sends_the_bed_in_and_tells_of_whoever_lies_on_it()
    {
        var (screen, bed) = (AddAs<CTItem>("barect", ItemScriptTypeConst.CT, x: 3), AddAs<CTBedItem>("barectbed", ItemScriptTypeConst.CT_BED, x: 10));
        place.Tap(screen);
        // The first tap has set the bed moving. The second comes before it has arrived, so it
        // gives an error and changes nothing.
        place.Tap(screen);
        Assert.Equal((CTBedItem.State.Running, 1), (bed.state, place.TimesHeard("sound_error")));
        place.Run(seconds: 1.1f);
        // After a good second the bed is in, at -1.8, but with nobody on it the screen stays off.
        Assert.Equal((-1.8f, false), (bed.model!.LocalPosition.X, screen.isRunning));

        var patient = DropOver(bed, "Platform/LiePoint", Adult, above: 0.4f);
        place.Run(seconds: 1);
        // Lying down on a bed that is already in is enough to start the screen, without a tap.
        Assert.True(patient.parentItem == bed && screen.isRunning);
        place.Tap(screen);
        // Sending the bed out switches the screen off at once, before the bed has moved.
        Assert.False(screen.isRunning);
        place.Run(seconds: 1.1f);
        Assert.Equal(0, bed.model.LocalPosition.X);
        place.Tap(screen);
        place.Run(seconds: 1.1f);
        // This time the patient rides in with the bed, and the screen runs once they have arrived.
        Assert.True(screen.isRunning);
        TakeAway(patient);
        Assert.False(screen.isRunning);
    }

    [Fact]
    public void A_pill_dissolves_in_the_stomach_and_other_food_goes_its_way()
    {
        var screen = AddAs<BodyScannerDisplayerItem>("barebellyscreen", ItemScriptTypeConst.BODY_SCANNER_DISPLAYER, x: 3);
        var scanner = AddAs<BodyScannerItem>("barebellyscanner", x: 11);
        var (stomach, gut) = (Part(screen, "Displayer/Game1"), Part(screen, "Displayer/Game2"));
        // Without a patient neither view is shown; the stomach is the first to appear once
        // somebody lies there.
        Assert.False(stomach.Active || gut.Active);
        var patient = (CharacterItem)DropOver(scanner, "Platform/LiePoint", Adult, above: 0.4f);
        place.Run(seconds: 1);
        Assert.True(stomach.Active && !gut.Active);

        var pill = stomach.Find("Pill")!;
        Eat("apple");
        place.Run(seconds: 0.5f);
        // An apple leaves the pill's picture in the stomach invisible.
        Assert.Equal(0, Alpha());
        // The face is put back to its default by force before the mouth is located, so the drop
        // does not depend on the face that the apple left behind.
        patient.ChangeFaceAnimation(Face.State.Default, isForceChange: true);
        var mouth = patient.model!.Find("Body/Head/Face/Mouth")!.Position;
        place.Drop(place.Add("barepillround", x: 5), mouth.X, mouth.Y - 0.1f);
        place.Run(seconds: 0.5f);
        Assert.Equal("barepillround", pill.GetComponent<SpriteRenderer>()!.Sprite?.Name);
        Assert.Equal(0.5f, Alpha(), 0.1f);
        place.Run(seconds: 2.5f);
        Assert.Equal(0.5f, pill.LocalScale.X, 0.1f);
        place.Run(seconds: 3);
        Assert.Equal((0, -1.04f + 0.75f), (Alpha(), stomach.Find("WaterLine")!.LocalPosition.Y));

        place.Tap(Part(scanner, "BtnGame2"));
        Assert.True(gut.Active && !stomach.Active && Part(scanner, "BtnGame2/Sprite").Active);
        Eat("apple");
        Eat("apple");
        // One child of Anim is there from the start, and each apple adds another, so two apples
        // make three. After 20 seconds they have passed through and one is left.
        Assert.Equal(3, gut.Find("Anim")!.ChildCount);
        place.Run(seconds: 20);
        Assert.Equal(1, gut.Find("Anim")!.ChildCount);
        Eat("apple");
        // Taking the patient away clears the food at once, without waiting for its passage, and
        // hides the view. The chosen view itself is kept and survives the save.
        TakeAway(patient);
        Assert.Equal((1, false), (gut.Find("Anim")!.ChildCount, gut.Active));
        Assert.Equal(BodyScannerItem.State.Game2, Reloaded(scanner).state);

        // Feeds the patient directly, without a drop at the mouth, so no touch or face is
        // involved.
        void Eat(string id) => patient.EatThings(place.Add(id, x: 5));
        float Alpha() => pill.GetComponent<SpriteRenderer>()!.Color.A;
    }

    [Fact]
    public void The_picture_of_a_scanner_moves_against_its_way_and_stays_there()
    {
        var screen = AddAs<ScannerDisplayerItem>("barescanscreen", ItemScriptTypeConst.SCANNER_DISPLAYER, x: 5);
        var start = Part(screen, "Displayer").LocalPosition.XY;
        // The picture goes the opposite way, by 0.3 for each unit across and 0.91 for each unit
        // up: (-1, 0.5) gives (0.3, -0.455).
        screen.SetRelativePosition(-1, 0.5f);
        var moved = start + new Vector2(0.3f, -0.455f);
        Assert.Equal(0, Vector2.Distance(moved, Part(screen, "Displayer").LocalPosition.XY), 0.001f);
        screen = Reloaded(screen);
        Assert.Equal(0, Vector2.Distance(moved, Part(screen, "Displayer").LocalPosition.XY), 0.001f);
        screen.IsShowDisplayer(false);
        // The picture is switched off by colouring it black.
        Assert.Equal(Color.Black, Part(screen, "Displayer").GetComponent<SpriteRenderer>()!.Color);
    }
}
