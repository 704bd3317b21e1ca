using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>A band of lamps on which a text runs to the left, step by step, and comes in again from the right. A tap switches it off or on.</summary>
[ScriptType(ItemScriptTypeConst.TEXT_SCROLL), Needs("Model/TextSp")]
[ReadsBack(AttributeName.INT_PARAM_1)]
public class TextScrollingItem : BaseItem
{
    const float Step = 0.13f, LeftEnd = -11.99f, RightEnd = 11.734f;

    Node textTrans = null!;
    float animTimer, speed = 0.1f, curPos = 0.024f;

    public bool isOPen { get; private set; } = true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        textTrans = Child("TextSp");
        textTrans.Active = isOPen;
    }

    public override void ResetState()
    {
        base.ResetState();
        curPos = archiveData.state;
        textTrans.SetLocalX(curPos);
        SetOpen(archiveData.intParam1 == 0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isOPen) return;
        animTimer += Clock.FrameTime;
        // After a stall it takes one step, too: a text that jumps can't be read.
        if (animTimer < speed) return;
        animTimer = 0;
        curPos -= Step;
        textTrans.SetLocalX(curPos);
        if (curPos <= LeftEnd) curPos = RightEnd;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetOpen(!isOPen);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>The text comes back at a whole number.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        json[AttributeName.STATE] = curPos;
        json[AttributeName.INT_PARAM_1] = isOPen ? 0 : 1;
    }

    void SetOpen(bool val) => textTrans.Active = isOPen = val;
}
