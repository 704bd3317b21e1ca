namespace Brambletown.Game;

/// <summary>
/// The board of a bus stop: two buses with their times, a picture and two line numbers each, and two more lines below. No line
/// comes twice. A tap changes everything, and so does every visit.
/// </summary>
[ScriptType(ItemScriptTypeConst.STOP_BOARD)]
[Needs("Model/Line1/Time/Num1", "Model/Line1/Icon", "Model/Line2/Time/Num1", "Model/Line2/Icon", "Model/Line3/Num1")]
[ReadsBack(AttributeName.STRING_PARAM)]
public class StopBoardItem : BaseItem
{
    const int LastLine = 99;

    static readonly string[] timedLines = ["Line1", "Line2"];

    readonly List<int> randomNum = new(LastLine);
    (Digits Hour, Digits Minute, Node Icon)[] buses = [];
    Digits[] lineNumbers = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        buses = [.. timedLines.Select(line => (DigitsOn(line + "/Time/Num1"), DigitsOn(line + "/Time/Num2"), Child(line + "/Icon")))];
        lineNumbers = [.. timedLines.Append("Line3").SelectMany(line => new[] { DigitsOn(line + "/Num1"), DigitsOn(line + "/Num2") })];
        RandomNum();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        RandomNum();
        Sound(AudioConst.BTN_1);
    }

    public void RandomNum()
    {
        randomNum.Clear();
        for (var line = 1; line <= LastLine; line++) randomNum.Add(line);
        foreach (var number in lineNumbers) number.Show(GetRandomNum(randomNum));
        foreach (var (hour, minute, icon) in buses)
        {
            hour.Show(Chance.Range(0, 12));
            minute.Show(Chance.Range(0, 60));
            ShowOnly(icon, Chance.Range(0, 2));
        }
    }

    /// <summary>Draws one and takes it out.</summary>
    static int GetRandomNum(List<int> pool)
    {
        var at = Chance.Range(0, pool.Count);
        var number = pool[at];
        pool.RemoveAt(at);
        return number;
    }
}
