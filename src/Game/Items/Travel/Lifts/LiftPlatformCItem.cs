namespace Brambletown.Game;

/// <summary>
/// The control of a <see cref="LiftPlatformDItem"/>, such as a counterweight: a tap moves its model to the height that "scriptParams"
/// begins with, or back.
/// </summary>
[ScriptType(ItemScriptTypeConst.LIFT_PLATFORM_C), Saves(AttributeName.STATE)]
public class LiftPlatformCItem : BaseItem, IControlAction
{
    public const float MoveTime = 1.5f;

    Action<bool>? movePlatform;
    Tween? move;
    float dis, originalY;

    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    float ModelY => isOpen ? dis : originalY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        dis = Params.Number(or: 0.3f);
        originalY = Child("").LocalPosition.Y;
        model.SetLocalY(ModelY);
    }

    public virtual void SetCallBackAction(Action<bool> action) => movePlatform += action;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (move is { IsRunning: true })
        {
            Sound(AudioConst.ERROR);
            return;
        }
        isOpen = !isOpen;
        move = Tween.LocalY(Child(""), ModelY, MoveTime, StopDragSound, Ease.SineInOut);
        PlayDragSound();
        movePlatform?.Invoke(isOpen);
        Sound(AudioConst.BTN_1);
    }
}
