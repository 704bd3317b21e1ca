namespace Brambletown.Game;

/// <summary>The control box of a fire engine's arm. A tap raises the arm; in place 2 it lowers it, and in place 4 it does nothing.</summary>
[Needs("Model/FrontMask/BtnUp", "Model/FrontMask/BtnDown")]
public class FireEngineLiftMachineBItem : BaseItem
{
    /// <summary>A raises, B lowers, C does nothing.</summary>
    public enum ContainerType { A, B, C }

    public ContainerType type;

    FireEngineLiftMachineAItem? liftMachine;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowWhilePressed(Child("FrontMask/BtnUp"), when: () => type == ContainerType.A);
        ShowWhilePressed(Child("FrontMask/BtnDown"), when: () => type == ContainerType.B);
        type = Scene.Instance.GetMapId() switch { 2 => ContainerType.B, 4 => ContainerType.C, _ => ContainerType.A };
    }

    public void InitLiftMachine() =>
        liftMachine ??= Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.FIRE_ENGINE_LIFT_MACHINE_A) as FireEngineLiftMachineAItem;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        InitLiftMachine();
        if (liftMachine is not { isDestroy: false } || type == ContainerType.C) return;
        if (type == ContainerType.B)
        {
            (Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.FIRE_ENGINE_MOVE_SWITCH) as FireEngineMoveSwitchItem)?.Stop();
            liftMachine.LiftDown();
        }
        else liftMachine.LiftUp();
        Sound(AudioConst.BTN_1);
    }
}
