namespace Brambletown.Game;

/// <summary>One half of a cupboard with two doors. It tells a <see cref="ContainerGTargetItem"/> when it has opened or shut.</summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_G), Needs("Model/Open", "Model/Close")]
public class ContainerGItem : ContainerItem
{
    ContainerGTargetItem? target;

    public void SetTarget(ContainerGTargetItem item) => target = item;

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update: false);
        if (target.IsAlive()) target.CheckState();
    }
}
