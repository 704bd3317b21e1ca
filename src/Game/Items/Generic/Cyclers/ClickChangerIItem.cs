using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// Each tap takes it one look of "State" further, with the row's effect, and the last look stays. It begins anew at the next
/// visit unless "scriptParams" says "Save".
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_I), Silent(Hook.PlayQuicklyClickSound | Hook.DragSound), Needs("Model/State")]
public class ClickChangerIItem : BaseItem
{
    const float EffectTime = 3;
    const double EffectNearer = 0.00001;

    Node state = null!;
    bool dontSave;

    public int index { get; private set; }

    int LastIndex => CountLooks(state) - 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        state = Child("State");
        dontSave = !Params.Has("Save");
        SetIndex(data.state);
    }

    public void SetIndex(int val) => ShowOnly(state, index = Math.Min(val, LastIndex));

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (index == LastIndex)
        {
            Give();
            return;
        }
        // An empty entry is a silent step.
        Sound(itemData.quicklyClickSound?.ElementAtOrDefault(index) ?? AudioConst.BTN_1);
        SetIndex(index + 1);
        Effect(itemData.effect, (model?.Find("Efc") ?? Child("")).Position, EffectTime, nearer: EffectNearer);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (!dontSave) PackArchiveData(json, AttributeName.STATE, index);
    }
}
