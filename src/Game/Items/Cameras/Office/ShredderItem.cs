namespace Brambletown.Game;

/// <summary>
/// A shredder. It takes only what may be thrown away. A tap lights its lamp and lowers its "Platform" by two seconds, to the y that
/// <c>scriptParams</c> names, and all that lay there is gone.
/// </summary>
[ScriptType(ItemScriptTypeConst.SHREDDER)]
[Needs("Model/Platform", "Model/Mask/Anim", "Model/Mask/LightOn", "Model/Mask/LightOff")]
public class ShredderItem : BaseItem
{
    const float RunTime = 2;

    Node platformTrans = null!, lightOn = null!, lightOff = null!;
    FrameAnimation anim = null!;
    float startY, endY;
    Countdown run;

    public bool isPlayAnim => run.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (platformTrans, lightOn, lightOff) = (Child("Platform"), Child("Mask/LightOn"), Child("Mask/LightOff"));
        anim = Child<FrameAnimation>("Mask/Anim");
        (startY, endY) = (platformTrans.LocalPosition.Y, Params.Number(or: -1.848f));
        ShowEither(false, lightOn, lightOff);
    }

    public override bool CanPlaceOnPlatform(BaseItem? item) => item?.CanDestory() == true && base.CanPlaceOnPlatform(item);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (run.IsRunning) return;
        if (childItems.Count == 0)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        SetAllCollidersEnabled(false);
        run.Start(RunTime);
        anim.Play(isLoop: false);
        ShowEither(true, lightOn, lightOff);
        Sound(AudioConst.BTN_1);
        Sound(AudioConst.SHREDDER);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!run.IsRunning) return;
        var isOver = run.Ends();
        platformTrans.SetLocalY(float.Lerp(startY, endY, run.Progress));
        if (isOver) Finish();
    }

    void Finish()
    {
        // Somebody may have sat down on it, or put a treasure on it, since it was put here.
        foreach (var item in childItems.LastFirst)
            if (item.CanDestory()) item.RemoveSelf();
        platformTrans.SetLocalY(startY);
        SetAllCollidersEnabled(true);
        ShowEither(false, lightOn, lightOff);
    }
}
