/*
 * Pins down the rules of binding and firing events, both on an EventObject and on the static
 * GlobalEventSystem. Tests bind the handlers First and Second, or local ones that change the
 * bindings or fail, then fire and compare the order in heard. The return values matter too: Bind
 * and UnBind tell whether they changed anything, and Fire whether the name was known. The last
 * test shows that a controller is bound by being made.
 */
namespace Brambletown.Game.Tests;

public class EventTests : IDisposable
{
    readonly TestStage stage = new();
    readonly EventObject door = new();
    readonly List<string> heard = [];

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Without parameters this leaves "first " with a blank at its end, which an expected list has
    /// to contain.
    /// </summary>
    void First(BaseEvent evt) => heard.Add($"first {evt.Parameters}");
    void Second(BaseEvent evt) => heard.Add("second");

    [Fact]
    public void A_method_is_bound_once_and_unbound_by_its_name()
    {
        Assert.True(door.Bind("open", First));
        // Each mention of First makes a new delegate, but delegates with the same target and
        // method are equal, which is how a second binding is noticed.
        Assert.False(door.Bind("open", First));
        Assert.True(door.Bind("open", Second));
        Assert.True(door.Fire(new("open", 3)));
        Assert.Equal(["first 3", "second"], heard);

        Assert.True(door.UnBind("open", First));
        Assert.False(door.UnBind("open", First));
        // Names of events differ by case, so Second stays bound and is heard once more.
        Assert.False(door.UnBind("Open", Second));
        door.Fire(new("open"));
        Assert.Equal(["first 3", "second", "second"], heard);
    }

    [Fact]
    public void An_object_remembers_a_name_without_handlers_and_the_games_bus_does_not()
    {
        Assert.False(door.Fire(new("open")));
        door.Bind("open", First);
        door.UnBind("open", First);
        Assert.True(door.HasEvent("open"));
        // The name outlives its last handler here, so Fire returns true although nobody is called.
        // The bus below drops the name together with the handler and returns false.
        Assert.True(door.Fire(new("open")));

        GlobalEventSystem.Bind("open", First);
        GlobalEventSystem.UnBind("open", First);
        Assert.False(GlobalEventSystem.Fire(new("open")));
        Assert.Empty(heard);
    }

    [Fact]
    public void Whoever_unbinds_itself_is_still_called_this_time()
    {
        void Once(BaseEvent evt)
        {
            heard.Add("once");
            door.UnBind("open", Once);
            door.UnBind("open", Second);
            door.Bind("open", First);
        }

        door.Bind("open", Once);
        door.Bind("open", Second);
        // The round goes through the handlers bound when it began. Once takes out itself and
        // Second and adds First, yet Second is still called and First has to wait for the next
        // round.
        door.Fire(new("open"));
        Assert.Equal(["once", "second"], heard);
        door.Fire(new("open"));
        Assert.Equal(["once", "second", "first "], heard);
    }

    [Fact]
    public void An_event_fired_by_a_handler_is_over_before_the_next_handler()
    {
        void Ring(BaseEvent evt) => GlobalEventSystem.Fire(new("ring", "bell"));
        GlobalEventSystem.Bind("open", Ring);
        GlobalEventSystem.Bind("open", Second);
        GlobalEventSystem.Bind("ring", First);
        GlobalEventSystem.Fire(new("open"));
        // The inner event runs to its end inside Ring, so First hears the bell before Second gets
        // its turn with "open".
        Assert.Equal(["first bell", "second"], heard);
    }

    [Fact]
    public void A_failure_reaches_whoever_fired_and_ends_the_event()
    {
        void Fail(BaseEvent evt) => throw new InvalidOperationException("stuck");
        door.Bind("open", Fail);
        door.Bind("open", Second);
        // The exception passes through Fire unchanged, and handlers after the failing one are not
        // called.
        Assert.Throws<InvalidOperationException>(() => door.Fire(new("open")));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_destroyed_object_has_forgotten_everybody_and_can_be_bound_again()
    {
        door.Bind("open", First);
        door.Destroy();
        Assert.False(door.Fire(new("open")));
        // Destroy forgets the names as well, unlike unbinding the last handler, after which
        // HasEvent is still true.
        Assert.False(door.HasEvent("open"));
        Assert.False(door.UnBind("open", First));
        Assert.True(door.Bind("open", First));
    }

    [Fact]
    public void The_sender_is_the_last_object_that_fired_and_nobody_on_the_games_bus()
    {
        var evt = new BaseEvent("open");
        GlobalEventSystem.Bind("open", First);
        GlobalEventSystem.Fire(evt);
        Assert.Null(evt.sender);

        var window = new EventObject();
        door.Bind("open", First);
        window.Bind("open", First);
        door.Fire(evt);
        window.Fire(evt);
        // Firing writes the sender into the event itself, so one event used again carries the last
        // object. The bus leaves it null.
        Assert.Same(window, evt.sender);
    }

    class Keeper : BaseController
    {
        public int calls;

        /// <summary>
        /// Runs while the controller is being constructed, before the body of a constructor in the
        /// derived class. An override can't rely on anything set there.
        /// </summary>
        protected override void BindGlobalEvents() => GlobalEventSystem.Bind("open", OnOpen);

        void OnOpen(BaseEvent evt) => calls++;
    }

    [Fact]
    public void A_controller_listens_from_the_start()
    {
        var keeper = new Keeper();
        GlobalEventSystem.Fire(new("open"));
        Assert.Equal(1, keeper.calls);
    }
}
