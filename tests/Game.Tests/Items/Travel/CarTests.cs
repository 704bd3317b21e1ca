/*
 * Checks what a toy car does by itself and with its tyres, key, siren and rollers. Cars are
 * dropped, tapped and reloaded, and the result is read from their parts, their saved fields and
 * the sounds heard. Run counts frames when given a whole number and seconds when given a float, so
 * the two are not interchangeable.
 */
namespace Brambletown.Game.Tests;

public sealed class CarTests : FurnitureTests
{
    /// <summary>
    /// Tells the fitted tyre by the name of its sprite, as a fitted tyre is a part of the car and
    /// no longer an item.
    /// </summary>
    static string TyreOn(CarItem car, string side) => Part(car, $"Front/Body/{side}Tyre").GetComponent<SpriteRenderer>()!.Sprite!.Name;

    /// <summary>
    /// Drops a new tyre slightly below the hub and waits until it is fitted or has come to rest.
    /// The tyre returned may be gone by then: IsAlive is false once the car has taken it.
    /// </summary>
    BaseItem Fit(CarItem car, string id, string side)
    {
        var (tyre, hub) = (place.Add(id, x: 2), Part(car, $"Front/Body/{side}Tyre").Position);
        place.Drop(tyre, hub.X, hub.Y - 0.4f);
        place.Run(seconds: 1.5f);
        return tyre;
    }

    [Fact]
    public void A_tyre_takes_the_place_of_the_old_one_which_falls_before_the_car()
    {
        var car = place.Add<CarItem>("carwashladybird", x: 8);
        Assert.False(Fit(car, "carwashtyremelon", "Right").IsAlive());
        // Nobody added this item; it is made when the old tyre comes off the car.
        var old = place.Scene.GetItemById("carwashtyre")!;
        Assert.Equal((9.73, 0.61), (Math.Round(old.GetPosition().X, 2), Math.Round(old.GetPosition().Y, 2)));
        Assert.Equal(1, place.TimesHeard("sound_embed"));
        car = Reloaded(car);
        // Only the right side has changed, and both sides survive the reload.
        Assert.Equal(("tyre_2", "tyre_7"), (TyreOn(car, "Left"), TyreOn(car, "Right")));
    }

    [Theory]
    [InlineData("carwashtyremelon", 0)]
    [InlineData("carwashtyre", 1)]
    public void Nothing_changes_for_a_tyre_of_another_family_or_if_the_old_one_cannot_be_made(string spoilt, int errors)
    {
        var car = place.Add<CarItem>("carwashladybird", x: 8);
        // The rows are spoilt before the tyre is made. Either the new tyre belongs to another
        // family, which passes silently, or the old one has a model it can't be made from, which
        // gives one error sound.
        if (errors == 0) Row(spoilt).scriptParams = "moon_";
        else Row(spoilt).model = "barebrushes";
        var tyre = Fit(car, "carwashtyremelon", "Left");
        // In both cases the dropped tyre stays an item at rest and the car keeps tyre_2.
        Assert.Equal((true, "tyre_2", errors), (tyre.IsAlive() && tyre.IsStatic(), TyreOn(car, "Left"), place.TimesHeard("sound_error")));
        place.Logged.Clear();
    }

