namespace Brambletown.Game;

/// <summary>A mirror that always shows who stands before it. With the row's <c>state</c> 1 its glass has the shape of "PlaneMask".</summary>
[ScriptType(ItemScriptTypeConst.MIRROR_A)]
public class MirrorAItem : MirrorItem
{
    protected override Sprite? Mask => itemData.state == 1 ? Child<SpriteRenderer>("PlaneMask").Sprite : null;
}
