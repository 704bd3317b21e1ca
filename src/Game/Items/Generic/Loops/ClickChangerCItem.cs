namespace Brambletown.Game;

/// <summary>A tap starts it, like a propeller, and the row's drag effect shows while it runs.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_C), Silent(Hook.DragEffect)]
public class ClickChangerCItem : PausingLoopItem
{
    public override void IsPlayAnim(bool val)
    {
        base.IsPlayAnim(val);
        RunDragEffect(val, z: 0);
    }

    public override void StopAnim()
    {
        base.StopAnim();
        RunDragEffect(on: false);
    }
}
