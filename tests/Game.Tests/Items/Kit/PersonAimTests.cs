/*
 * Tests how a tool picks the person it serves and how long it must stay with them, and how a
 * machine finds who sits on its seat. Brush steps a PersonAim while it is dragged and counts in
 * Served how often that yields somebody. Touching feeds the aim with contacts as they begin and
 * end; Looking searches its own box each time. The tests move the held tool about and let frames
 * pass between moves.
 */
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game.Tests;

public sealed class PersonAimTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>A second at a face. It finds it by touch, or in its own box.</summary>
    abstract class Brush : BaseItem
    {
        protected PersonAim aim = null!;

        /// <summary>
        /// Rises in each tick in which Find gives a person, so it also shows whether the aim yields
        /// the same person again.
        /// </summary>
        public int Served { get; protected set; }

        public override void Init(ItemArchiveData data)
        {
            base.Init(data);
            aim = new(this, 1, static slot => slot.type == Slot.Face);
        }

        public override void LateTick()
        {
            base.LateTick();
            // The order matters: while the tool isn't held, Find isn't called and the aim doesn't
            // advance.
            if (isDrag && Find() != null) Served++;
        }

        protected abstract CharacterItem? Find();
    }

    sealed class Touching : Brush
    {
        protected override CharacterItem? Find() => aim.Step();

        /// <summary>
        /// The aim learns about faces from these two calls alone, so a person who stays in contact
        /// isn't announced again.
        /// </summary>
        public override void OnItemCompTriggerEnter(ColliderData collData) => aim.Enter(collData);

        public override void OnItemCompTriggerExit(ColliderData collData) => aim.Exit(collData);
    }

    sealed class Looking : Brush
    {
        /// <summary>
        /// Looks afresh in the box of the tool in each tick, which is why someone who stays there
        /// can be served again.
        /// </summary>
        protected override CharacterItem? Find() => aim.StepIn(Area.Of(coll!));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 3)]
    public void Somebody_is_served_when_the_tool_stays_and_again_only_if_it_looks_for_them(bool touches, int times)
    {
        if (touches) place.Scene.SetBehaviour<Touching>("speck");
        else place.Scene.SetBehaviour<Looking>("speck");
        var (brush, person) = (place.Add<Brush>("speck", x: 3), place.Add<CharacterItem>("character1", x: 9));
        var face = person.face!.transform.GetComponent<BoxCollider>()!.Bounds.Center;
        place.Hold(brush, 4, 8);
        // Two visits of 0.8 seconds make 1.6 together, but neither lasts the full second. The time
        // must start anew with each visit.
        for (var i = 0; i < 2; i++)
        {
            place.Move(face);
            place.Run(seconds: 0.8f);
            place.Move(new Vector2(4, 8));
            place.Run(seconds: 0.5f);
        }
        Assert.Equal(0, brush.Served);
        place.Move(face);
        place.Run(seconds: 3.5f);
        // In 3.5 seconds the looking tool completes three full seconds and serves three times. The
        // touching one would need a new contact after the first.
        Assert.Equal(times, brush.Served);
    }

    [Theory]
    [InlineData("hairdresserscissors")]
    [InlineData("dressingroomseal")]
    public void On_its_way_to_a_neighbour_a_tool_passes_somebody_and_serves_only_the_neighbour(string id)
    {
        var (tool, passed, neighbour) = (place.Add(id, x: 3), place.Add<CharacterItem>("character1", x: 8), place.Add<CharacterItem>("character7", x: 9.9f));
        var before = (Look(passed), Look(neighbour));
        place.Hold(tool, 4, 9);
        place.Move(passed.GetHeadPosition().XY);
        place.Run(seconds: 0.2f);
        // Close enough to touch both.
        place.Move((passed.GetHeadPosition().XY + neighbour.GetHeadPosition().XY) / 2);
        place.Run(seconds: 0.1f);
        // The aim point lies 0.3 beyond the neighbour's head, on the side away from the one who
        // was passed.
        place.Move(neighbour.GetHeadPosition().XY + new Vector2(0.3f, 0));
        place.Run(seconds: 3);
        Assert.Equal(before.Item1, Look(passed));
        Assert.NotEqual(before.Item2, Look(neighbour));

        // Takes hair and nose together, so one comparison serves both tools whichever of the two
        // they change.
        static (int, Color) Look(CharacterItem person) => (person.GetHairId(), person.GetNoseColor());
    }

    [Fact]
    public void Whoever_is_taken_away_under_the_tool_is_let_alone()
    {
        place.Scene.SetBehaviour<Looking>("speck");
        var (brush, person) = (place.Add<Brush>("speck", x: 3), place.Add<CharacterItem>("character1", x: 9));
        var face = person.face!.transform.GetComponent<BoxCollider>()!.Bounds.Center;
        place.Hold(brush, face.X, face.Y);
        // The person goes while the tool is already at their face and before the second is over.
        // The aim must drop them and not serve somebody who has been removed.
        person.RemoveSelf();
        place.Run(seconds: 2);
        Assert.Equal(0, brush.Served);
    }

    [Fact]
    public void A_machine_finds_the_first_fitting_person_on_its_seat()
    {
        var (machine, seat) = (place.Add("baregadget", x: 4), place.Add("barebench", x: 8));
        // The seat becomes a child of the machine and the people become children of the seat, so
        // FindSeated has to look one level further down.
        machine.AttachItem(seat, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        Assert.Null(machine.FindSeated());
        var (child, grownUp) = (Seat("tom"), Seat("ida"));
        // The child was seated first and is found when no condition is given. The condition below
        // passes over them to the adult.
        Assert.Same(child, machine.FindSeated());
        Assert.Same(grownUp, machine.FindSeated(static person => person.IsAdult()));

        CharacterItem Seat(string id)
        {
            var person = place.Add<CharacterItem>(id, x: 12);
            seat.AttachItem(person, DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
            return person;
        }
    }
}
