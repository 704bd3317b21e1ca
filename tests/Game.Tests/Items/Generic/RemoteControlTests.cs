/*
 * Exercises buttons, levers, ropes and a handle that work another item, chosen by a kind number
 * and an id in the control's scriptParams. Tests with real partners compare the states of both
 * sides and the sounds made. Where the signal itself matters, WireToStandIn puts a recording
 * Target under the id "block". Follow sends a signal the other way, from target to control.
 * ComeBack checks what outlasts a new visit.
 */
namespace Brambletown.Game.Tests;

public sealed class RemoteControlTests : LinkedThingTests
{
    const string Button = "museumredbutton", Lever = "museumlever", Rope = "theatremoonrope", Handle = "hotelduckhandle";

    /// <summary>Stands for a nozzle, a crane or a cable car.</summary>
    sealed class Target : BaseItem, IRemoteTarget
    {
        /// <summary>
        /// Belongs to one instance, so after ComeBack it holds just the calls made since then.
        /// </summary>
        public readonly List<(Remote, bool)> Calls = [];
        /// <summary>
        /// Set to Refused by a test that needs the control to be turned down.
        /// </summary>
        public RemoteAnswer Answer = RemoteAnswer.Done;

        public RemoteAnswer OnRemote(RemoteCall call)
        {
            Calls.Add((call.Signal, call.IsOn));
            return Answer;
        }
    }

    /// <summary>
    /// Looked up at each use, because ComeBack brings a new instance and a kept reference would
    /// show the old calls.
    /// </summary>
    Target StandIn => (Target)Item("block");

    void WireToStandIn(string control, string scriptParams)
    {
        // Must come before the wiring, so that "block" is made as a Target; otherwise the cast in
        // StandIn fails.
        Place.Scene.SetBehaviour<Target>("block");
        Wire(control, scriptParams, "block");
    }

    RemoteAnswer Follow(string control, bool on) => ((IRemoteTarget)Item(control)).OnRemote(new(Remote.Follow, StandIn, on));

    [Theory]
    [InlineData(Button, "museumcrystal")]
    [InlineData(Lever, "museumsteamengine")]
    [InlineData(Rope, "theatremoon")]
    public void Each_control_switches_its_own_partner_on_and_off_with_one_click(string control, string target)
    {
        Furnish(control, target);
        Tap(control, thenWait: 3);
        Assert.Equal((1, 1), (StateOf(target), Clicks));
        // The second tap switches off rather than on, so the state must have come through
        // ComeBack. The click count runs on across it.
        ComeBack();
        Tap(control);
        Assert.Equal((0, 2), (StateOf(target), Clicks));
    }

    [Theory]
    [InlineData(Button, 5, "portrait")]
    [InlineData(Button, 8, "fridge")]
    [InlineData(Button, 11, "hermit")]
    [InlineData(Button, 15, "theatremoon")]
    [InlineData(Lever, 1, "till")]
    [InlineData(Lever, 2, "theatrespotlight")]
    [InlineData(Lever, 7, "cake")]
    [InlineData(Rope, 3, "theatrespotlight")]
    public void Other_kinds_of_target_answer_too(string control, int kind, string target)
    {
        Wire(control, $"{kind},{target}", target);
        Tap(control, thenWait: 1.5f);
        Assert.Equal((1, 1), (StateOf(target), Clicks));
    }

    [Fact]
    public void The_button_is_silent_while_the_cannon_cools_down()
    {
        SceneModel.Instance.GetItemData("circusconfetticannon")!.scriptParams = "2,5";
        Wire(Button, "6,circusconfetticannon", "circusconfetticannon");
        Tap(Button, thenWait: 1);
        // Comes a second after the first tap and adds no click. The third tap, 4.5 seconds later,
        // does.
        Tap(Button, thenWait: 4.5f);
        Assert.Equal(1, Clicks);
        Tap(Button);
        Assert.Equal(2, Clicks);
    }

