namespace Brambletown.Game;

/// <summary>The hammer of a <see cref="GameMachine9Item"/>: dragged over the targets, it hits each one that it meets.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_9_HAMMER)]
public class GameMachine9HammerItem : BaseItem
{
    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (collData.trigger is { type: ItemComponentTrigger.Type.GameMachine9HitObj, owner: GameMachine9Item machine })
            machine.HitObj(collData.coll.Node);
    }
}
