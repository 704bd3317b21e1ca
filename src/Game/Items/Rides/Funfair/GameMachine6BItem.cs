namespace Brambletown.Game;

/// <summary>The boat of a <see cref="GameMachine6AItem"/>. A child sits higher in it than a grown-up, so both look over its side.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_6_B), Needs("Model/SitPoint")]
public class GameMachine6BItem() : SettlingSeatItem(stageCount: 3)
{
    const float SHAKE_X = 0.06f, ChildY = -0.388f, AdultY = -0.733f;

    Node sitPoint = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        sitPoint = Child("SitPoint");
        seatParts = [Child("")];
    }

    public void PlayShakeAnim() => Settle(SHAKE_X);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (item!.IsScriptType(ItemScriptTypeConst.CHARACTER)) sitPoint.SetLocalY(item.IsChild() ? ChildY : AdultY);
        return true;
    }
}
