namespace Brambletown.Game;

/// <summary>
/// A board with four lines, each "1" or "2", and four marks that are "AM" or "PM". A tap moves the lines up by one, the top one
/// going below, and changes the marks. Its second board, "B", shows the same, and a tap on either changes both.
/// The first one's row is "A,marks,turns,1|0|0|1,id of the second".
/// </summary>
[ScriptType(ItemScriptTypeConst.MULTIPLE_SCREEN)]
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2, AttributeName.INT_LIST)]
[Needs("Model/Time", "Model/Line1/State/1", "Model/Line1/State/2", "Model/Line2/State", "Model/Line3/State", "Model/Line4/State")]
public class MultipleScreenItem : BaseItem
{
    public enum ItemType { A, B }

    const int Marks = 4;

    static readonly float[] lineY = [1.411f, 1.103f, 0.795f, 0.475f];

    readonly Node[] lineTrans = new Node[lineY.Length];
    Node[] timeTrans = [];
    MultipleScreenItem? targetScreen;

    public ItemType itemType { get; private set; }

    /// <summary>How many marks say "AM".</summary>
    public int timeIndex { get => archiveData.intParam1; private set => archiveData.intParam1 = value; }

    /// <summary>How far the lines have moved.</summary>
    public int lineIndex { get => archiveData.intParam2; private set => archiveData.intParam2 = value; }

    /// <summary>The row has had its say.</summary>
    bool isInit { get => archiveData.state != 0; set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        itemType = Params.Has("B") ? ItemType.B : ItemType.A;
        timeTrans = [.. Child("Time").Children.Take(Marks)];
        for (var line = 0; line < lineTrans.Length; line++) lineTrans[line] = Child($"Line{line + 1}");
    }

    public override void ResetState()
    {
        base.ResetState();
        if (itemType == ItemType.B) return;
        targetScreen = Partner<MultipleScreenItem>(Params.Text(4, or: ""));
        if (targetScreen != null) targetScreen.targetScreen = this;

        if (!isInit) (timeIndex, lineIndex) = (Params.Int(1), Params.Int(2));
        var states = isInit ? archiveData.intList : [.. Params.Piece(3, '|').Ints()];
        archiveData.intList = states is { Count: 4 } ? states : [0, 0, 0, 0];
        isInit = true;
        Show();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (itemType == ItemType.A) Change();
        else targetScreen?.Change();
        Sound(AudioConst.BTN_1);
    }

    void Change()
    {
        (timeIndex, lineIndex) = (timeIndex - 1, lineIndex - 1);
        archiveData.intList = [.. lineY.Select(static _ => Chance.Range(0, 2))];
        Show();
    }

    void Show()
    {
        timeIndex = Around(timeIndex, Marks + 1);
        lineIndex = Around(lineIndex, lineY.Length);
        SetContent(timeIndex, lineIndex, archiveData.intList!);
        targetScreen?.SetContent(timeIndex, lineIndex, archiveData.intList!);
    }

    /// <summary>Below the first is the last, and after the last the first.</summary>
    static int Around(int index, int count) => index < 0 ? count - 1 : index < count ? index : 0;

    void SetContent(int time, int turns, List<int> states)
    {
        for (var mark = 0; mark < timeTrans.Length; mark++)
            ShowEither(mark < time, timeTrans[mark].Find("AM"), timeTrans[mark].Find("PM"));
        for (var line = 0; line < lineTrans.Length; line++)
        {
            lineTrans[line].SetLocalY(lineY[(turns + line) % lineY.Length]);
            ShowEither(states[line] == 0, lineTrans[line].Find("State/1"), lineTrans[line].Find("State/2"));
        }
    }
}
