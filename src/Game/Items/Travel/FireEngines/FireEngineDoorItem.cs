namespace Brambletown.Game;

/// <summary>The button of a garage: "Door" rises, and half way up the fire engine drives out. Touches are blocked until it has left.</summary>
[Needs("Model/Door", "Model/BtnDown")]
public class FireEngineDoorItem : BaseItem
{
    public const float CLOSE_Y = 3.3f, OPEN_Y = 13.6f;
    const float OpenTime = 4, DriveOutAt = 0.5f;

    Node door = null!, btnDown = null!;
    FireEngineItem? fireEngine;
    Countdown opening;
    bool isFireEngineMove;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (door, btnDown) = (Child("Door"), Child("BtnDown"));
    }

    public void InitFireEngine() => fireEngine ??= Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.FIRE_ENGINE) as FireEngineItem;

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (opening.IsRunning) return;
        btnDown.Active = true;
        Sound(AudioConst.BTN_1);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        btnDown.Active = false;
        InitFireEngine();
        // An engine that is out already wouldn't start, and so would never lift the block.
        if (opening.IsRunning || fireEngine is not { isDestroy: false, isPlayAnim: false }) return;
        opening.Start(OpenTime);
        isFireEngineMove = false;
        TouchLock.Set(true);
        fireEngine.SetLampEnabled(true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!opening.IsRunning) return;
        if (fireEngine is not { isDestroy: false })
        {
            opening.Stop();
            TouchLock.Set(false);
            return;
        }
        opening.Ends();
        door.SetLocalY(float.Lerp(CLOSE_Y, OPEN_Y, opening.Progress));
        if (isFireEngineMove || opening.Progress < DriveOutAt) return;
        isFireEngineMove = true;
        fireEngine.PlayMoveAnimA();
    }
}
