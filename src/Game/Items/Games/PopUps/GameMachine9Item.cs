namespace Brambletown.Game;

/// <summary>A pop-up game for one, started by a tap anywhere. The children of "HitObjs" are hit with a finger or with the hammer.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_9), Saves(AttributeName.STATE), Needs("Model/HitObjs", "Model/Time", "Model/Score")]
public class GameMachine9Item : PopUpGameItem
{
    const float MIN_Y = -0.038f, MAX_Y = 0.187f;

    readonly List<GameMachine9BtnObject> btns = [];
    readonly List<Collider> touched = [];

    public int score => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        foreach (var area in Child("HitObjs").Children)
        {
            ItemComponentTrigger.AddTo(area, this, ItemComponentTrigger.Type.GameMachine9HitObj);
            btns.Add(new(area, Child($"HitObjs/{area.Name}/Obj"), MIN_Y, MAX_Y));
        }
        AddPlayer(btns, "Score", "Time");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        StartGame();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        // The slots of somebody who stands before the machine may lie over a target.
        Hits.AllAt(touchEventData.curPos, LayerConst.ITEM_COMPONENT, touched);
        foreach (var slot in touched)
            if (HitObj(slot.Node)) return;
    }

    /// <summary>Scores if that target is up. False if the node is none of its targets.</summary>
    public bool HitObj(Node obj)
    {
        foreach (var target in btns)
        {
            if (target.trans != obj) continue;
            Hit(player: 0, target);
            return true;
        }
        return false;
    }
}
