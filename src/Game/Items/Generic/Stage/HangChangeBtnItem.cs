/*
 * A press moves the state on at once, and LateTick then shifts the outgoing and the incoming
 * pieces until the countdown ends and only the new ones stay active. ResetState has to collect the
 * pieces from the partner items first. During a swap a press gives just an error sound, so lastIdx
 * and curShowIdx keep naming the same two pieces until it is over.
 */
namespace Brambletown.Game;

/// <summary>
/// A button that changes the scenery on both sides of a stage: one piece goes up while the next comes down. "scriptParams" names
/// the two items, whose pieces are the first three children of their models. Their drawings have to cover what is hoisted.
/// </summary>
[ScriptType(ItemScriptTypeConst.HANG_CHANGE_BTN), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Btn")]
public class HangChangeBtnItem : BaseItem
{
    const float UP_Y = 6.5f, DOWN_Y = 0, SwapTime = 1 / 0.333f;
    const double InFront = -0.00001;
    const int MAX_LEN = 3;

    readonly List<Node[]> displays = [];
    Countdown animTimer;
    int lastIdx;

    public int curShowIdx => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        archiveData.state = CheckedIndex(data.state, MAX_LEN);
        ShowsAnyPress(Child("Btn"));
    }

    public override void ResetState()
    {
        base.ResetState();
        displays.Clear();
        foreach (var id in Params.Texts())
        {
            if (Partner<BaseItem>(id)?.model?.GetChildren() is not { } pieces) continue;
            // Indexes run from 0 to 2, so a shorter set would be overrun; children after the third
            // are left alone.
            if (pieces.Length >= MAX_LEN) displays.Add(pieces);
            else LogBadData($"the model of {id} should have {MAX_LEN} children");
        }
        UpdateHangeItem();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (animTimer.IsRunning) Sound(AudioConst.ERROR);
        else StartSwap();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!animTimer.IsRunning) return;
        if (animTimer.Ends()) UpdateHangeItem();
        Hoist();
    }

    void StartSwap()
    {
        lastIdx = curShowIdx;
        // From here on curShowIdx means the incoming piece. After 2 comes (2 + 1) % 3 = 0.
        archiveData.state = (lastIdx + 1) % MAX_LEN;
        foreach (var pieces in displays)
        {
            // This piece may still have InFront from its own arrival, which would put both at the
            // same depth.
            pieces[lastIdx].SetLocalZ(0);
            pieces[curShowIdx].SetLocalZ(InFront);
            pieces[curShowIdx].SetObjectActive(true);
        }
        animTimer.Start(SwapTime);
        // The incoming piece is active already, so it has to go to its starting height now and not
        // at the next tick.
        Hoist();
        Sound(AudioConst.BTN_1);
        PlayAudio(AudioConst.HANG_2, isLoop: false);
    }

    /// <summary>
    /// At a progress of 0.25 the old piece is at 1.625 and the new one at 4.875.
    /// </summary>
    void Hoist()
    {
        foreach (var pieces in displays)
        {
            pieces[lastIdx].SetLocalY(float.Lerp(DOWN_Y, UP_Y, animTimer.Progress));
            pieces[curShowIdx].SetLocalY(float.Lerp(UP_Y, DOWN_Y, animTimer.Progress));
        }
    }

    void UpdateHangeItem()
    {
        foreach (var pieces in displays)
            for (var i = 0; i < MAX_LEN; i++)
                pieces[i].SetObjectActive(i == curShowIdx);
    }
}
