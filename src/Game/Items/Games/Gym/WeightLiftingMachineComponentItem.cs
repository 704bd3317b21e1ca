namespace Brambletown.Game;

/// <summary>A loose plate for a <see cref="WeightLiftingMachineItem"/>; the row's <c>state</c> is its kind. No script type selects it.</summary>
public class WeightLiftingMachineComponentItem : BaseItem
{
    const ItemComponentTrigger.Type Left = ItemComponentTrigger.Type.WeightliftingMachineLeftWheel,
        Right = ItemComponentTrigger.Type.WeightliftingMachineRightWheel;

    public override void CheckColls()
    {
        if (Mount()) BeUsedUp();
        else base.CheckColls();
    }

    bool Mount()
    {
        foreach (var part in itemCompColls)
            if (part.trigger is { type: Left or Right, owner: WeightLiftingMachineItem rack } end)
                return rack.ChangeWheel(isLeft: end.type == Left, itemData.state);
        return false;
    }
}
