namespace Brambletown.Game;

/// <summary>
/// The screen in a train's cab that chooses the landscape: each tap shows the next of four. They are parts of the item
/// "s121outside1", as is the track ("Station"), which passes in all of them.
/// </summary>
[ScriptType(ItemScriptTypeConst.TRAIN_CONTROL), Saves(AttributeName.STATE)]
[Needs("Model/Type/0", "Model/Type/1", "Model/Type/2", "Model/Type/3")]
public class TrainControlItem : BaseItem
{
    public const int MAX_GROUP_NUM = 4;
    const string OutsideId = "s121outside1";

    readonly Dictionary<int, GroupDataVo> groupDataDict = [];
    BaseItem? groupParentItem;
    LoopLocalMoveObjectJ? besideLoopj;
    TrainPowerSwitchItem? trainpowerSwitchItem;

    public int curIndx { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        curIndx = CheckedIndex(data.state, MAX_GROUP_NUM);
    }

    /// <summary>Called by the switch when the place is entered. All scenery stands still afterwards, whatever <paramref name="isOpen"/> says.</summary>
    public void InitAllData(bool isOpen, TrainPowerSwitchItem? powerSwitch)
    {
        trainpowerSwitchItem = powerSwitch;
        groupParentItem = Partner<BaseItem>(OutsideId);
        InitGroupData();
        ChangeState();
    }

    public void InitGroupData()
    {
        if (groupParentItem?.model is not { } outside) return;
        for (var id = 0; id < MAX_GROUP_NUM; id++)
        {
            groupDataDict[id] = new(id, Child($"Type/{id}"), PartOf(outside, $"BG/{id}"), PartOf(outside, $"Group{id}"));
            groupDataDict[id].MoveOrStopLoop(isMove: false, immediately: true);
        }
        besideLoopj = PartOf(outside, "Station")?.GetComponent<LoopLocalMoveObjectJ>();
        besideLoopj?.SetDefaultSpeed();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (groupDataDict.Count == 0) return;
        curIndx = (curIndx + 1) % MAX_GROUP_NUM;
        ChangeState();
        if (trainpowerSwitchItem != null) OpenOrStopTrain(trainpowerSwitchItem.isOpen, immediately: true);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Shows the chosen landscape and its picture, and hides the others.</summary>
    public void ChangeState()
    {
        foreach (var group in groupDataDict.Values) group.Show(group.id == curIndx);
    }

    public void OpenOrStopTrain(bool isOpen, bool immediately)
    {
        groupDataDict.GetValueOrDefault(curIndx)?.MoveOrStopLoop(isOpen, immediately);
        if (isOpen) besideLoopj?.StartMove();
        else besideLoopj?.StopMove(immediately);
    }

    /// <summary>A factor on the speeds in the drawing. The hidden landscapes take it too.</summary>
    public void ChangeSpeed(float speed, bool immediately)
    {
        besideLoopj?.ChangeSpeed(speed);
        foreach (var group in groupDataDict.Values) group.ChangeSpeed(speed, immediately);
    }

    /// <summary>Back to the first landscape.</summary>
    public void ResetChildPos()
    {
        curIndx = 0;
        ChangeState();
    }

    Node? PartOf(Node outside, string path)
    {
        var part = outside.Find(path);
        if (part == null) LogBadData($"{OutsideId} has no child \"{path}\"");
        return part;
    }
}
