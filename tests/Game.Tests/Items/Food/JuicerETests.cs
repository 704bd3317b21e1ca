/*
 * Checks a shaker jug from the moment food falls in until it is drunk or poured out. The
 * constructor drops grapes over the jug, and xUnit builds a new instance for each test, so every
 * test begins with them. From there the stages run from Shake to Fill and, once emptied, to
 * Static.
 */
namespace Brambletown.Game.Tests;

public class JuicerETests : Meal
{
    /// <summary>
    /// Not readonly, because a reload gives a new object.
    /// </summary>
    JuicerEItem jug;
    readonly Color juice;

    public JuicerETests()
    {
        jug = place.Add<JuicerEItem>("fruitshopshaker", x: 8);
        var grapes = place.Add("grapes", x: 2);
        // Kept now, because the grapes are gone from the room while the jug is still shaking.
        juice = grapes.itemData.bodyColor;
        place.Drop(grapes, 8, 3.1f);
    }

    [Fact]
    public void It_shakes_one_food_for_five_seconds_and_comes_to_rest_full()
    {
        var needle = jug.model!.Find("Point")!;
        place.Run(seconds: 4);
        Assert.Equal((JuicerEItem.AnimStage.Shake, null), (jug.animStage, Find("grapes")));
        // IEEERemainder brings the angle into -180 to 180, so 330 becomes -30 and counts as 30:
        // the needle may swing to either side.
        Assert.InRange(MathF.Abs(MathF.IEEERemainder(needle.LocalRotation, 360)), 29.9f, 59.1f);
        var pear = place.Add("pear", x: 2);
        Assert.False(jug.CanPlaceItem(pear));
        place.Run(seconds: 5);
        Assert.Equal((JuicerEItem.AnimStage.Fill, null, 0, Vector2.Zero), (jug.animStage, Hums(jug), needle.LocalRotation, jug.model.LocalPosition.XY));
        Assert.True(jug.CanPlaceItem(pear));
    }

    [Fact]
    public void Saved_while_it_shakes_it_is_full_and_fills_a_cup_only_when_it_has_tilted_all_the_way()
    {
        // Saved in mid-shake, the jug is full at once after loading, with no time run.
        jug = Reload(jug);
        Assert.Equal((true, false, juice), (Shows(jug, "Spine2"), Shows(jug, "Spine1"), jug.GetBodyColor()));
        var cup = place.Add<CupItem>("glassjuice", x: 13);
        cup.SetFillAmount(0.5f);
        var atCup = MiddleOf(cup) + new Vector2(0, 0.3f);
        HoldAt(jug, new(13, 7));
        // Half a second over the cup starts the sound but isn't enough to pour. The cup stays at
        // 0.5 and the jug goes back to Fill; three seconds then fill it.
        MoveTo(atCup, seconds: 0.5f);
        Assert.Equal("sound_fruit_machine", Hums(jug));
        MoveTo(new(13, 7), seconds: 3);
        Assert.Equal((0.5f, JuicerEItem.AnimStage.Fill, null), (cup.fillAmount, jug.animStage, Hums(jug)));
        MoveTo(atCup, seconds: 3);
        LetGo();
        Assert.Equal((1, juice.ToBytes()), (cup.fillAmount, cup.model!.Find("WaterFill")!.GetComponent<SpriteRenderer>()!.Color.ToBytes()));
        Assert.False(Shows(Reload(jug), "Spine2"));
    }

    [Fact]
    public void A_mouth_is_open_until_the_jug_is_empty()
    {
        var person = place.Add<CharacterItem>("character7", x: 13);
        // Lets the shaking end first, so that there is juice to drink.
        place.Run(seconds: 5);
        HoldAt(jug, MouthOf(person));
        Assert.Equal((true, "sound_drinking"), (IsMouthOpen(person), Hums(jug)));
        place.Run(seconds: 2);
        Assert.Equal((false, JuicerEItem.AnimStage.Static), (IsMouthOpen(person), jug.animStage));
    }
}
