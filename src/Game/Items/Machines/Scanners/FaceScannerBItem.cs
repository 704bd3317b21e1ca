/*
 * OnRemote turns an Occupy signal into showing or hiding the display. Showing starts the scan
 * line, and LateTick fades the body in by the line's time for as long as the line runs.
 */
namespace Brambletown.Game;

/// <summary>A screen on which a body appears, line by line, while somebody stands on its platform.</summary>
[ScriptType(ItemScriptTypeConst.FACE_SCANNER_B), Needs("Model/Displayer/Line", "Model/Displayer/Body")]
public class FaceScannerBItem : BaseItem, IRemoteTarget
{
    const float DOWN_Y = 0.23f, UP_Y = 1.31f;

    Node displayer = null!;
    ScanLine line = null!;
    SpriteRenderer? bodySprite;

    public bool isShowDisplayer { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child("Displayer");
        line = new(Child("Displayer/Line"), DOWN_Y, UP_Y);
        bodySprite = Child<SpriteRenderer>("Displayer/Body");
        displayer.Active = false;
    }

    public void SetDisplayerVisible(bool val, bool isPlaySound)
    {
        // A repeated call with the same value must not restart the line and the fade.
        if (val == isShowDisplayer) return;
        displayer.Active = isShowDisplayer = val;
        if (!val)
        {
            line.Stop();
            StopAudio();
            return;
        }
        line.Start();
        // Clears the alpha left by the last scan, so the body doesn't flash up before the first
        // tick.
        bodySprite.SetSpriteAlpha(0);
        if (isPlaySound) PlayAudio(AudioConst.FACE_SCANNER_1, isLoop: false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!line.IsRunning) return;
        // The result isn't used: the display stays on until a call switches it off.
        line.Ends();
        // The alpha is 0.25 at time 0.5 and reaches 1 at time 2.
        bodySprite.SetSpriteAlpha(line.Time / 2);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Occupy) return RemoteAnswer.Ignored;
        SetDisplayerVisible(call.IsOn, isPlaySound: call.IsOn && !call.IsQuiet);
        return RemoteAnswer.Done;
    }
}
