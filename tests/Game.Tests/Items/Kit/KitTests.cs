/*
 * Exercises the helpers that BaseItem gives to item classes: buttons, sounds, saving, parameters,
 * partners, digits, timers, effects and changes of kind. Gadget exposes them to the tests and
 * notes button events and the end of its timer in happened, while LoudGadget shows what a subclass
 * inherits. Add puts the class on the baregadget row and then places the item. TestPlace supplies
 * fingers, frames, heard sounds and the log from which Errors is read.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game.Tests;

public sealed class KitTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    T Add<T>(float x = 3) where T : BaseItem
    {
        place.Scene.SetBehaviour<T>("baregadget");
        return place.Add<T>("baregadget", x);
    }

    string[] Errors => [.. place.Logged.Where(line => line.Level == LogLevel.Error).Select(line => line.Message)];

    /// <summary>
    /// Both pictures are checked, since a button that showed Up and Down together would be wrong as
    /// well.
    /// </summary>
    static bool IsDown(Node button) => button.Find("Down")!.Active && !button.Find("Up")!.Active;

    [Fact]
    public void Each_button_follows_its_own_finger_and_comes_up_wherever_that_lifts()
    {
        var gadget = Add<Gadget>();
        gadget.canDrag = false;
        var (a, b) = (gadget.model!.Find("A")!, gadget.model.Find("B")!);
        place.Tap(a);
        place.Press(a, finger: 0);
        place.Press(b, finger: 1);
        // Waits past the longest tap, so lifting finger 0 later doesn't count as a second tap on
        // A.
        place.Run(Touch.LongestTap + 0.1f);
        Assert.Equal((true, true), (IsDown(a), IsDown(b)));
        // Finger 1 leaves B before it lifts. B must still come up and report its release, while A
        // stays down under finger 0.
        place.Move(new Vector2(4, 8), finger: 1);
        place.Release(1);
        place.Run(2);
        Assert.Equal((true, false), (IsDown(a), IsDown(b)));
        place.Release(0);
        place.Run(2);
        gadget.QuicklyTouch(null);
        Assert.False(IsDown(a));
        Assert.Equal(["tap A", "press B", "release B"], gadget.happened);
    }

    [Fact]
    public void A_long_tap_is_for_the_button_on_which_it_began_though_a_belt_carries_that_on()
    {
        var gadget = Add<Gadget>();
        place.Press(gadget.model!.Find("A")!);
        place.Run(0.4f);
        // Moves the gadget by 1 while the finger stays where it was, so the finger lifts where A
        // no longer is. The tap still belongs to A because it began there.
        gadget.SetPositionX(gadget.GetPosition().X + 1);
        place.Release();
        place.Run(2);
        Assert.Equal(["tap A"], gadget.happened);
    }

    [Fact]
    public void The_button_of_a_neighbour_is_neither_taken_nor_in_the_way()
    {
        var (one, other) = (Add<Gadget>(), Add<Gadget>());
        // Both gadgets stand at the same x, so their A buttons cover each other. Each must answer
        // with its own node, and once the other has moved away it must answer with null.
        foreach (var gadget in new[] { one, other })
            Assert.Same(gadget.model!.Find("A"), gadget.Probe(one.model!.Find("A")!.Position.XY));
        other.SetPosition(8, 1);
        Assert.Null(other.Probe(one.model!.Find("A")!.Position.XY));
    }

    [Fact]
    public void Silent_hooks_are_inherited_until_a_class_overrides_one()
    {
        var gadget = Add<LoudGadget>();
        place.Tap(gadget);
        place.Drop(gadget, 8, 3);
        // The clink comes from the click hook that LoudGadget overrides. The knock and the drag
        // sound stay silent through the attribute on Gadget.
        Assert.Equal((0, 1, 0), (place.TimesHeard("sound_knock"), place.TimesHeard("sound_clink"), place.TimesHeard("sound_grilling")));
        // Silence holds back the sound during a drop, but a direct call to the method still plays
        // it.
        gadget.PlayDragSound();
        Assert.Equal(1, place.TimesHeard("sound_grilling"));
    }

    [Fact]
    public void A_class_saves_what_it_and_its_bases_name_and_nothing_else()
    {
        var gadget = Add<LoudGadget>();
        var (data, json) = (gadget.archiveData, new JsonObject());
        (data.state, data.intParam1, data.floatParam1, data.intList) = (2, 3, 0.5f, [4, 5]);
        gadget.PackData(json);
        // State is named by Gadget, the float and the list by LoudGadget. intParam1 was set to 3
        // but neither class names it, so its key is missing and prints as nothing.
        Assert.Equal("2||0.5|4,5", $"{json["33"]}|{json["59"]}|{json["62"]}|{json["48"]}");
    }

    [Fact]
    public void Parameters_give_defaults_and_each_bad_one_is_logged_once()
    {
        var values = Add<Gadget>().Values;
        Assert.Equal((1.5f, "x", 9, 9), (values.Number(0), values.Text(1), values.Int(2, or: 9), values.Int(7, or: 9)));
        Assert.Equal([7, 8], values.Split('|').Piece(1).Ints());
        Assert.Equal(new(3, 4), values.Key("p", '+').Point());
        Assert.Equal((false, DayOfWeek.Tuesday), (values.Key("q").Exists, values.Split('|').Piece(0).Choice<DayOfWeek>(3)));
        // A missing parameter is no error as long as the caller gives a default, and asking
        // whether a key exists is none either.
        Assert.Empty(Errors);

        Assert.Equal((5f, 5f, 0), (values.Number(1, or: 5), values.Number(1, or: 5), values.Int(7)));
        Assert.Equal(DayOfWeek.Sunday, values.Choice<DayOfWeek>(4));
        // The three lines are one for text 1 read as a number, though it was asked for twice, one
        // for the missing number 7 without a default, and one for the choice at 4.
        Assert.Equal(3, Errors.Length);
        Assert.All(Errors, line => Assert.StartsWith("baregadget", line));
    }

    [Fact]
    public void A_drawing_that_lacks_everything_is_logged_and_the_item_lives()
    {
        place.Scene.SetBehaviour<Gadget>("block");
        var gadget = place.Add<Gadget>("block", x: 3);
        gadget.digits.Show(12);
        place.Tap(gadget);
        // Init asks for A twice, in ShowsPress and in OnTap, but the missing node may be reported
        // just once.
        Assert.Single(Errors, line => line.StartsWith("block") && line.Contains("\"A\""));
        Assert.All(Errors, line => Assert.StartsWith("block", line));
    }

    [Fact]
    public void A_partner_is_none_when_it_is_missing_removed_or_of_another_class()
    {
        var gadget = Add<Gadget>();
        Assert.Null(gadget.Find<LampItem>("nightlamp"));
        var (first, second) = (place.Add("nightlamp", x: 6), place.Add("nightlamp", x: 8));
        Assert.Same(first, gadget.Find<LampItem>("nightlamp"));
        first.RemoveSelf();
        Assert.Same(second, gadget.Find<LampItem>("nightlamp"));
        // A partner that is absent or removed is an ordinary case and stays out of the log. One
        // that exists but has the wrong class, as below, gives null and an error.
        Assert.Empty(Errors);
        Assert.Null(gadget.Find<IRemoteTarget>("nightlamp"));
        Assert.Single(Errors);
    }

    [Fact]
    public void Digits_fill_from_the_right_and_looks_go_by_their_numbers()
    {
        var gadget = Add<Gadget>();
        var digits = gadget.digits;
        (Action Show, string Seen)[] cases =
        [
            (() => digits.Show(42), "0042"), (() => digits.Show(-7, hideZeros: true), "  -7"), (() => digits.Show(123456), "3456"),
            (() => digits.ShowTime(125), "0205"), (() => digits.ShowFromLeft("07"), "07  "),
        ];
        // There are four places. 42 is padded to 0042, 123456 keeps its last four digits, and 125
        // seconds are 2 minutes 5, shown as 0205. Hidden zeros leave blanks before the minus sign.
        foreach (var (show, seen) in cases)
        {
            show();
            Assert.Equal(seen, TestPlace.ReadDigits(gadget.model!.Find("Num")!));
        }
        gadget.ShowLook(0);
        // Frame stays visible because its name is no number; the choice is made among the numbered
        // looks alone.
        Assert.Equal(["Frame", "0"], gadget.model!.Find("Looks")!.GetChildren().Where(look => look.Active).Select(look => look.Name));
    }

    [Fact]
    public void Timers_end_once_and_a_working_item_makes_no_garbage()
    {
        var gadget = Add<Gadget>();
        gadget.work.Start(1);
        place.Run(0.5f);
        Assert.Equal(0.5f, gadget.work.Progress, 0.02f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        // LateTick is called directly, so just the item's own work is measured. The half second
        // before has already started the sound and the effect, which may allocate.
        for (var i = 0; i < 10; i++) gadget.LateTick();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        var emitter = gadget.model!.Find("CreatePoint")!.GetComponentInTree<ParticleEmitter>()!;
        Assert.True(emitter.IsLooping);

        place.Run(2f);
        Assert.Equal(["done"], gadget.happened);
        // Four beats of 0.24 seconds fit into the one second of work, the last at 0.96. The sound
        // is heard once because Hum keeps it going and doesn't start it anew in each frame.
        Assert.Equal((1, 1, 4), (gadget.work.Progress, place.TimesHeard("sound_grilling"), gadget.beats));
        Assert.Equal((false, null), (emitter.IsLooping, gadget.audioPlayer));

        // A countdown of no length must still end, and end once, so happened grows from one entry
        // to two.
        gadget.work.Start(0);
        place.Run(1);
        Assert.Equal(2, gadget.happened.Count);
    }

    [Fact]
    public void A_tinted_effect_comes_out_of_the_pool_in_its_own_colours()
    {
        var pool = GamePoolManager.Instance;
        var effect = pool.Spawn(EffectConst.BLINK_1)!;
        var emitter = effect.GetComponentInTree<ParticleEmitter>()!;
        var own = emitter.StartColor;
        Gadget.Tint(effect, new(1, 0, 0, 1));
        // The second tint must not take the red of the first for the effect's own colour, or the
        // pool would hand it out red.
        Gadget.Tint(effect, new(0, 0, 1, 1));
        Assert.Equal(new(0, 0, 1, 1), emitter.StartColor);
        pool.Despawn(effect);
        // Getting the same node back proves that the colour was restored on a reused effect and
        // not read from a fresh one.
        Assert.Same(effect, pool.Spawn(EffectConst.BLINK_1));
        Assert.Equal(own, emitter.StartColor);
    }

    [Fact]
    public void What_changes_into_another_kind_keeps_its_index()
    {
        var gadget = Add<Gadget>();
        var changed = gadget.Change()!;
        Assert.Equal(("block", gadget.archiveData.index, true), (changed.itemData.id, changed.archiveData.index, gadget.isDestroy));
    }

    /// <summary>
    /// A bare item that opens protected members of BaseItem to the tests. LoudGadget inherits the
    /// effect of both attributes.
    /// </summary>
    [Saves(AttributeName.STATE), Silent(Hook.ClickSounds | Hook.DragSound)]
    class Gadget : BaseItem
    {
        internal readonly List<string> happened = [];
        internal Digits digits = null!;
        /// <summary>
        /// Countdown is used without being created, so it is a value that changes in place. A
        /// readonly field or a copy would lose its progress.
        /// </summary>
        internal Countdown work;
        internal int beats;
        Metronome beat;

        internal Parameters Values => Params;

        public override void Init(ItemArchiveData data)
        {
            base.Init(data);
            digits = DigitsOn("Num");
            ShowsPress("A");
            ShowsPress("B");
            OnTap("A", () => happened.Add("tap A"));
            OnPress("B", () => happened.Add("press B"), onRelease: () => happened.Add("release B"));
        }

        public override void LateTick()
        {
            base.LateTick();
            if (!work.IsRunning) return;
            if (beat.Every(0.24f)) beats++;
            // Ends must be asked before the calls below. In the tick in which the time runs out,
            // IsRunning is false for them and they switch the sound and the effect off. The next
            // tick returns early, so a later order would leave both running.
            if (work.Ends()) happened.Add("done");
            Hum(itemData.dragSound, on: work.IsRunning);
            LoopEffect(EffectConst.BLINK_1, Child("CreatePoint"), on: work.IsRunning);
            digits.Show((int)(work.Left * 100));
            ShowLook(beats % 2);
        }

        internal static void Tint(Node effect, Color color) => TintEffect(effect, color);

        internal Node? Probe(Vector2 point) => ButtonAt(point);

        internal T? Find<T>(string id) where T : class => Partner<T>(id);

        internal void ShowLook(int index) => ShowOnly(Child("Looks"), index);

        internal BaseItem? Change() => ChangeInto();
    }

    [Saves(AttributeName.FLOAT_PARAM_1, AttributeName.INT_LIST)]
    sealed class LoudGadget : Gadget
    {
        /// <summary>
        /// The body adds nothing to the base. That the override exists is what lifts the inherited
        /// silence for this hook.
        /// </summary>
        public override void PlayQuicklyClickSound() => base.PlayQuicklyClickSound();
    }
}
