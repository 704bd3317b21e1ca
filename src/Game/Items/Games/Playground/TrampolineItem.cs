namespace Brambletown.Game;

/// <summary>A small trampoline, on which every bounce is the same. It can't be carried off while something is on it.</summary>
[ScriptType(ItemScriptTypeConst.TRAMPOLINE)]
public class TrampolineItem : BouncingMatItem
{
    const float Speed = 5;

    public override bool CanDrag() => (IsDIY || isDrag || childItems.Count == 0) && base.CanDrag();

    protected override void Bounce(BaseItem item) => item.StartBounce(Speed);
}