    [Theory]
    [InlineData(Button, "1,nothing", false)]
    [InlineData(Button, "1,cup", true)]
    [InlineData(Button, "1,museumsteamengine", true)]
    [InlineData(Button, "", true)]
    [InlineData(Lever, "3,nothing", false)]
    [InlineData(Lever, "11,nothing", false)]
    [InlineData(Lever, "x,museumsteamengine", true)]
    [InlineData(Rope, "3,museumsteamengine", true)]
    [InlineData(Handle, "1,cup", true)]
    public void Without_a_fitting_target_nothing_happens(string control, string scriptParams, bool isBadData)
    {
        // The engine and the cup are in the room but "nothing" is not. A missing target is passed
        // over without a log line, while a target of the wrong sort, an empty text or an unfitting
        // kind is logged.
        Wire(control, scriptParams, "museumsteamengine", "cup");
        Tap(control);
        Assert.Equal((0, 0, 0, 0), (StateOf(control), StateOf("museumsteamengine"), Clicks, Refusals));
        // The log line begins with the id of the control, followed by the Chinese for
        // "configuration error".
        Assert.Equal(isBadData, Place.Logged.Any(line => line.Message.StartsWith(control + "配置错误", StringComparison.Ordinal)));
    }

    [Fact]
    public void The_button_is_down_under_the_finger_and_silent_while_its_target_cools_down()
    {
        Wire(Button, "12,whalecan", "whalecan");
        Place.Press(Item(Button));
        // Held for longer than a tap may last, so the release lets the button up without setting
        // off its target.
        Place.Run(Touch.LongestTap + 0.1f);
        Assert.True(IsShown(Item(Button), "Btn/Down"));
        Place.Release();
        Place.Run(0.3f);
        Assert.Equal((true, 0), (IsShown(Item(Button), "Btn/Up"), Clicks));
        Tap(Button);
        // Falls within the cooldown that the first tap began, so the count is still 1 after three
        // more seconds.
        Tap(Button, thenWait: 3);
        Assert.Equal(1, Clicks);
        Tap(Button);
        Assert.Equal(2, Clicks);
    }

    [Theory]
    [InlineData(Button, 13, Remote.Press, 0, 1)]
    [InlineData(Button, 17, Remote.Up, 1, 0)]
    [InlineData(Button, 18, Remote.Down, 1, 0)]
    [InlineData(Button, 19, Remote.Press, 0, 0)]
    [InlineData(Lever, 4, Remote.Switch, 0, 0)]
    [InlineData(Rope, 2, Remote.Pull, 1, 0)]
    public void The_kind_of_target_chooses_signal_and_sound(string control, int kind, Remote signal, int clicks, int pips)
    {
        WireToStandIn(control, $"{kind},block");
        Tap(control);
        // Single also proves that one tap sends one signal. Kind 13, for example, sends Press with
        // no click but one control sound.
        Assert.Equal((signal, clicks, pips), (StandIn.Calls.Single().Item1, Clicks, Place.TimesHeard("sound_tv_control_1")));
    }

    [Fact]
    public void The_lever_takes_the_position_of_the_engine_and_is_felt_where_it_stands()
    {
        Furnish(Lever, "museumsteamengine");
        Tap("museumsteamengine");
        Tap(Lever);
        // The engine was switched on by its own tap, so the lever's tap turns both off. A lever
        // that had stayed at 0 would have gone to 1 instead.
        Assert.Equal((0, 0), (StateOf(Lever), StateOf("museumsteamengine")));
        // The touch area moves with the drawn arm: left of the middle in state 0, right of it in
        // state 1.
        Assert.True(Item(Lever).coll!.Offset.X < 0);
        Tap(Lever);
        ComeBack();
        Assert.Equal((false, true), (IsShown(Item(Lever), "State1"), IsShown(Item(Lever), "State2")));
        Assert.True(Item(Lever).coll!.Offset.X > 0);
    }

    [Fact]
    public void The_lever_stays_while_the_door_moves()
    {
        Wire(Lever, "1,museumpyramid", "cup", "museumpyramid");
        Tap(Lever);
        // The door is still moving from the first tap, so this one is refused and the lever stays
        // at 1. Two seconds later a tap gets through.
        Tap(Lever, thenWait: 2);
        Assert.Equal((1, 1, 1), (StateOf(Lever), StateOf("museumpyramid"), Refusals));
        Tap(Lever);
        Assert.Equal((0, 0), (StateOf(Lever), StateOf("museumpyramid")));
    }

    [Fact]
    public void A_lever_for_several_skips_the_missing_and_sets_the_others_at_every_visit()
    {
        Wire(Lever, "7,nothing|cake", "cake");
        Tap(Lever);
        // Switching the cake off by itself leaves the lever at 1. On the next visit the lever sets
        // the cake to 1 again.
        Tap("cake");
        Assert.Equal((1, 0), (StateOf(Lever), StateOf("cake")));
        ComeBack();
        Assert.Equal(1, StateOf("cake"));
    }

