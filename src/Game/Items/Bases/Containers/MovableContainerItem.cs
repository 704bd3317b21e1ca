namespace Brambletown.Game;

/// <summary>A dolls' house: a container that can be carried, with all that is in it.</summary>
[ScriptType(ItemScriptTypeConst.MOVABLE_CONTAINER), Needs("Model/Open", "Model/Close")]
public class MovableContainerItem : ContainerItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        MakeMovable();
    }
}
