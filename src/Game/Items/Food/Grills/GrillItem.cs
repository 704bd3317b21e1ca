namespace Brambletown.Game;

/// <summary>A grill whose coals always glow. With the row's <c>state</c> 1 its smoke rises before the food.</summary>
[ScriptType(ItemScriptTypeConst.GRILL)]
public class GrillItem : ZonedGrillItem
{
    public enum State { Normal, Burn }

    public State state => IsLoaded ? State.Burn : State.Normal;

    protected override bool IsHot => true;

    protected override bool IsSmokeInFront => itemData.state == 1;

    /// <summary>What can't be taken off is decoration.</summary>
    protected override bool Cooks(BaseItem item) => item.itemData.canDrag;

    protected override void PlayCookingSound(bool on) => Sizzle(on);
}
