using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

/// <summary>
/// Make-up: held to a face for a moment, it gives one part of it another style or colour. "scriptParams" has the part from 1, a 1
/// for a style or a 2 for a colour, and the styles or the colour: "1|1|5,7" is brow 5 or 7, "6|2|120,190,90" green skin. Styles are
/// for grown-ups. With the parameter "colorEfc" the drag effect has the row's <c>color</c>; with "dragEfcType" it ends at once.
/// </summary>
[ScriptType(ItemScriptTypeConst.BEAUTY_TOOL)]
public class BeautyToolItem : HeadToolItem
{
    public enum PartType { Brow, Eye, Nose, Mouth, Feature, BodyColor, Tattoo }

    public enum ChangeType { Id, Color }

    bool isColorEfc, endsEfcAtOnce;

    protected override float StayTime => 1.2f;

    protected override bool StaysWithFirst => false;

    public PartType partType { get; private set; }

    public ChangeType changeType { get; private set; }

    public int[] changeIds { get; private set; } = [];

    public Color changeColor { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (isColorEfc, endsEfcAtOnce) = (GetParamsValue("colorEfc") == "1", GetParamsValue("dragEfcType") == "1");
        var values = Params.Split('|');
        if (values.Count != 3)
        {
            LogBadData("scriptParams should be a part, a change and its values", text: "配置错误");
            return;
        }
        partType = (PartType)CheckedIndex(values.Int(0) - 1, Enum.GetValues<PartType>().Length);
        changeType = (ChangeType)CheckedIndex(values.Int(1) - 1, Enum.GetValues<ChangeType>().Length);
        if (changeType == ChangeType.Color) changeColor = values.Piece(2).Color().WithAlpha(1);
        else changeIds = values.Piece(2).Ints();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        if (endsEfcAtOnce) dragEfc.SetObjectActive(false);
        base.TouchUp(touchEventData);
    }

    public override void PlayDragEffect(double z, int sortType)
    {
        base.PlayDragEffect(z, sortType);
        if (isColorEfc) TintDragEffect();
    }

    protected override bool Suits(ItemComponentTrigger slot) =>
        slot.type == (partType == PartType.Mouth ? Slot.Mouth : Slot.Face)
        && (changeType == ChangeType.Color || slot.owner is CharacterItem { type: CharacterItem.Type.Adult });

    protected override void Serve(CharacterItem person)
    {
        if (changeType == ChangeType.Color) Paint(person);
        else if (changeIds.Length > 0) Restyle(person, Chance.Pick(changeIds));
        Sparkle(person);
    }

    /// <summary>A tattoo has the colours that it has.</summary>
    void Paint(CharacterItem person)
    {
        switch (partType)
        {
            case PartType.Brow: person.SetBrowColor(changeColor); break;
            case PartType.Eye: person.SetEyeColor(changeColor); break;
            case PartType.Nose: person.SetNoseColor(changeColor); break;
            case PartType.Mouth: person.SetMouthColor(changeColor); break;
            case PartType.Feature: person.SetFeatureColor(changeColor); break;
            case PartType.BodyColor: person.SetBodyColor(changeColor); break;
        }
    }

    /// <summary>Skin has no style.</summary>
    void Restyle(CharacterItem person, int id)
    {
        switch (partType)
        {
            case PartType.Brow: person.SetBrowId(id); break;
            case PartType.Eye: person.SetEyeId(id); break;
            case PartType.Nose: person.SetNoseId(id); break;
            case PartType.Mouth: person.SetMouthId(id); break;
            case PartType.Feature: person.SetFeatureId(id); break;
            case PartType.Tattoo: person.SetTattoo(id); break;
        }
    }
}
