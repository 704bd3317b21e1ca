namespace Brambletown.Game;

/// <summary>A house whose front swings as soon as a finger comes down on it. In town it never moves from its place.</summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_F), Needs("Model/Open", "Model/Close")]
public class ContainerFItem : AnimatedDoorItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = AnimOn(frontMask) ?? AnimOn(frontMask?.Find("Spine"));
        ShowDoor();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (!isDIYModel) ChangeState();
    }
}
