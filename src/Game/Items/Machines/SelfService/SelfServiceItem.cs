namespace Brambletown.Game;

/// <summary>What hands out its products at "CreatePoint" out of a puff of smoke, until as many exist as its row allows.</summary>
[Needs("Model/CreatePoint")]
public abstract class SelfServiceItem : BaseItem
{
    const float EffectHeight = 0.5f;
    const double EffectGap = 0.001;

    /// <summary>Makes a product and lets it fall. False at the limit, or if it can't be made.</summary>
    protected bool Serve()
    {
        if (Make() is not { } product) return false;
        product.DropDown(DropPoint);
        var outlet = Child("CreatePoint").Position;
        Effect(EffectConst.EXPLODE_1, outlet, seconds: 2, EffectHeight, EffectGap);
        Effect(EffectConst.BLINK_1, outlet, seconds: 3, EffectHeight, EffectGap);
        return true;
    }
}
