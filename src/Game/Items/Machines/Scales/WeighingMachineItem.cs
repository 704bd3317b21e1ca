namespace Brambletown.Game;

/// <summary>Scales with four digits. They weigh all that is piled up on them, also what is put into a basket that stands there.</summary>
[ScriptType(ItemScriptTypeConst.WEIGHING_MACHINE), Needs("Model/Num/0", "Model/Num/1", "Model/Num/2", "Model/Num/3")]
public class WeighingMachineItem : WeighingItem
{
    const int Most = 9999;

    Digits digits = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        CheckWeight();
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        CheckWeight();
    }

    public override void CheckWeight()
    {
        var weight = 0f;
        foreach (var child in childItems) weight += child.GetTotalWeight();
        digits.Show(Math.Min((int)(weight * GameConst.WEIGHT), Most));
    }
}
