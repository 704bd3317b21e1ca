namespace Brambletown.Game;

/// <summary>
/// A dish that a spoon eats portion by portion, and that is full again at the next visit once it is empty. The children "1", "2"...
/// of "State" show it from full to empty. <c>scriptParams</c>: "portions eaten|portions a picture", and "|1" if it never ends.
/// </summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_H), Saves(AttributeName.STATE)]
[Needs("Model/State")]
public class ItemCreatorHItem : BaseItem
{
    Node stateTrans = null!;
    int step;
    bool isForever;
    Color color = Color.White;

    public int curEatNum { get => archiveData.state; private set => archiveData.state = value; }

    int MaxStep => step * (stateTrans.ChildCount - 1);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        stateTrans = Child("State");
        var values = Params.Split('|');
        if (curEatNum <= 0) curEatNum = values.Int(0);
        step = Math.Max(1, values.Int(1));
        isForever = values.Text(2, or: "") == "1";
        UpdateState();
    }

    public override void ResetState()
    {
        base.ResetState();
        if (curEatNum >= MaxStep) curEatNum = 0;
        UpdateState();
    }

    public bool isEmpty() => !isForever && curEatNum >= MaxStep;

    public void AddEatNum(int num)
    {
        if (isForever) return;
        curEatNum += num;
        UpdateState();
    }

    /// <summary>The picture that is seen now, from 1.</summary>
    public int GetCurPart() => FindPart(curEatNum);

    public int FindPart(int number) => Math.Max(0, number) / step + 1;

    public void UpdateState()
    {
        foreach (var picture in stateTrans.Children)
            if (int.TryParse(picture.Name, out var part) && part > 0) picture.Active = part == GetCurPart();
    }

    /// <summary>What the machine that fills it has said, for the spoon to show. It isn't saved.</summary>
    public Color GetColor() => color;

    public void SetColor(Color val) => color = val;
}
