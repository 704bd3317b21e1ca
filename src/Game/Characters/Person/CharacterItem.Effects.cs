/*
 * Switches the shock's shaking and its electric effect separately, and hangs pooled effects on the
 * model and the mouth, each held in a field that is null while nothing is shown.
 */
namespace Brambletown.Game;

// Electric shocks, and bubbles under water.
public partial class CharacterItem
{
    /// <summary>Right before everything that they carry.</summary>
    const double EffectGap = ZAxisConst.ITEM_BUBBLE_GAP;

    public bool isPlayElectricShockAnim;
    public float efcElectricY = 1;

    /// <summary>Both are lent by the pool.</summary>
    public Node? bubbleEfc, efcElectric;

    public override void PlayElectricShockAnim()
    {
        base.PlayElectricShockAnim();
        isPlayElectricShockAnim = true;
    }

    /// <summary>
    /// The model returns to its current offsets, so that no displacement from the shaking remains.
    /// </summary>
    public override void StopElectricShockAnim()
    {
        base.StopElectricShockAnim();
        isPlayElectricShockAnim = false;
        model.SetLocalXYZ(curModelOffsetX, curModelOffsetY, 0);
    }

    public virtual void LateTickShakeAnim()
    {
        if (isPlayElectricShockAnim) ShakeFromShock();
    }

    /// <summary>
    /// Asking twice for the effect shows one, as the field is already filled. It sits in front by
    /// the gap plus the front thickness of what they carry at that moment.
    /// </summary>
    public void SetElectricEfcVisible(bool val)
    {
        if (!val)
        {
            GamePoolManager.Instance.Despawn(efcElectric);
            efcElectric = null;
        }
        else if (efcElectric == null)
            efcElectric = ShowUnder(model, EffectConst.ELECTRIC_2, new(0, efcElectricY, -EffectGap - depthSystem.GetFrontThickness()));
    }

    public void UpdateElectricEfc() => efcElectric.SetXYZ(GetPosition().X, efcElectricY, 0);

    public override void AddBubbleEfc(string efcName)
    {
        // Without a mouth there is nothing to hang bubbles on, and a second call keeps the first
        // effect.
        if (bubbleEfc == null && face?.mouth != null) bubbleEfc = ShowUnder(face.mouth, efcName, new(0, 0, -ZAxisConst.ITEM_INSIDE_EFC));
    }

    public override void RemoveBubbleEfc()
    {
        GamePoolManager.Instance.Despawn(bubbleEfc);
        bubbleEfc = null;
    }

    /// <summary>
    /// The effect goes back to the pool before the model that it hangs on is destroyed.
    /// </summary>
    public override void DestroySelf()
    {
        SetElectricEfcVisible(false);
        base.DestroySelf();
    }
}
