namespace Brambletown.Game;

/// <summary>A chair that rises only for a child, until it sits as high as a grown-up. Its parameters are an extra raise and the speed.</summary>
[ScriptType(ItemScriptTypeConst.SIT_LIFT_CHAIR_B)]
public class SitLiftChairBItem : LiftingSeatItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        downY = curY = targetY = originalModelOffsetY;
        upY = downY + CharacterItem.CHILD_SIT_Y;
        if (Params.Count == 2) (upY, liftSpeed) = (upY + Params.Number(0), Params.Number(1));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (curY != targetY) StepLift();
    }

    protected override float? HeightFor(BaseItem sitter) =>
        !sitter.IsScriptType(ItemScriptTypeConst.CHARACTER) ? null : sitter.IsChild() ? upY : downY;
}
