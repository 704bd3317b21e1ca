/*
 * A tap starts the valve's turn, LateTick plays it, and Toggle changes the state when it is over.
 * SetState then starts or stops the watering countdown together with the sound and the spray.
 * While that countdown runs, LateTick waits for its end, starts the next one and lets one plant
 * grow.
 */
namespace Brambletown.Game;

/// <summary>
/// A sprinkler. A tap gives its valve "Btn" half a turn, and then it starts or stops. While it sprays, one of the plants in its
/// "CheckArea" grows every three to four seconds.
/// </summary>
[ScriptType(ItemScriptTypeConst.SPRINKER), Silent(Hook.DragEffect | Hook.DragSound), Needs("Model/CheckArea")]
public class SprinklerItem : BaseItem
{
    public enum State { Close, Open }

    const float TurnAngle = 180, TurnTime = 0.5f, LeastWait = 3, MostWait = 4;

    readonly List<IGrowingPlant> targets = [];
    BoxCollider checkColl = null!;
    Node? btn;
    Countdown turn, watering;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btn = model?.Find("Btn");
        checkColl = Child<BoxCollider>("CheckArea");
        // The box only lends its shape to the search in LateTick, so its node can stay off.
        checkColl.Node.Active = false;
    }

    public void SetState(State val)
    {
        state = val;
        if (val == State.Open) ResetWaitTimer();
        else watering.Stop();
        Hum(itemData.dragSound, on: val == State.Open);
        RunDragEffect(on: val == State.Open);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // Taps during a turn are dropped, so one turn makes one change.
        if (turn.IsRunning) return;
        Sound(AudioConst.BTN_1);
        // Without a valve there is nothing to turn, and the state changes at once.
        if (btn != null) turn.Start(TurnTime);
        else Toggle();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (turn.IsRunning) TurnValve();
        if (!watering.Ends()) return;
        ResetWaitTimer();
        ItemsIn(Area.Upright(checkColl), targets, static plant => plant.CanGrowUp());
        if (targets.Count > 0) Chance.Pick(targets).GrowUp();
    }

    void TurnValve()
    {
        var isDone = turn.Ends();
        // The state is still the old one during the turn: opening runs from 0 to -180, closing
        // from 0 to 180. So Toggle has to come last.
        btn.SetLocalRotationZ(turn.Progress * (state == State.Open ? TurnAngle : -TurnAngle));
        if (isDone) Toggle();
    }

    void Toggle() => SetState(state == State.Open ? State.Close : State.Open);

    void ResetWaitTimer() => watering.Start(Chance.Range(LeastWait, MostWait));
}
