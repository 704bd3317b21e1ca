/*
 * Checks the furniture that washes, dries, sprays and carries cars, by touching an item and
 * reading its parts at chosen moments of its animation. Most waits stop in the middle of a
 * movement, so the seconds given and the positions expected belong together. Reloaded stands for
 * saving and coming back; the item it returns replaces the one passed in.
 */
namespace Brambletown.Game.Tests;

public sealed class CarCareTests : FurnitureTests
{
    /// <summary>
    /// Touches the item directly, without a finger on the stage. The wait decides in which phase
    /// the next touch finds the item, so changing one duration shifts the checks after it.
    /// </summary>
    void TapAndWait(BaseItem item, float seconds)
    {
        item.QuicklyTouch(null);
        place.Run(seconds);
    }

    [Fact]
    public void The_brushes_run_out_before_they_sink_and_then_the_car_sparkles()
    {
        place.Add("carwashladybird", x: 8);
        var gantry = AddAs<CarBrushItem>("barebrushes", x: 8);
        TapAndWait(gantry, 0.5f);
        TapAndWait(gantry, 0.7f);
        Assert.Equal((CarBrushItem.State.UpStatic, 0.2f), (gantry.state, Part(gantry, "Brush").LocalPosition.Y));
        TapAndWait(gantry, 3);
        Assert.Equal(2, gantry.GetSavedData().state);
        // 1.9 seconds after this touch the brushes are still up at 0.2 with their sound playing;
        // 1.3 seconds later they are down at -4 and the player is gone.
        TapAndWait(gantry, 1.9f);
        Assert.Equal((0.2f, true), (Part(gantry, "Brush").LocalPosition.Y, gantry.audioPlayer!.source.IsPlaying));
        place.Run(seconds: 1.3f);
        Assert.Equal((-4, null, 1), (Part(gantry, "Brush").LocalPosition.Y, gantry.audioPlayer, place.TimesHeard("sound_blink")));
    }

    [Fact]
    public void The_dryers_move_only_under_an_open_cover_and_come_back_blowing()
    {
        var gantry = AddAs<DryerItem>("baredryers", x: 8);
        TapAndWait(gantry, 0.9f);
        Assert.Equal(-0.3f, Part(gantry, "Dryers").LocalPosition.Y);
        place.Run(seconds: 1);
        TapAndWait(gantry, 0.1f);
        // Reloads only 0.1 seconds after the touch, so the nozzle angle and the looping emitter
        // must come from the restored state and not from an animation that had time to finish.
        gantry = Reloaded(gantry);
        // IEEERemainder folds the angle into -180 to 180, so that 340 also counts as -20.
        Assert.Equal(-20, MathF.IEEERemainder(Part(gantry, "Dryers/Dryer/Nozzle").Rotation, 360), 0.01f);
        Assert.True(gantry.Node.GetComponentInTree<ParticleEmitter>()!.IsLooping);
        TapAndWait(gantry, 0.8f);
        Assert.Equal(-0.42f, Part(gantry, "Cover").LocalPosition.X);
        place.Run(seconds: 1.3f);
        Assert.Equal((CarDryerItem.Anim.Static, 0.6f), (gantry.animState, Part(gantry, "Cover").LocalPosition.X));
    }

    [Fact]
    public void The_spray_repaints_the_part_before_it_in_three_seconds()
    {
        var (car, spray) = (place.Add<CarItem>("carwashladybird", x: 8, y: 1.5f), AddAs<CarSprayItem>("barecartool", x: 16));
        var (body, spots) = (Part(car, "Front/Color1"), Part(car, "Front/Color2"));
        place.Hold(spray, 12.5f, 1);
        place.Run(seconds: 0.85f);
        // Red is about half way after 0.85 seconds and has to be 0 after 2.85, when the body is
        // pure blue.
        Assert.InRange(car.GetColor(body).R, 0.45f, 0.55f);
        var mist = spray.dragEfc!.GetComponentInTree<ParticleEmitter>()!;
        Assert.Equal((new Color(0, 0, 1), Color.White), (mist.StartColor.WithAlpha(1), mist.UpperStartColor!.Value.WithAlpha(1)));
        place.Run(seconds: 2);
        // Only Color1 is repainted; the spots in Color2 keep the colour of their row.
        Assert.Equal((new Color(0, 0, 1), Row("carwashladybird").color), (car.GetColor(body), car.GetColor(spots)));
    }

    [Fact]
    public void The_tool_wags_while_it_is_dragged()
    {
        var tool = AddAs<CarToolItem>("barecartool", x: 4);
        place.Hold(tool, 8, 3);
        var angles = new List<float>();
        // Samples the angle after every single frame, since the extremes would be missed between
        // longer waits. Rounding to whole degrees lets them be compared exactly with -15 and 15.
        for (var frame = 0; frame < 70; frame++)
        {
            place.Run(1);
            angles.Add(MathF.Round(MathF.IEEERemainder(Part(tool, "Tool").LocalRotation, 360)));
        }
        place.Release();
        place.Run(1);
        Assert.Equal((-15, 15, 0), (angles.Min(), angles.Max(), Part(tool, "Tool").LocalRotation));
    }

    [Fact]
    public void The_estate_car_lifts_its_block_and_is_saved_where_it_stood()
    {
        // The row gets the script type of an estate car before the item is made from it.
        Row("block").scriptType = ItemScriptTypeConst.ESTATE_CAR;
        var (car, cabin) = (AddAs<EstateCarItem>("block", x: 4), AddAs<EstateCarContainerItem>("barecabin", x: 8));
        car.AttachItem(cabin, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        // Run after the cabin is attached, so that the buttons are set up for a car that has its
        // cabin: 2 and 3 show, 9999 doesn't.
        car.ResetState();
        Assert.Equal(("Btns/2 Btns/3", 0), (Shown(cabin, "Btns/2", "Btns/9999", "Btns/3"), Part(cabin, "Btns/3").LocalPosition.X));
        place.Tap(Part(cabin, "Btns/3"));
        // Touch is locked while the car drives off and is free again half a second later.
        Assert.False(place.Scene.canTouch);
        place.Run(seconds: 0.5f);
        Assert.Equal((true, 4), (place.Scene.canTouch, car.GetPosition().X));

        car.PlayMoveAnim(isMoveBack: true);
        place.Run(seconds: 1);
        Assert.Equal(2, car.GetPosition().X, 0.1f);
        // Half way through the move back the car stands near 2, yet its saved x is already 4, so a
        // save at this moment doesn't keep a place along the way.
        Assert.Equal((4, EstateCarContainerItem.State.Close), (car.GetSavedData().x, cabin.state));
        place.Run(seconds: 1.1f);
        Assert.Equal((4, EstateCarContainerItem.State.Open), (car.GetPosition().X, cabin.state));
    }
}
