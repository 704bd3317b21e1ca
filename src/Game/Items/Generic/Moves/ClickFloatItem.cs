/*
 * A tap starts one countdown, and LateTick turns its progress into the model's height until it
 * runs out.
 */
namespace Brambletown.Game;

/// <summary>A tap makes it dip and come up again. "scriptParams" may say how deep. A flip-book "Rotor" runs meanwhile.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_FLOAT)]
public class ClickFloatItem : BaseItem
{
    const float DipTime = MathF.PI / 2, DefaultDepth = 0.5f;

    float depth;
    Countdown dip;
    FrameAnimation? rotor;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        depth = Params.Number(or: DefaultDepth);
        rotor = model?.Find("Rotor")?.GetComponent<FrameAnimation>();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (dip.IsRunning) return;
        dip.Start(DipTime);
        rotor?.Play(isLoop: true);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!dip.IsRunning) return;
        if (dip.Ends()) rotor?.Rewind();
        // Half a sine wave, taken from the offset and not from the last height, so steps don't add
        // up: at depth 0.5 the model is 0.5 down at half time and level again at progress 1.
        model.SetLocalY(curModelOffsetY - depth * float.SinPi(dip.Progress));
    }
}
