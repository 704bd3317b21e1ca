namespace Brambletown.Game;

/// <summary>A tap makes it dip and come up again. "scriptParams" may say how deep.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_FLOAT)]
public class ClickFloatItem : BaseItem
{
    const float DipTime = MathF.PI / 2, DefaultDepth = 0.5f;

    float depth;
    Countdown dip;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        depth = Params.Number(or: DefaultDepth);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (dip.IsRunning) return;
        dip.Start(DipTime);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!dip.IsRunning) return;
        dip.Ends();
        model.SetLocalY(originalModelOffsetY - depth * float.SinPi(dip.Progress));
    }
}
