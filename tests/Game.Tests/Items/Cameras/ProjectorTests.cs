/*
 * Drives projector items through a TestPlace, which is made anew for each test and disposed after
 * it. A test adds things by id, taps or drops them, lets frames pass and then reads fields and the
 * Active flags of model nodes. Ids that begin with "bare" and need a special class get it through
 * SetBehaviour before Add asks for that type. Reload hands back the item of the reloaded place, so
 * its result has to replace the old variable. Two tests leave the items aside and step a helper
 * object, the orbit or the fling, by hand.
 */
namespace Brambletown.Game.Tests;

public sealed class ProjectorTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    [Fact]
    public void A_projector_shows_one_film_after_the_other_and_goes_off()
    {
        place.Add("cinemascreen", x: 5, y: 3);
        var projector = place.Add<ProjectorCItem>("cinemaprojector", x: 13);
        // Seven taps run through the four films, then darkness, then start over: the fifth tap
        // gives 0 and the sixth gives 1 again.
        Assert.Equal([1, 2, 3, 4, 0, 1, 2], Enumerable.Range(0, 7).Select(_ => Film()));
        projector = place.Reload(projector);
        Assert.Equal(2, Shown());
        Assert.True(projector.model!.Find("Light")!.Active);
        // An index beyond the four films counts as off: 5 ends as 0, with no film shown and the
        // light out.
        projector.SetIndex(5);
        Assert.Equal((0, 0, false), (projector.curIndex, Shown(), projector.model.Find("Light")!.Active));

        int Film()
        {
            place.Tap(projector);
            return Shown();
        }

        // FindIndex gives -1 when no film is active, so adding 1 makes 0 mean dark and 1 the first
        // film. The screen is looked up by id at each call and so is also found after a reload.
        int Shown() => 1 + place.Scene.GetItemById("cinemascreen")!.model!.Find("Displayer")!.Children.ToList().FindIndex(film => film.Active);
    }

    [Fact]
    public void A_projector_without_a_screen_stays_off()
    {
        var projector = place.Add<ProjectorCItem>("cinemaprojector", x: 13);
        place.Tap(projector);
        // Without a screen the tap is refused as a whole: the index stays 0 and no click is heard.
        Assert.Equal((0, 0), (projector.curIndex, place.TimesHeard("sound_btn_1")));
    }

    [Fact]
    public void A_tile_chooses_the_picture()
    {
        place.Scene.SetBehaviour<ProjectorItem>("baretileprojector");
        var projector = place.Add<ProjectorItem>("baretileprojector", x: 4);
        var tile = place.Add("baretile", x: 8);
        Assert.False(projector.CanPlaceItem(place.Add("apple", x: 10)));
        // The drop is at the projector's own x of 4, and the second that follows lets the tile
        // settle before its parent is checked.
        place.Drop(tile, 4, 1.8f);
        place.Run(seconds: 1);
        Assert.Same(projector, tile.parentItem);
        Assert.Equal(2, projector.displayerIndex);
        place.Tap(projector.model!.Find("Displayer")!);
        Assert.Equal(0, projector.displayerIndex);
        place.Tap(projector.model.Find("Btn")!);
        projector = place.Reload(projector);
        // Closing hides the picture and shows the Close node, and the reload before this check
        // proves that the state is saved.
        Assert.Equal((true, false, true), (projector.isClose, projector.model!.Find("Displayer")!.Active, projector.model.Find("Close")!.Active));
    }

    [Theory]
    [InlineData(1.2f, 1.212f), InlineData(3, 2.359f), InlineData(0, 0.827f)]
    public void What_is_let_go_in_the_light_circles_on_the_nearest_ring(float distance, float ring)
    {
        var planet = place.Add("apple", x: 12);
        // The position belongs to the foot of the thing. Lowering it by half the height puts its
        // middle at (distance, 0), and the same half is added again before measuring.
        planet.SetLocalPosition(distance, -planet.GetHeight() / 2);
        var orbit = new ProjectorBItemData(planet);
        // Nothing else moves the orbit here, so UpdatePosition is called once a frame. After 240
        // frames the middle has left angle 0 for about 0.8 radians, whichever ring it went to:
        // from 0 it moves out to 0.827, from 3 in to 2.359.
        for (var i = 0; i < 240; i++)
        {
            place.Run(1);
            orbit.UpdatePosition();
        }
        var middle = planet.GetLocalPosition().XY + new Vector2(0, planet.GetHeight() / 2);
        Assert.Equal(ring, middle.Length(), 0.01f);
        Assert.Equal(0.8f, MathF.Atan2(middle.Y, middle.X), 0.05f);
    }

    [Fact]
    public void All_planets_fall_when_the_light_goes_out()
    {
        place.Scene.SetBehaviour<ProjectorBItem>("bareorrery");
        var lamp = place.Add<ProjectorBItem>("bareorrery", x: 8, y: 3);
        var planets = new[] { "apple", "pear" }.Select((id, i) => place.Add(id, x: 12 + i)).ToList();
        // Both are let go at the same point over the lamp, so it must hold more than one planet.
        foreach (var planet in planets) place.Drop(planet, 8, 4.8f);
        place.Run(seconds: 2);
        Assert.All(planets, planet => Assert.Same(lamp, planet.parentItem));
        place.Tap(lamp.model!.Find("Btn")!);
        place.Run(seconds: 2);
        // Having no parent isn't enough: the planets must also have dropped below 2.5, lower than
        // the lamp at y 3.
        Assert.All(planets, planet => Assert.True(planet.parentItem == null && planet.GetPosition().Y < 2.5f));
        place.Tap(lamp.model.Find("Btn")!);
        Assert.True(lamp.model.Find("Eye")!.Active);
    }

    [Fact]
    public void The_slide_in_the_middle_box_is_seen_large()
    {
        place.Scene.SetBehaviour<SlideProjectorItem>("bareslides");
        var ring = place.Add<SlideProjectorItem>("bareslides", x: 9);
        var boxes = new[] { "bareslidebox", "bareslidebox2", "bareslidebox15" }.Select(id => place.Add(id, x: 9)).ToList();
        foreach (var box in boxes) ring.AttachItem(box, DepthType.Ahead, BaseItem.AttachType.Place, true, -1);
        var slide = place.Add("baretile", x: 12);
        boxes[1].AttachItem(slide, DepthType.Ahead, BaseItem.AttachType.Place, true, -1);
        var screen = ring.model!.Find("Displayer/Sprite")!.GetComponent<SpriteRenderer>()!;

        ring.SetFirstX(0);
        Assert.Null(screen.Sprite);
        // The second box sits 1.031 to the right of the first, so moving the first to -1.031
        // brings the second to 0, the middle, and its slide onto the screen.
        ring.SetFirstX(-1.031f);
        Assert.Same(slide.model!.GetComponent<SpriteRenderer>()!.Sprite, screen.Sprite);
        boxes[1].ReleaseAttachItem(slide);
        place.Run(2);
        Assert.Null(screen.Sprite);

        // What leaves at the right comes in at the left; the last places are out of sight or out of reach.
        ring.SetFirstX(7.4f);
        Assert.Equal((false, true), (boxes[0].Node.Active, boxes[1].Node.Active));
        // The second box would be at 7.4 + 1.031 = 8.431. That is past the right end, so the
        // ring's length of 15.464 is taken off, which leaves -7.033.
        Assert.Equal(-7.033f, boxes[1].GetLocalPosition().X, 0.01f);
        Assert.False(boxes[1].coll!.Enabled);
        // Whole lengths of the ring change nothing: three of them added to 0.5 give 0.5 again.
        Assert.Equal(0.5f, SlideProjectorItem.CalculateSlideX(0.5f + 3 * 15.464f), 0.001f);
    }

    [Fact]
    public void A_fling_dies_away()
    {
        var fling = new Fling();
        fling.Hold(0);
        for (var i = 1; i <= 5; i++)
        {
            place.Run(1);
            fling.Follow(i * 10);
        }
        // While the finger holds on, Step gives 0 however fast it moved; the stored speed counts
        // only after Release.
        Assert.Equal(0, fling.Step());
        fling.Release();
        // Step gives the way covered in one frame, so dividing by the frame time turns it into a
        // speed per second.
        var fastest = fling.Step() / Clock.FrameTime;
        Assert.InRange(fastest, 70, 80);
        var frames = 0;
        while (fling.Step() > 0 && frames < 1000) frames++;
        // The loop stops at 1000 frames, so a fling that never ends fails here instead of hanging
        // the test.
        Assert.InRange(frames, 60, 300);
    }
}
