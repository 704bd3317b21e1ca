namespace Brambletown.Game;

/// <summary>A stand from which the finger takes a product at "CreatePoint". The pictures of "State" are those that are left.</summary>
[ScriptType(ItemScriptTypeConst.ITEM_CREATOR_G)]
[Needs("Model/CreatePoint")]
public class ItemCreatorGItem : GrabSupplyItem
{
    protected override int step => stateNum > 0 ? itemData.createAmount / stateNum : 0;

    protected override void Grab(TouchEventData finger)
    {
        Sound(CanCreate() ? AudioConst.BTN_1 : AudioConst.ERROR);
        if (CanCreate()) HandOver(finger, at: Child("CreatePoint").Position.XY);
    }
}
