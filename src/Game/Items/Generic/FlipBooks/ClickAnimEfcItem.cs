namespace Brambletown.Game;

/// <summary>A tap plays the model's own flip-book and the row's effect at "Efc". It then rests for the seconds of "scriptParams".</summary>
public class ClickAnimEfcItem : BaseItem
{
    /// <summary>The effect outlasts the rest by this much, for its last particles.</summary>
    const float Afterglow = 2;

    Countdown timer;
    float waitTime;
    FrameAnimation? anim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waitTime = Params.Number(or: 0);
        anim = model?.GetComponent<FrameAnimation>();
    }

    public override void LateTick()
    {
        base.LateTick();
        timer.Ends();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim is null or { isPlaying: true } || timer.IsRunning) return;
        if (waitTime > 0) timer.Start(waitTime);
        anim.Play(isLoop: false);
        Sound(AudioConst.BTN_1);
        Effect(itemData.effect, Child("Efc").Position, waitTime + Afterglow, nearer: 0);
    }
}
