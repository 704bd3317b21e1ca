namespace Brambletown.Game;

/// <summary>
/// A loose plate: let go over an end of a barbell of its family, it takes the place of the plate there. The row's <c>state</c>
/// is its number, and <c>scriptParams</c> its family.
/// </summary>
[ScriptType(ItemScriptTypeConst.BARBELL_B)]
public class BarbellBItem : BaseItem
{
    public string GetBarbellType() => itemData.scriptParams;

    public override void CheckColls()
    {
        if (IsNull() && Mount()) RemoveSelf();
        else base.CheckColls();
    }

    bool Mount()
    {
        foreach (var (_, owner, slot) in itemCompColls)
        {
            if (slot?.type is not (ItemComponentTrigger.Type.LeftBarbell or ItemComponentTrigger.Type.RightBarbell)) continue;
            if (owner is not BarbellPoleItem pole || !pole.CanChange(this)) continue;
            pole.ChangeBarbell(isLeft: slot.type == ItemComponentTrigger.Type.LeftBarbell, itemData.state);
            return true;
        }
        return false;
    }
}
