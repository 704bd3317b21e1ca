namespace Brambletown.Game;

/// <summary>A bank card: dragged over a card terminal, it pays.</summary>
[ScriptType(ItemScriptTypeConst.CREDIT_CARD)]
public class CreditCardItem : BaseItem
{
    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        (collData.item as POSItem)?.SwipingCard();
    }
}
