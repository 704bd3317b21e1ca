namespace Brambletown.Game;

/// <summary>What drops its products from "CreatePoint". The row's tap sound is heard only when it does.</summary>
[Silent(Hook.PlayQuicklyClickSound), Needs("Model/CreatePoint")]
public abstract class DispenserItem : BaseItem
{
    const float EffectHeight = 0.4f;

    /// <summary>Drops a product with all its sounds and sparkle, or refuses.</summary>
    protected void Dispense(string? id = null)
    {
        if (DropProduct(id) is not { } product) return;
        Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
        if (itemData.effect != "") Sound(AudioConst.EXPLODE);
        ShowEffectOn(product);
    }

    /// <summary>Makes a product and lets it fall. If there can't be one, the refusal is heard.</summary>
    protected BaseItem? DropProduct(string? id = null)
    {
        var product = Make(at: "CreatePoint", id);
        if (product == null) Sound(AudioConst.ERROR);
        else product.DropDown(DropPoint);
        return product;
    }

    protected void ShowEffectOn(BaseItem product)
    {
        if (itemData.effect == "") return;
        Effect(itemData.effect, product.GetPosition(), seconds: 1, up: EffectHeight);
        Effect(EffectConst.BLINK_1, product.GetPosition(), seconds: 3, up: EffectHeight);
    }
}
