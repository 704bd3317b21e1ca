using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A finger slides the whole item sideways, and a tap plays its looping flip-book "Anim" on to the next stage. "scriptParams" has the
/// least and the most x in the world, and the number of stages.
/// </summary>
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1)]
[Needs("Model/Anim")]
public class DragHorizontalMoveBItem : BaseItem
{
    FrameAnimation anim = null!;
    int totalStage, eachFrame;
    bool isPlayAnim;

    public int curStage => archiveData.state;

    /// <summary>The frame at which this stage stops.</summary>
    int curFrame => Math.Max(eachFrame * curStage - 1, 0);

    /// <summary>It has been touched, and so comes back where it was left.</summary>
    bool isInited { get => archiveData.intParam1 == 1; set => archiveData.intParam1 = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
        if (!Params.IsEmpty)
        {
            rail = new(this, Params.Number(0), Params.Number(1));
            totalStage = Params.Int(2, or: 0);
            if (isInited) rail.SlideTo(data.floatParam1);
            if (totalStage > 0) eachFrame = (anim.MaxFrame() + 1) / totalStage;
        }
        SetStage(data.state, changeAnim: true);
    }

    public void SetStage(int val, bool changeAnim)
    {
        archiveData.state = val < totalStage ? val : 0;
        if (changeAnim) anim.JumpToFrame(curFrame);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        isPlayAnim = true;
        SetStage(curStage + 1, changeAnim: false);
        anim.Continue();
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim || anim.curFrame != curFrame) return;
        anim.Stop();
        isPlayAnim = false;
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        isInited = true;
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.FLOAT_PARAM_1, GetPosition().X);
    }
}
