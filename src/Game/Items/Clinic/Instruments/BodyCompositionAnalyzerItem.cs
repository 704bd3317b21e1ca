namespace Brambletown.Game;

/// <summary>
/// Whoever steps onto it is told four numbers and three marks, new ones each time. A tap switches its screen, "Content", on and off.
/// The marks are "Point1", "Point2" and "Star", of whose parts the first few are seen.
/// </summary>
[ScriptType(ItemScriptTypeConst.BODY_COMPOSITION_ANALYZER), Saves(AttributeName.STATE)]
[Needs("Model/Content/Num1", "Model/Content/Num2", "Model/Content/Num3", "Model/Content/Num4")]
[Needs("Model/Content/Point1", "Model/Content/Point2", "Model/Content/Star")]
public class BodyCompositionAnalyzerItem : BaseItem
{
    /// <summary>From and below what the numbers are.</summary>
    static readonly (int From, int Below)[] ranges = [(10, 35), (1000, 9999), (10, 35), (40, 99)];

    static readonly string[] marks = ["Content/Point1", "Content/Point2", "Content/Star"];

    Digits[] numbers = [];

    /// <summary>The screen is on.</summary>
    public bool isOPen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        numbers = [.. ranges.Select((_, i) => DigitsOn($"Content/Num{i + 1}"))];
        Child("Content").Active = isOPen;
        SetDisplayData();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Child("Content").Active = isOPen = !isOPen;
        Sound(AudioConst.BTN_1);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (isOPen && item?.IsScriptType(ItemScriptTypeConst.CHARACTER) == true) SetDisplayData();
        return true;
    }

    public void SetDisplayData()
    {
        for (var i = 0; i < numbers.Length; i++) numbers[i].Show(Chance.Range(ranges[i].From, ranges[i].Below));
        foreach (var mark in marks)
        {
            var parts = Child(mark).Children;
            var last = Chance.Range(0, parts.Count);
            for (var i = 0; i < parts.Count; i++) parts[i].Active = i <= last;
        }
    }
}
