/*
 * A tap starts the ScanLine, and LateTick then moves it and refreshes both alphas frame by frame
 * until the sweep ends and both nodes are hidden. The ScanLine's countdown decides whether a scan
 * is going on, and a tap during one is ignored.
 */
namespace Brambletown.Game;

/// <summary>A tap leaves a fingerprint on the glass, and a line of light reads it before it fades.</summary>
[ScriptType(ItemScriptTypeConst.FINGERPRINT_SCANNER), Needs("Model/Fingerprint", "Model/ScannerLine")]
public class FingerprintScannerItem : BaseItem
{
    const float TopY = 0.156f, BottomY = -0.216f, PrintAlpha = 0.8f, LineAlpha = 0.6f;

    ScanLine line = null!;
    Node fingerprint = null!, scannerLine = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (fingerprint, scannerLine) = (Child("Fingerprint"), Child("ScannerLine"));
        line = new(scannerLine, TopY, BottomY);
        SetScanVisible(false);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (line.IsRunning) return;
        line.Start();
        // Reach is 0 right after Start, so both alphas are 0 before the nodes become visible.
        ShowScan();
        SetScanVisible(true);
        Sound(AudioConst.BTN_1);
        Sound(AudioConst.DI);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!line.IsRunning) return;
        if (line.Ends()) SetScanVisible(false);
        ShowScan();
    }

    void SetScanVisible(bool val) => fingerprint.Active = scannerLine.Active = val;

    /// <summary>The line is brightest halfway, both down and up.</summary>
    void ShowScan()
    {
        fingerprint.GetComponent<SpriteRenderer>().SetSpriteAlpha(PrintAlpha * line.Reach);
        // At Reach 0.5 the sine is 1 and the line has its full 0.6; at the turn it has faded out,
        // while the print peaks at 0.8.
        scannerLine.GetComponent<SpriteRenderer>().SetSpriteAlpha(LineAlpha * MathF.Sin(MathF.PI * line.Reach));
    }
}
