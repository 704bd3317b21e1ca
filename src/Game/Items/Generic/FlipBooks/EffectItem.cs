namespace Brambletown.Game;

/// <summary>A mountain that snores: the row's effect loops at "Efc", that of the front if it has one, from when the place is entered.</summary>
[ScriptType(ItemScriptTypeConst.EFFECT)]
public class EffectItem : BaseItem
{
    public override void ResetState()
    {
        base.ResetState();
        ShowEffect();
    }

    public void ShowEffect() => LoopEffect(itemData.effect, frontMask?.Find("Efc") ?? model?.Find("Efc"), on: true);
}