    [Fact]
    public void What_lies_on_a_fitted_tyre_is_not_lost()
    {
        var (car, tyre, block) = (place.Add<CarItem>("carwashladybird", x: 8), place.Add("carwashtyrelemon", x: 2), place.Add("block", x: 2, y: 2));
        tyre.AttachItem(block, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        place.Drop(tyre, 6.65f, 1);
        place.Run(seconds: 1.5f);
        // The tyre is used up by the car, but the block that lay on it has to outlive it.
        Assert.Equal((6, false, true), (car.leftTyreId, tyre.IsAlive(), block.IsAlive()));
    }

    [Fact]
    public void Door_colours_and_the_running_key_are_kept_but_not_the_light()
    {
        var (ladybird, duck) = (place.Add<CarItem>("carwashladybird", x: 4), place.Add<CarItem>("carwashduckcar", x: 12));
        place.Tap(Part(ladybird, "Front/Door"));
        place.Run(seconds: 0.5f);
        place.Tap(Part(ladybird, "Front/Light"));
        // The tap has switched the light off, without sounding the horn. After the reload below it
        // is on again, since this isn't saved.
        Assert.Equal((false, 0), (Part(ladybird, "Front/Light/Object").Active, place.TimesHeard("sound_toy_horn")));
        place.Tap(Part(duck, "Anim"));
        Assert.Equal(1, place.TimesHeard("sound_spring_duck"));
        ladybird.SetColor2(new(0, 1, 0));

        ladybird = Reloaded(ladybird);
        Assert.Equal((true, true, false), (ladybird.isDoorOpen, Part(ladybird, "Front/Light/Object").Active, ladybird.isPlayAnim));
        // SetColor2 changes the second colour alone; the first still comes from the row.
        Assert.Equal((Row("carwashladybird").bodyColor, new Color(0, 1, 0)), (ladybird.GetColor(Part(ladybird, "Front/Color1")), ladybird.GetColor(Part(ladybird, "Front/Color2"))));
        Assert.True(Part(place.Scene.GetItemById("carwashduckcar")!, "Anim").GetComponent<FrameAnimation>()!.isPlaying);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_drag_only_a_running_key_is_still_heard(bool isRunning)
    {
        var duck = place.Add<CarItem>("carwashduckcar", x: 8);
        if (isRunning) place.Tap(Part(duck, "Anim"));
        place.Drop(duck, 11, 2);
        place.Run(seconds: 1);
        // A missing player counts as silence, so the case without the key passes whether the
        // player is gone or merely stopped.
        Assert.Equal((isRunning, isRunning), (duck.isPlayAnim, duck.audioPlayer?.source is { IsPlaying: true }));
        // Lifted while it runs, it goes on and doesn't start over.
        Assert.Equal(1, place.TimesHeard(Row("carwashduckcar").dragSound!.Single()));
    }

    [Fact]
    public void The_siren_gives_its_player_back_when_the_car_is_gone()
    {
        var car = place.Add<CarItem>("carwashdogcar", x: 8);
        place.Tap(Part(car, "Front/Lamp"));
        Assert.True(IsSirenOn());
        car.RemoveSelf();
        place.Run(2);
        Assert.False(IsSirenOn());
    }

    /// <summary>
    /// Searches the sources on the main camera by clip name, which works even after the car and its
    /// reference to the player are gone.
    /// </summary>
    static bool IsSirenOn() => Camera.Main!.Node.GetComponents<SoundSource>().Any(source => source is { IsPlaying: true, Clip.Name: "sound_toy_siren" });

    [Fact]
    public void A_finger_on_the_rollers_spins_the_tyres_of_their_car_until_that_is_taken_off()
    {
        var rollers = place.Add<CarContainerItem>("carwashrollers", x: 8);
        var car = DropOver(rollers, "Platform/Point", "carwashladybird", above: 0.5f);
        place.Run(seconds: 1);
        var tyre = Part(car, "Front/Body/LeftTyre");
        var before = tyre.LocalRotation;
        // Holds a finger on the rollers, not on the car: the tyres turn because the rollers have
        // this car as their target.
        place.Press(new Vector2(11.2f, 1.5f));
        place.Run(seconds: 0.25f);
        // About a quarter turn backwards in a quarter of a second. The difference is folded into
        // -180 to 180, so it doesn't matter where the tyre stood before.
        Assert.InRange(MathF.IEEERemainder(tyre.LocalRotation - before, 360), -100, -80);
        Assert.NotNull(car.dragEfc);
        place.Release();
        place.Run(1);
        Assert.Null(car.dragEfc);
        car.ReleaseFromParent();
        // Taking the car off must clear the target, or the rollers would go on turning a car that
        // has left.
        Assert.Null(rollers.targetCar);
    }
}
