namespace Brambletown.Game;

/// <summary>A cone that is filled when it is dragged to an ice cream machine. While it is empty it takes the items that its row lists.</summary>
[Saves(AttributeName.STATE)]
public abstract class ConeItem : BaseItem
{
    protected string[] ids = [];

    protected bool IsEmpty => archiveData.state == 0;

    /// <summary>False if the machine has nothing for this cone.</summary>
    protected abstract bool Fill(IceCreamMachineItem machine);

    public override bool CanPlaceItem(BaseItem? item) => IsEmpty && item != null && ids.Contains(item.itemData.id);

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        if (!IsEmpty || childItems.Count > 0 || collData.item is not IceCreamMachineItem machine || !Fill(machine)) return;
        machine.PlayTakeIceCreamSound();
        machine.PlayAnim();
    }
}
