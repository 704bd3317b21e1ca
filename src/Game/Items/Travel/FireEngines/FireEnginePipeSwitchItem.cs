/*
 * Keeps the valve's state and passes it on to the nozzle that ResetState looks up. A tap changes
 * the state and the spray at once, while the handle takes TurnTime to catch up in LateTick.
 * Without a nozzle the handle still turns.
 */
namespace Brambletown.Game;

/// <summary>The valve of a hose: a tap turns "Switch", and opens or closes the nozzle at once. It isn't saved.</summary>
[Needs("Model/Switch")]
public class FireEnginePipeSwitchItem : BaseItem
{
    public enum State { Close, Open }

    public const float OPEN_ANGLE = 135;
    const float TurnTime = 1;

    Node switchTrans = null!;
    FireEnginePipeItem? pipe;
    Countdown turning;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        switchTrans = Child("Switch");
    }

    public override void ResetState()
    {
        base.ResetState();
        pipe = Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.FIRE_ENGINE_PIPE) as FireEnginePipeItem;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (turning.IsRunning) return;
        SetState(state == State.Open ? State.Close : State.Open, needUpdate: false);
        turning.Start(TurnTime);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!turning.IsRunning) return;
        // Whether it is running was read before this call, so the frame that ends the turn still
        // draws the handle.
        turning.Ends();
        ShowTurn(turning.Progress);
    }

    /// <param name="val">Whether the nozzle sprays.</param>
    /// <param name="needUpdate">The handle jumps there.</param>
    public void SetState(State val, bool needUpdate)
    {
        state = val;
        if (pipe is { isDestroy: false }) pipe.IsOpen(val == State.Open);
        if (needUpdate) ShowTurn(1);
    }

    /// <summary>
    /// At progress 0.25 the handle stands at 33.75 degrees when opening, and at 101.25 when
    /// closing.
    /// </summary>
    void ShowTurn(float progress) => switchTrans.SetLocalRotationZ(OPEN_ANGLE * (state == State.Open ? progress : 1 - progress));
}
