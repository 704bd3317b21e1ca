namespace Brambletown.Game;

/// <summary>
/// A calendar: a tap on its picture shows the next month, a tap on its number the next day. Every month has 31 days.
/// <c>scriptParams</c> is the first date, the month before the day.
/// </summary>
[ScriptType(ItemScriptTypeConst.CALENDAR), Saves(AttributeName.STATE), Needs("Model/Month/1", "Model/Day/0", "Model/Day/1")]
public class CalendarItem : BaseItem
{
    const int MIN_NUM = 1, MAX_NUM = 31;

    Node monthTrans = null!;
    Digits dayDigits = null!;

    public int month { get; private set; }

    public int day { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        monthTrans = Child("Month");
        dayDigits = DigitsOn("Day");
        OnTap(monthTrans, () => Turn(month + 1, day));
        OnTap("Day", () => Turn(month, day + 1));

        var saved = data.state - 1000;
        if (data.state != 0) Show(saved / 100, saved % 100);
        else if (Params.IsEmpty) Show(0, MIN_NUM);
        else Show(Params.Int(0), Params.Int(1));
    }

    public void UpdateMonth(int val)
    {
        month = val >= 0 && val <= CountLooks(monthTrans) ? val : 1;
        ShowOnly(monthTrans, month);
        Keep();
    }

    public void UpdateDay(int val)
    {
        day = val is >= MIN_NUM and <= MAX_NUM ? val : MIN_NUM;
        dayDigits.Show(day);
        Keep();
    }

    void Turn(int toMonth, int toDay)
    {
        Show(toMonth, toDay);
        Sound(AudioConst.BTN_1);
    }

    void Show(int toMonth, int toDay)
    {
        UpdateMonth(toMonth);
        UpdateDay(toDay);
    }

    void Keep() => archiveData.state = day + 100 * month + 1000;
}
