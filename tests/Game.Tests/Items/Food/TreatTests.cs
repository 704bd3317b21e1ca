/*
 * Brings treats to the things that change or eat them: a chocolate fountain, a nut bowl, a child,
 * and machines for candyfloss and popcorn. Most tests carry the treat with HoldAt and MoveTo,
 * since the time it spends at the other thing, or the letting go there, decides what happens.
 * Several reload an item to see whether its coat, size, hiding or supply comes back as it should.
 */
namespace Brambletown.Game.Tests;

public sealed class TreatTests : Meal
{
    [Fact]
    public void A_berry_is_coated_after_a_whole_second_in_the_fountain()
    {
        var (fountain, berry) = (place.Add("sweetshopfountain", x: 8), place.Add("sweetshopdipberry", x: 3));
        HoldAt(berry, new(4, 2));
        // Two visits of 0.8 seconds make 1.6 in all and still give no coat, so the time must start
        // again whenever the berry leaves.
        for (var i = 0; i < 2; i++)
        {
            MoveTo(MiddleOf(fountain), seconds: 0.8f);
            MoveTo(new(4, 2), seconds: 1);
        }
        Assert.False(Shows(berry, "Chocolate"));
        MoveTo(MiddleOf(fountain), seconds: 1.3f);
        LetGo();
        berry = Reload(berry);
        // The coat replaces the plain picture, so after loading the berry's own renderer must be
        // off as well.
        Assert.Equal((true, false), (Shows(berry, "Chocolate"), berry.model!.GetComponent<SpriteRenderer>()!.Enabled));
    }

    [Theory]
    [InlineData("sweetshopfountain", "sweetshopdipberry", 0, true)]
    [InlineData("sweetshopfountain", "sweetshopdipbanana", 0, true)]
    [InlineData("mountainhutcheesepot", "mountainhutbread", 0, true)]
    [InlineData("sweetshopfountain", "sweetshopdipberry", 1.2f, false)]
    public void What_is_let_go_in_the_chocolate_is_coated_at_once_and_what_is_put_beside_it_never(string pot, string food, float widths, bool isCoated)
    {
        var (fountain, treat) = (place.Add(pot, x: 8), place.Add(food, x: 3));
        HoldAt(treat, new(4, 2));
        // The offset is in halves of the pot's width: 0 is the middle, and 1.2 lies a fifth of a
        // half-width outside the edge. A stay of 0.3 seconds is too short to coat by itself, so
        // the letting go is what counts.
        MoveTo(MiddleOf(fountain) + new Vector2(widths * fountain.coll!.Bounds.Size.X / 2, 0), seconds: 0.3f);
        LetGo();
        Assert.Equal(isCoated, Shows(treat, "Chocolate"));
    }

    [Fact]
    public void A_nut_vanishes_in_the_bowl_and_can_be_pulled_out()
    {
        var (bowl, nut) = (place.Add("sweetshopnutbowl", x: 8), place.Add("sweetshopnut", x: 3));
        place.Drop(nut, 8, bowl.GetPosition().Y + 1);
        place.Run(3);
        Assert.Equal((bowl, true, 1), (nut.parentItem, nut.IsStatic(), place.TimesHeard("sound_explode")));
        nut = Reload(nut);
        var picture = nut.model!.GetComponent<SpriteRenderer>()!;
        // The nut still exists as the bowl's child but its picture stays off after loading.
        // Picking it up has to bring the picture back.
        Assert.False(picture.Enabled);
        HoldAt(nut, new(3, 2));
        Assert.True(picture.Enabled);
    }

    [Theory]
    [InlineData(ItemComponentTrigger.Type.LeftHand, true)]
    [InlineData(ItemComponentTrigger.Type.RightHand, true)]
    [InlineData(ItemComponentTrigger.Type.Mouth, false)]
    public void A_child_holds_a_full_candyfloss_and_eats_it_only_at_the_mouth(ItemComponentTrigger.Type slot, bool isHeld)
    {
        var (child, stick) = (place.Add("character184", x: 8), place.Add<CottonCandyItem>("sweetshopflossstick", x: 3));
        // The stick is filled first because a bare one cannot be eaten, and the mouth would then
        // prove nothing.
        stick.SetProgress(1);
        place.Give(stick, SlotOf(child, slot));
        Assert.Equal((isHeld, isHeld), (stick.IsAlive(), child.ContainsChild(stick)));
    }

