using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A lamp made of several items, which a tap on any of them switches together. The main one has three values in
/// "scriptParams": one that isn't read, the ids of the parts with "|" between them, and the share of light of them all.
/// </summary>
[ScriptType(ItemScriptTypeConst.MUL_PART_LAMP)]
public class MulPartLampItem : SwitchedLampItem
{
    public enum State { Close, Open }

    /// <summary>A is the main lamp, B one of its parts.</summary>
    public enum LampPartType { A, B }

    readonly List<MulPartLampItem> partLamps = [];
    string[] targetIds = [];
    MulPartLampItem? mainPartLamp;

    public State state => (State)archiveData.state;

    public LampPartType lampPartType { get; private set; }

    bool IsMain => lampPartType == LampPartType.A;

    protected override bool LightsThePlace => IsMain;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light");
        var values = Params;
        lampPartType = values.Count == 3 ? LampPartType.A : LampPartType.B;
        if (!IsMain) return;
        (targetIds, lightVal) = (values.Piece(1, '|').Texts(), values.Number(2));
        SetState(data.state);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (!IsMain) return;
        partLamps.Clear();
        foreach (var id in targetIds)
        {
            // Two main lamps that named each other would switch each other for ever.
            if (Partner<MulPartLampItem>(id) is not { IsMain: false } part) continue;
            part.SetMainPartLamp(this);
            partLamps.Add(part);
        }
        SetState(archiveData.state);
    }

    public void SetMainPartLamp(MulPartLampItem main) => mainPartLamp = main;

    public override void SetState(int val)
    {
        base.SetState(val);
        foreach (var part in partLamps) part.SetState(val);
    }

    public override void HadEletric(bool val)
    {
        base.HadEletric(val);
        foreach (var part in partLamps) part.HadEletric(val);
    }

    public void OCLamp() => Toggle();

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if ((IsMain ? this : mainPartLamp) is { IsDestroy: false } main) main.OCLamp();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (!IsMain) json.Remove(AttributeName.STATE);
    }
}
