/*
 * CheckWeight sets the plate's goal and the digits, and LateTick moves plate and tray towards that
 * goal. Init records the resting heights first, as CheckWeight starts from them.
 */
namespace Brambletown.Game;

/// <summary>Scales whose plate sinks a little under whatever is put on it. Their digits show only as many places as they need.</summary>
[ScriptType(ItemScriptTypeConst.WEIGHING_MACHINE_B), Needs("Model/Platform", "Model/Tray", "Model/Num/0")]
public class WeighingMachineBItem : WeighingItem
{
    const float Depth = 0.02f, SinkSpeed = 0.1f;

    Node platform = null!, tray = null!;
    Digits? digits;
    float originalPlatformY, difTrayY, curPlatformY, targetPlatformY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (platform, tray) = (Child("Platform"), Child("Tray"));
        originalPlatformY = curPlatformY = platform.LocalPosition.Y;
        // The tray's distance below the plate, kept fixed so that both sink together.
        difTrayY = originalPlatformY - tray.LocalPosition.Y;
        if (model?.Find("Num") is { } places) digits = DigitsOn(places);
        else LogBadData("it has no digits", text: "配置错误2");
        CheckWeight();
    }

    public override void CheckWeight()
    {
        // The depth doesn't depend on the weight: any child lowers the plate by 0.02, which takes
        // 0.2 seconds at a speed of 0.1.
        targetPlatformY = childItems.Count > 0 ? originalPlatformY - Depth : originalPlatformY;
        // The cast drops the fraction, so 12.9 shows as 12.
        SetWeight((int)(GetLoad() * GameConst.WEIGHT));
    }

    public void SetWeight(int weight) => digits?.Show(weight, hideZeros: true);

    public override void LateTick()
    {
        base.LateTick();
        if (curPlatformY == targetPlatformY) return;
        curPlatformY = MathUtil.Toward(curPlatformY, targetPlatformY, SinkSpeed * Clock.FrameTime);
        platform.SetLocalY(curPlatformY);
        tray.SetLocalY(curPlatformY - difTrayY);
    }
}
