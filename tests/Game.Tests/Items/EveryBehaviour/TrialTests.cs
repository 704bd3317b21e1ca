/*
 * Tests the trial itself: BrokenItem takes the place of the wind bell's class in the script
 * registry, and the report has to name the step and the finding that the chosen fault leads to. A
 * test sets the static fault first and then calls Trials.Of, which makes the items and plays the
 * steps. The registry is shared by the whole process, so Dispose has to put WindBellItem back.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game.Tests;

/// <summary>A class that is broken on purpose shows that every step of a trial happens, and that every check can fail.</summary>
public sealed class TrialTests : IDisposable
{
    /// <summary>
    /// Each value but None switches on one branch in BrokenItem. BlocksForAWhile and
    /// WritesUnreadOnPurpose have to pass without a finding.
    /// </summary>
    public enum Fault
    {
        None, LogsWhenMade, ThrowsOnTap, LogsOnButton, LogsWhenCarried, LogsUnderToy, LogsUnderPerson, LogsWhenLoadedInMotion,
        LogsWhenRemoved, LosesItsPlace, BlocksScene, BlocksWidgets, BlocksForAWhile, LoopsOn, WritesUnread, WritesUnreadOnPurpose,
        NeverComesBack, NeedsItsHome,
    }

    /// <summary>
    /// The cast gives the same table under a type that can be written to, so a change here is seen
    /// wherever the scripts are looked up.
    /// </summary>
    static readonly Dictionary<int, Type> registry = (Dictionary<int, Type>)ItemScriptTypeConst.scriptTypes;
    /// <summary>
    /// Static because the items are made from their registered type, so a test has no instance to
    /// hand it to.
    /// </summary>
    static Fault fault;

    readonly Trials trials = new();

    /// <summary>
    /// Early enough, as Trials starts its engine only when the first row is tried.
    /// </summary>
    public TrialTests() => registry[ItemScriptTypeConst.WIND_BELL] = typeof(BrokenItem);

    public void Dispose()
    {
        trials.Dispose();
        registry[ItemScriptTypeConst.WIND_BELL] = typeof(WindBellItem);
    }

    /// <summary>
    /// The text is only the beginning of the expected line. A throw on a tap is expected as a log
    /// line, not as "throws", so it doesn't get as far as the catch in Step. NeedsItsHome is told
    /// for trialbench, which gets no second trial elsewhere.
    /// </summary>
    [Theory]
    [InlineData(Fault.LogsWhenMade, "made: logs broken")]
    [InlineData(Fault.ThrowsOnTap, "tapped: logs")]
    [InlineData(Fault.LogsOnButton, "button Knob tapped: logs broken")]
    [InlineData(Fault.LogsWhenCarried, "carried: logs broken")]
    [InlineData(Fault.LogsUnderToy, "a toy put on it: logs broken")]
    [InlineData(Fault.LogsUnderPerson, "a person put on it: logs broken")]
    [InlineData(Fault.LogsWhenLoadedInMotion, "saved in mid-motion and loaded: logs broken")]
    [InlineData(Fault.LogsWhenRemoved, "removed: logs broken")]
    [InlineData(Fault.LosesItsPlace, "tapped: the place of trialbench's node Knob is not a number")]
    [InlineData(Fault.BlocksScene, "tapped: touches stay blocked")]
    [InlineData(Fault.BlocksWidgets, "tapped: touches stay blocked")]
    [InlineData(Fault.LoopsOn, "removed: sound_wind_bell loops on")]
    [InlineData(Fault.WritesUnread, "made: writes INT_PARAM_1, which the reader drops")]
    [InlineData(Fault.NeverComesBack, "saved in mid-motion and loaded: it doesn't come back")]
    [InlineData(Fault.NeedsItsHome, "made: logs broken")]
    public void A_fault_is_told_with_its_step(Fault broken, string told)
    {
        fault = broken;
        Assert.Contains(trials.Of("trialbench"), problem => problem.StartsWith($"trialbench, {told}"));
    }

    /// <summary>
    /// The windbell complains in the bare room too, but as it only logs there, it is tried again in
    /// its home, and that result counts.
    /// </summary>
    [Theory]
    [InlineData(Fault.None, "trialbench")]
    [InlineData(Fault.BlocksForAWhile, "trialbench")]
    [InlineData(Fault.WritesUnreadOnPurpose, "trialbench")]
    [InlineData(Fault.NeedsItsHome, "windbell")]
    public void What_is_meant_passes(Fault meant, string id)
    {
        fault = meant;
        Assert.Empty(trials.Of(id));
    }

    /// <summary>A tap keeps it busy for a second, which is saved as state 1.</summary>
    [NotReadBack(AttributeName.INT_PARAM_2)]
    sealed class BrokenItem : WindBellItem
    {
        Node knob = null!;
        /// <summary>
        /// Before the first tap this makes the item neither busy nor saved with state 1, whatever
        /// the clock says.
        /// </summary>
        double tappedAt = double.NegativeInfinity;

        public override void Init(ItemArchiveData data)
        {
            base.Init(data);
            // A small part with its own collider in the middle of the bell, which the trial finds
            // as a button and names in its step.
            knob = new("Knob", model) { Layer = LayerConst.ITEM_CHECK_AREA };
            knob.AddComponent<BoxCollider>(box => (box.Offset, box.Size) = (coll!.Offset, new(0.1f)));
            Complain(Fault.LogsWhenMade);
            if (Scene.Instance.GetMapId() == TestPlace.BareRoom) Complain(Fault.NeedsItsHome);
            // Only a save within a second of a tap holds state 1. Reload saves 0.1 seconds after
            // its last tap, so this shows that it really saves in mid-motion.
            if (data.state == 1) Complain(Fault.LogsWhenLoadedInMotion);
            if (data.state == 1 && fault == Fault.NeverComesBack) throw new InvalidOperationException();
        }

        public override void QuicklyTouch(TouchEventData? touchEventData)
        {
            tappedAt = Clock.GameTime;
            if (knob.GetComponent<Collider>()!.Contains(touchEventData!.curPos)) Complain(Fault.LogsOnButton);
            if (fault == Fault.ThrowsOnTap) throw new InvalidOperationException();
            // One NaN is enough to make the sum in CheckPlaces not finite.
            if (fault == Fault.LosesItsPlace) knob.LocalPosition = new(float.NaN, 0, 0);
            if (fault is Fault.BlocksScene or Fault.BlocksForAWhile) GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_SCENE, false));
            if (fault == Fault.BlocksWidgets) GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_UI, false));
            if (fault == Fault.LoopsOn) AudioManager.Instance.PlayAudio(AudioConst.WIND_BELL, isLoop: true, AudioManager.Instance.CreateAudioPlayer(Node, false, 0));
        }

        public override void LateTick()
        {
            base.LateTick();
            if (isDrag) Complain(Fault.LogsWhenCarried);
            // Complains again with each tick that the guest stays, but Note keeps the same message
            // only once.
            foreach (var child in childItems) Complain(child.IsCharacter() ? Fault.LogsUnderPerson : Fault.LogsUnderToy);
            // The block ends ten seconds after the tap: the step's own 1.5 seconds pass, then
            // about nine of the sixty seconds that it may wait, and nothing is noted.
            if (fault == Fault.BlocksForAWhile && Clock.GameTime > tappedAt + 10) GlobalEventSystem.Fire(new(GameEvent.CAN_TOUCH_SCENE, true));
        }

        public override void PackData(JsonObject json)
        {
            base.PackData(json);
            PackArchiveData(json, AttributeName.STATE, Clock.GameTime < tappedAt + 1 ? 1 : 0);
            // Both faults write the same number, but only INT_PARAM_2 is named in NotReadBack, so
            // only INT_PARAM_1 is told.
            if (fault == Fault.WritesUnread) PackArchiveData(json, AttributeName.INT_PARAM_1, 7);
            if (fault == Fault.WritesUnreadOnPurpose) PackArchiveData(json, AttributeName.INT_PARAM_2, 7);
        }

        public override void DestroySelf()
        {
            base.DestroySelf();
            Complain(Fault.LogsWhenRemoved);
        }

        /// <summary>
        /// An error is above the level from which Step notes log lines, and is told there as "logs
        /// broken".
        /// </summary>
        static void Complain(Fault when)
        {
            if (fault == when) Log.Error("broken");
        }
    }
}
