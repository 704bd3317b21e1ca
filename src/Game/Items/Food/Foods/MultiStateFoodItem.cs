namespace Brambletown.Game;

/// <summary>
/// Food that goes bite by bite: "state1" is whole, "state2" bitten, and so on; "state0" is what remains. Its <c>scriptParams</c>
/// say how each state from 1 on lies in a hand: "x,y,angle|x,y,angle".
/// </summary>
[ScriptType(ItemScriptTypeConst.MULTI_STATE_FOOD), Saves(AttributeName.STATE), Needs("Model/state0", "Model/state1")]
public class MultiStateFoodItem : FeedingItem
{
    const string StateName = "state";

    readonly Dictionary<int, Node> stateTransDic = [];
    (float X, float Y, int Angle)[] holds = [];

    public int curStateIdx => archiveData.state;

    protected override bool HasFood => curStateIdx > 0;

    (float X, float Y, int Angle)? Hold => HasFood && curStateIdx <= holds.Length ? holds[curStateIdx - 1] : null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        foreach (var child in Child("").Children)
            if (child.Name.StartsWith(StateName, StringComparison.Ordinal) && int.TryParse(child.Name.AsSpan(StateName.Length), out var number))
                stateTransDic[number] = child;
        var entries = Params.Split('|');
        holds = [.. Enumerable.Range(0, entries.Count).Select(i => entries.Piece(i)).Select(hold => (hold.Number(0), hold.Number(1), hold.Int(2)))];
        if (holds.Length + 1 != stateTransDic.Count)
            LogBadData("scriptParams should have a hold for each state but 0", text: $"配置错误！{holds.Length}!={stateTransDic.Count}");
        SetFoodState(data.state);
    }

    /// <summary>What was eaten to the last crumb is whole again at the next visit. A bitten one waits.</summary>
    public override void ResetState()
    {
        base.ResetState();
        if (!HasFood) SetFoodState(itemData.state);
    }

    /// <summary>After the last state comes 0.</summary>
    public void SetFoodState(int idx)
    {
        archiveData.state = stateTransDic.Count > 0 ? Math.Max(idx, 0) % stateTransDic.Count : idx;
        foreach (var (number, look) in stateTransDic) FeelLike(ShowEither(number == curStateIdx, look, null));
    }

    protected override void OnBite() => SetFoodState(curStateIdx + 1);

    public override float GetHoldX(int parentType) => Hold?.X ?? base.GetHoldX(parentType);

    public override float GetHoldY(int parentType) => Hold?.Y ?? base.GetHoldY(parentType);

    public override int GetHoldAngle(int parentType) => Hold?.Angle ?? base.GetHoldAngle(parentType);
}
