namespace Brambletown.Game;

/// <summary>
/// A dial of a <see cref="TreasureDItem"/>: a touch turns its model to the next position. The scriptParams are the angles of the
/// positions, and those that are right: "0,90,180,270|2".
/// </summary>
[ScriptType(ItemScriptTypeConst.TREASURE_D_KEY), Saves(AttributeName.STATE)]
public class TreasureDKeyItem : BaseItem
{
    const float TurnTime = 0.5f;

    float[] rotateAngles = [], targetIndexs = [];
    TreasureDItem? treasure;
    Node wheel = null!;
    Tween? turn;

    public int curIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        wheel = Child("");
        var lists = Params.Split('|');
        if (lists.Count == 2) (rotateAngles, targetIndexs) = (lists.Piece(0).Numbers(), lists.Piece(1).Numbers());
        else LogBadData("scriptParams should be the angles, \"|\" and the right positions", text: "配置错误！");
        // At position 0 it stands as it is drawn.
        var saved = curIndex;
        curIndex = 0;
        SetIndex(saved, needUpdate: true);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (turn is { IsRunning: true } || rotateAngles.Length == 0) return;
        wheel.SetLocalRotationZ(rotateAngles[curIndex]);
        SetIndex(curIndex + 1, needUpdate: false);
        turn = Tween.LocalRotation(wheel, rotateAngles[curIndex], TurnTime, TellVault, Ease.Linear);
        Sound(AudioConst.BTN_1);
    }

    public bool IsCorrect() => targetIndexs.Contains(curIndex);

    public void SetTreasure(TreasureDItem vault) => treasure = vault;

    public void SetIndex(int val, bool needUpdate)
    {
        if (val == curIndex || rotateAngles.Length == 0) return;
        curIndex = val >= 0 && val < rotateAngles.Length ? val : 0;
        if (needUpdate) wheel.SetLocalRotationZ(rotateAngles[curIndex]);
    }

    void TellVault()
    {
        if (treasure.IsAlive()) treasure.CheckIsOpen();
    }
}
