/*
 * Keeps two pictures active, the current one in front and the next one right behind it. A tap lets
 * SetFrame prepare both and starts the countdown; LateTick then raises the fill of the front
 * picture frame by frame. When the time is up, it hides that picture and moves curFrame on. Until
 * then curFrame names the old picture, so a wall saved in the middle of a wipe comes back with
 * that one.
 */
namespace Brambletown.Game;

/// <summary>
/// A picture wall. A tap wipes away the picture in upright strips, and the next one comes out from behind it. "scriptParams" is the
/// number of strips.
/// </summary>
[ScriptType(ItemScriptTypeConst.SHUTTER), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Displayer")]
public class ShutterItem : BaseItem
{
    const float WipeTime = 1, Nearer = -0.00001f;

    int pieceNum = 32;
    Node[] displayers = [];
    Countdown wipe;

    public int curFrame { get => archiveData.state; private set => archiveData.state = value; }

    /// <summary>
    /// After the last picture comes 0. With a single picture this equals curFrame, and a tap wipes
    /// nothing.
    /// </summary>
    public int nextFrame => curFrame + 1 < displayers.Length ? curFrame + 1 : 0;

    public bool isPlayAnim => wipe.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pieceNum = Params.Int(or: pieceNum);
        displayers = [.. Child("Displayer").Children];
        SetFrame(curFrame);
    }

    /// <summary>Shows a picture, with the next one behind it.</summary>
    public void SetFrame(int val)
    {
        curFrame = val >= 0 && val < displayers.Length ? val : 0;
        for (var i = 0; i < displayers.Length; i++) displayers[i].Active = i == curFrame || i == nextFrame;
        if (displayers.Length == 0) return;
        SetUp(displayers[nextFrame], z: 0);
        // Comes second, so that with a single picture, which is both current and next, the nearer
        // place wins.
        SetUp(displayers[curFrame], Nearer);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        // The end of a wipe only hides the old picture and counts on. This brings up the one after
        // it and sets both fills back to 0 before the next wipe.
        SetFrame(curFrame);
        if (nextFrame != curFrame) wipe.Start(WipeTime);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        var isOver = wipe.Ends();
        GameUtil.SetFill(displayers[curFrame].GetComponent<SpriteRenderer>(), wipe.Progress);
        if (!isOver) return;
        // Must come before curFrame moves on, or the new picture would be hidden.
        displayers[curFrame].Active = false;
        curFrame = nextFrame;
    }

    void SetUp(Node picture, float z)
    {
        var renderer = picture.GetComponent<SpriteRenderer>();
        GameUtil.SetFill(renderer, 0);
        GameUtil.SetRendererMaterialFloat(renderer, ShaderConst.PARAM_COLUMN_COUNT, pieceNum);
        picture.SetLocalZ(z);
    }
}
