namespace Brambletown.Game;

/// <summary>
/// A drum. The first of the row's <c>clickSound</c> is a single stroke, the last one a quick one: whoever drums fast enough gets
/// a roll, which fades once the hands rest. While it is struck it shows its "ClickDown".
/// </summary>
[ScriptType(ItemScriptTypeConst.TANG_GU), Silent(Hook.PlayClickSound)]
public class TangGuItem : BaseItem
{
    /// <summary>What a quick stroke does, by <c>scriptParams</c>: it sounds once, or keeps up a roll, or any of the sounds comes by chance.</summary>
    public enum Strokes { Single, Roll, Any }

    const float quickClickThreshold = 0.4f, fadeOutTime = 0.4f, fadeDuration = 1;

    double lastClickTime = double.NegativeInfinity;
    Countdown rolling, fading;
    Node? clickDownTrans;

    public Strokes GuType { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (!Params.IsEmpty) GuType = Params.Choice<Strokes>(0);
        clickDownTrans = model?.Find("ClickDown");
        ShowStruck(false);
        ShowWhilePressed(clickDownTrans);
    }

    /// <summary>Small hands press long: what counts is that the next stroke begins soon.</summary>
    public override void DoubleTouch(TouchEventData touchEventData) => lastClickTime = Clock.GameTime;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        TouchTangGu();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (rolling.Ends()) fading.Start(fadeDuration);
        if (!fading.IsRunning) return;
        var isOver = fading.Ends();
        // The distance sets how loud it is in every frame; this is its share of that.
        if (audioPlayer != null) audioPlayer.volumn = 1 - fading.Progress;
        if (isOver) StopRoll();
    }

    /// <summary>A stroke of whatever kind: how long ago the last one was tells which.</summary>
    public void TouchTangGu()
    {
        var isQuick = Clock.GameTime - lastClickTime < quickClickThreshold;
        lastClickTime = Clock.GameTime;
        OnClick(isQuick);
    }

    public void OnClick(bool quick)
    {
        if (itemData.clickSound is not { Length: > 0 } sounds) return;
        if (GuType == Strokes.Any) Sound(sounds);
        else if (GuType == Strokes.Roll && quick) KeepRolling(sounds[^1]);
        else
        {
            StopRoll();
            Sound(quick ? sounds[^1] : sounds[0]);
        }
    }

    public void ShowStruck(bool val) => clickDownTrans.SetObjectActive(val);

    void KeepRolling(string roll)
    {
        Hum(roll, on: true);
        if (audioPlayer != null) audioPlayer.volumn = 1;
        fading.Stop();
        rolling.Start(fadeOutTime);
    }

    void StopRoll()
    {
        rolling.Stop();
        fading.Stop();
        if (GuType == Strokes.Roll) RemoveAudioPlayer();
    }
}
