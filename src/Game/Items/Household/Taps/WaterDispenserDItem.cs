namespace Brambletown.Game;

/// <summary>
/// A drink machine whose "Spine" works while it pours. It comes to rest whenever a cup leaves, also while a second one is still
/// being filled.
/// </summary>
[ScriptType(ItemScriptTypeConst.WATER_DISPENSER_D), Needs("Model/Spine")]
public class WaterDispenserDItem : WaterSourceItem
{
    const string MoveAnimName = "action1", IdleAnimName = "action2";

    QvAnimation anim = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        anim.GotoFirstFrame(IdleAnimName);
    }

    public override void AddTargetItem(BaseItem item)
    {
        base.AddTargetItem(item);
        anim.Play(MoveAnimName, isLoop: true);
    }

    public override void RemoveTargetItem(BaseItem item)
    {
        base.RemoveTargetItem(item);
        anim.GotoFirstFrame(IdleAnimName);
    }
}
