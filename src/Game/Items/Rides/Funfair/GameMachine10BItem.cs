namespace Brambletown.Game;

/// <summary>A cup of a <see cref="GameMachine10AItem"/>. People sit on cushions that are attached to it, not on the cup itself.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE10_B)]
public class GameMachine10BItem : RideSeatItem
{
    protected override bool RidersReact => false;

    public override void ResetCharacterState()
    {
        foreach (var cushion in childItems)
            foreach (var rider in cushion.childItems) Cheer(rider, needChangeFace);
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        if (needChangeFace && item.IsScriptType(ItemScriptTypeConst.CHARACTER)) ResetCharacterState();
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        Cheer(item, on: false);
    }
}
