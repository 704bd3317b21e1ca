/*
 * Taps take turns by num: at 0 a number is rolled, otherwise it is cleared and the line runs.
 * LateTick fades the line in and hides it at its end; a tap during the run only gives the error
 * sound.
 */
namespace Brambletown.Game;

/// <summary>A tap rolls a number by chance; the next one clears it again, and a line of light looks into it.</summary>
[ScriptType(ItemScriptTypeConst.FACE_SCANNER_C), Needs("Model/Displayer/Line")]
public class FaceScannerCItem : BaseItem
{
    const float DOWN_Y = 0, UP_Y = 0.252f, FadeInTime = 0.1f;

    Node lineTrans = null!;
    ScanLine line = null!;
    SpriteRenderer? lineSprite;
    Digits? digits;

    public int num { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lineTrans = Child("Displayer/Line");
        line = new(lineTrans, DOWN_Y, UP_Y);
        lineSprite = lineTrans.GetComponent<SpriteRenderer>();
        lineTrans.Active = false;
        if (model?.Find("Displayer/Num") is { } places) digits = DigitsOn(places);
        else LogBadData("it has no digits");
    }

    /// <summary>
    /// The assignment is part of the conditional call, so without digits num stays 0 and no scan
    /// starts.
    /// </summary>
    void SetNum(int val) => digits?.Show(num = val);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (line.IsRunning) Sound(AudioConst.ERROR);
        else if (num != 0) Scan();
        else
        {
            // The bound follows the places: 3 digits give 1000. Ten digits would go past the range
            // of int, hence the cap. A rolled 0 counts as cleared, so the next tap rolls again.
            SetNum(Chance.Range(0, (int)Math.Min(Math.Pow(10, digits?.Count ?? 0), int.MaxValue)));
            Sound(AudioConst.BTN_1);
        }
    }

    void Scan()
    {
        SetNum(0);
        lineSprite.SetSpriteAlpha(0);
        lineTrans.Active = true;
        line.Start();
        PlayAudio(AudioConst.FACE_SCANNER_1, isLoop: false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!line.IsRunning) return;
        if (line.Ends()) lineTrans.Active = false;
        // Full after 0.1: at time 0.05 the alpha is 0.5.
        lineSprite.SetSpriteAlpha(MathF.Min(line.Time / FadeInTime, 1));
    }
}
