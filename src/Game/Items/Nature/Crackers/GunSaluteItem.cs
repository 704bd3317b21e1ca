namespace Brambletown.Game;

/// <summary>
/// A cannon for salutes. A tap plays the model's flip-book, and at its end comes the bang: the row's <c>effect</c> at "Efc", and
/// its <c>dragEfc</c> at "EfcPoint". <c>scriptParams</c> is the seconds from one shot to the next.
/// </summary>
[Silent(Hook.PlayDragEffect | Hook.PlayQuicklyClickSound)]
public class GunSaluteItem : BaseItem
{
    const float BlastLingers = 2, SmokeTime = 3;

    FrameAnimation? anim;
    Countdown timer;
    float waitTime;
    bool isPlayAnim;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waitTime = Params.Number(or: 0);
        anim = model?.GetComponent<FrameAnimation>();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim is null or { isPlaying: true } || timer.IsRunning) return;
        timer.Start(waitTime);
        anim.Play(isLoop: false);
        isPlayAnim = true;
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        timer.Ends();
        if (!isPlayAnim || anim!.isPlaying) return;
        isPlayAnim = false;
        PlayQuicklyClickSound();
        if (model?.Find("Efc") is { } muzzle) Effect(itemData.effect, muzzle.Position, waitTime + BlastLingers);
        if (model?.Find("EfcPoint") is { } smoke) Effect(itemData.dragEfc, smoke.Position, SmokeTime);
    }
}