    [Fact]
    public void Candyfloss_grows_only_at_the_machine_and_keeps_its_size_and_design()
    {
        var (machine, stick) = (place.Add("sweetshopflossmachine", x: 8), place.Add<CottonCandyItem>("sweetshopflossstick", x: 3));
        Assert.False(stick.CanEat());
        HoldAt(stick, new(5, 2));
        MoveTo(MiddleOf(machine), seconds: 2);
        Assert.NotNull(Hums(machine));
        // Two seconds away from the machine must add nothing: the size checked below is the half
        // that grew in the two seconds there.
        MoveTo(new(5, 2), seconds: 2);
        LetGo();
        var (design, size) = (stick.cottonCandyIndex, stick.progress);
        Assert.Equal(0.5f, size, 0.05f);
        Assert.Null(Hums(machine));

        (stick, machine) = (Reload(stick), Find("sweetshopflossmachine")!);
        Assert.Equal(size, stick.progress, 0.01f);
        // The grown size is only near 0.5, so it is set exactly before the collider is compared so
        // closely.
        stick.SetProgress(0.5f);
        Assert.Equal(0, Vector2.Distance(new(0.5f, 1.162f), stick.coll!.Size), 0.001f);
        HoldAt(stick, MiddleOf(machine));
        // At about a quarter a second, three more seconds would take 0.5 to 1.25, so progress must
        // stop at 1. The single blink shows that getting full is announced once.
        place.Run(seconds: 3);
        LetGo();
        Assert.Equal((design, 1, true, 1, null), (stick.cottonCandyIndex, stick.progress, stick.CanEat(), place.TimesHeard("sound_blink"), Hums(machine)));
    }

    [Fact]
    public void The_machine_spins_until_the_last_of_two_sticks_has_left_it()
    {
        var machine = place.Add("sweetshopflossmachine", x: 8);
        // Each stick is held by a finger of its own. Letting go of the first must not stop the
        // machine, as the second is still there.
        for (var finger = 0; finger < 2; finger++)
            place.Hold(place.Add("sweetshopflossstick", x: 3 + finger), MiddleOf(machine).X, MiddleOf(machine).Y, finger);
        place.Release(0);
        place.Run(seconds: 1);
        Assert.NotNull(Hums(machine));
        place.Release(1);
        place.Run(seconds: 1);
        Assert.Null(Hums(machine));
    }

    [Fact]
    public void A_popcorn_machine_fills_five_cups_and_is_full_again_after_loading()
    {
        var (machine, cup) = (place.Add("cinemapopcornmachine", x: 8), place.Add<PopcornCupItem>("cinemapopcorncup", x: 3));
        HoldAt(cup, new(4, 2));
        // The cup is emptied before each visit, so a full cup always means a new portion. Rounds 0
        // to 4 use up the five, and the sixth leaves the cup empty.
        for (var i = 0; i < 6; i++)
        {
            cup.SetStateEmpty();
            MoveTo(MiddleOf(machine));
            Assert.Equal(i < 5, Shows(cup, "Popcorn"));
            MoveTo(new(4, 2));
        }
        LetGo();
        Assert.False(Shows(machine, "Popcorns"));
        Assert.True(Shows(Reload(machine), "Popcorns/Portion1"));
    }

    [Fact]
    public void A_popper_puts_its_product_behind_itself()
    {
        // The behaviour has to be set before the cart is added, because Add asks for a PopperItem.
        place.Scene.SetBehaviour<PopperItem>("circuspopcorncart");
        var popper = place.Add<PopperItem>("circuspopcorncart", x: 8);
        popper.CreatePopcorn();
        var popcorn = Assert.Single(popper.childItems);
        Assert.InRange(popcorn.GetPosition().X, 7.6f, 8.37f);
        Assert.Equal(DepthType.Back, popcorn.depthSystem.depthType);
    }
}