    [Fact]
    public void What_a_lever_has_hidden_stays_hidden()
    {
        Wire(Lever, "11,cup", "cup");
        Tap(Lever);
        // The cup is hidden anew from the lever's saved state, without another tap.
        ComeBack();
        Assert.False(Item("cup").model!.Active);
        Tap(Lever);
        Assert.True(Item("cup").model!.Active);
    }

    [Theory]
    [InlineData(6, 1, 1)]
    [InlineData(8, 1, 1)]
    [InlineData(10, 0, 0)]
    public void A_lever_follows_its_target_and_only_the_crane_s_forgets(int kind, int savedState, int links)
    {
        WireToStandIn(Lever, $"{kind},block");
        Follow(Lever, on: true);
        // The lever shows its second position without a click, since no finger moved it. Kinds 6
        // and 8 also send one signal back, kind 10 none.
        Assert.Equal((true, links, 0), (IsShown(Item(Lever), "State2"), StandIn.Calls.Count, Clicks));
        ComeBack();
        Assert.Equal((savedState, links), (StateOf(Lever), StandIn.Calls.Count(call => call == (Remote.Link, true))));
    }

    [Fact]
    public void The_rope_answers_a_press_and_waits_for_itself_and_for_the_moon()
    {
        Furnish(Rope, "theatremoon");
        var rope = Item(Rope).model!.Find("Rope")!;
        var rest = rope.LocalPosition.Y;
        Place.Press(Item(Rope));
        // A sixth of a second is enough for the rope to hang 0.2 lower while the finger is still
        // down.
        Place.Run(1 / 6f);
        Assert.Equal(rest - 0.2f, rope.LocalPosition.Y, 0.02f);
        Place.Release();
        Place.Run(1.1f);
        // Comes 1.1 seconds after the release and changes nothing: the rope is at rest, the click
        // count stays at 1 and the moon is not switched back to 0.
        Tap(Rope, thenWait: 0.2f);
        Assert.Equal((rest, 1, 1), (rope.LocalPosition.Y, StateOf("theatremoon"), Clicks));
    }

    [Fact]
    public void A_rope_switches_its_one_effect_of_the_wand()
    {
        // The number after the dash picks the effect, and the wand's state becomes that number,
        // here 2.
        Wire(Rope, "4,magicshopwand-2", "magicshopwand");
        Tap(Rope);
        // Too soon after the first tap to count, or the wand would already be back at 0.
        Tap(Rope, thenWait: 1);
        Assert.Equal(2, StateOf("magicshopwand"));
        Tap(Rope);
        Assert.Equal(0, StateOf("magicshopwand"));
    }

    [Fact]
    public void The_handle_turns_for_a_second_and_keeps_in_step_with_its_nozzle()
    {
        // The last two values are the angles of the handle, 10 when off and 120 when on.
        WireToStandIn(Handle, "1,block,10,120");
        float Angle() => Item(Handle).model!.Find("Btn")!.LocalRotation;
        Assert.Equal(10, Angle(), 0.01f);
        Tap(Handle, thenWait: 0.5f);
        // Half of the one-second turn is done: 10 + 110 / 2 = 65. The tolerance leaves room for
        // the frames that the tap itself takes.
        Assert.Equal(65, Angle(), 6f);
        Assert.Equal(RemoteAnswer.Refused, Follow(Handle, on: false));
        Tap(Handle, thenWait: 0.6f);
        // The link was sent on arrival and the switch by the first tap. The tap made during the
        // turn sent nothing.
        Assert.Equal([(Remote.Link, false), (Remote.Switch, true)], StandIn.Calls);

        ComeBack();
        Assert.Equal((Remote.Link, true), StandIn.Calls.Single());
        StandIn.Answer = RemoteAnswer.Refused;
        Tap(Handle);
        // The target refused, so the handle stays where it was.
        Assert.Equal(120, Angle(), 0.01f);
        // Turns the handle back without a tap, and without asking the target that has just
        // refused.
        Follow(Handle, on: false);
        Place.Run(1.1f);
        Assert.Equal(10, Angle(), 0.01f);
        // Three taps in all: one turned the handle, one came during the turn and one was refused
        // by the target.
        Assert.Equal((1, 2), (Clicks, Refusals));
    }
}
