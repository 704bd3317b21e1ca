namespace Brambletown.Game;

/// <summary>A door with a cat flap: while it is shut, a tap on that part only makes a sound.</summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_E), Needs("Model/Open", "Model/Close", "Model/AudioArea")]
public class ContainerEItem : ContainerItem
{
    Node audioArea = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        audioArea = Button("AudioArea");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (IsPlayAnim()) return;
        if (IsShut && ButtonAt(touchEventData) == audioArea) Sound(itemData.quicklyClickSound);
        else base.QuicklyTouch(touchEventData);
    }
}
