namespace Brambletown.Game;

/// <summary>What makes a screen of the <see cref="OperationDisplayerItem"/> work. It hears of every finger there.</summary>
public abstract class OperationComponent : Component
{
    public OperationDisplayerItem displayer = null!;

    public virtual void TouchDown(TouchEventData touchEventData) { }

    public virtual void TouchMove(TouchEventData touchEventData) { }

    public virtual void TouchUp(TouchEventData touchEventData) { }
}
