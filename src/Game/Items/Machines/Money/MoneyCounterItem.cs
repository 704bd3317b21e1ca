namespace Brambletown.Game;

/// <summary>
/// Counts money, in two parts. Each banknote that is laid on the slot falls out below, and the display shows one more, until a tap
/// sets that to 0. The slot's <c>scriptParams</c> end with the id of its display, as in "A,bankcountingsign"; those of a display
/// are a single value.
/// </summary>
[ScriptType(ItemScriptTypeConst.MONEY_COUNTER), Saves(AttributeName.STATE, AlwaysState = true)]
public class MoneyCounterItem : BaseItem
{
    public enum CounterType { A, B }

    Node? downPoint;
    Digits? digits;
    string componentBId = "";

    public CounterType counterType { get; private set; }

    public int num => archiveData.state;

    int MAX_NUM => (int)Math.Pow(10, digits?.Count ?? 0);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        counterType = Params.Count > 1 ? CounterType.A : CounterType.B;
        if (counterType == CounterType.A)
        {
            componentBId = Params.Text(1);
            downPoint = Child("DownPoint");
            return;
        }
        digits = DigitsOn("Num");
        ShowsAnyPress(Child("Btn"));
        SetNum(data.state);
    }

    public override bool CanAttatchItem(BaseItem? item) => item is MoneyItem && base.CanAttatchItem(item);

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (counterType == CounterType.B) Sound(AudioConst.BTN_1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetNum(0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (downPoint == null) return;
        foreach (var note in childItems.LastFirst)
        {
            if (!note.IsStatic()) continue;
            ReleaseAttachItem(note);
            note.DropDown(new(note.GetPosition().X, downPoint.Position.Y), isChosen: false);
            Sound(AudioConst.BASKETBALL_HOOP);
            Partner<MoneyCounterItem>(componentBId)?.AddNum(1);
        }
    }

    public void AddNum(int val) => SetNum(num + val);

    /// <summary>Only a display has a number.</summary>
    void SetNum(int val)
    {
        if (counterType == CounterType.B) digits!.Show(archiveData.state = Math.Clamp(val, 0, MAX_NUM - 1));
    }
}
