/*
 * Keeps the liquid level of a bag, full again at each Init, which the stand lowers through
 * MinusFillAmount; CheckColls offers the bag to a stand whose trigger box it touches.
 */
namespace Brambletown.Game;

/// <summary>A full bag for an <see cref="InfusionSupportItem"/>.</summary>
[ScriptType(ItemScriptTypeConst.INFUSION_BAG), Needs("Model/WaterFill")]
[ReadsBack(AttributeName.FLOAT_PARAM_1)]
public class InfusionBagItem : BaseItem
{
    /// <summary>Half of what is asked for.</summary>
    const float Flow = 0.5f;

    FillLevel water = null!;

    public float fillAmount => water.Value;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        water = new(Child<SpriteRenderer>("WaterFill")) { Color = itemData.bodyColor, Value = 1 };
    }

    public void MinusFillAmount(float val)
    {
        if (!water.IsEmpty) water.Value -= val * Flow;
    }

    public override void CheckColls()
    {
        // The first stand to accept the bag ends the search; the base handling runs only when none
        // did.
        foreach (var touched in itemCompColls)
        {
            if (touched.trigger?.type == ItemComponentTrigger.Type.InfusionBagBox
                && touched.item is InfusionSupportItem support && support.ChangeInfusionBag(this)) return;
        }
        base.CheckColls();
    }
}
