using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A basket under wraps: each press takes one off, and only the bare basket gives and takes things. The children of "Front", and of
/// "Back" if it has one, are its looks, the bare one first. The row's <c>state</c> is how many wraps it has at first. From what can be
/// carried they are gone for good. A heap of sand has them again at the next visit: the tide has been.
/// </summary>
[ScriptType(ItemScriptTypeConst.COVER_PLATFORM), Silent(Hook.PlayClickSound), Needs("Model/Front")]
public class CoverPlatformItem : GatedItem
{
    const float EffectTime = 4;

    public int curState { get => archiveData.state; private set => archiveData.state = value; }

    protected override bool IsShut => curState > 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetState(curState);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (!itemData.canDrag) SetState(itemData.state);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (!IsShut) return;
        SetState(curState - 1);
        ShowClickEfc();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        json[AttributeName.STATE] = curState;
    }

    public void SetState(int val)
    {
        var looks = Child("Front");
        curState = CheckedIndex(val, CountLooks(looks));
        ShowOnly(looks, curState);
        if (backMask != null) ShowOnly(backMask, curState);
        SwitchContents();
    }

    void ShowClickEfc()
    {
        if (model?.Find("ClickEfc") is { } point) EffectManager.Instance.ShowEffect(itemData.effect, point, EffectTime);
        Sound(itemData.clickSound);
    }
}
