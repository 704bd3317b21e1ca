/*
 * Lights a cabinet as its button directs. InitPetDryerState switches the front and back lights
 * together and colours the front one; while they are lit, LateTick pulses the back sprites. The
 * back node's Active flag is itself the record of being lit, so no other field has to agree with
 * it. Init leaves both dark until a button calls.
 */
namespace Brambletown.Game;

/// <summary>A drying cabinet that glows in the colour which a <see cref="PetDryerBtnItem"/> has chosen. It does nothing to a pet.</summary>
[Needs("Model/Back/Light", "Model/Front/Light")]
public class PetDryerItem : ContainerItem
{
    const float LitAlpha = 0.8f;

    Node backLight = null!;
    SpriteRenderer frontLight = null!;
    List<SpriteRenderer> backLightSprites = [];
    WarmGlow glow;

    public bool isLightOn => backLight.Active;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (backLight, frontLight) = (Child("Back/Light"), Child<SpriteRenderer>("Front/Light"));
        backLightSprites = backLight.GetComponentsInTree<SpriteRenderer>();
        backLight.Active = frontLight.Node.Active = false;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isLightOn) SetLightAlpha(glow.Step());
    }

    public void InitPetDryerState(PetDryerBtnItem button)
    {
        backLight.Active = frontLight.Node.Active = button.state != PetDryerBtnItem.State.None;
        if (!isLightOn) return;
        SetAlpha(LitAlpha);
        // A fresh glow begins the pulse anew with each change of mode.
        glow = default;
        // None has already returned, so the last arm serves ModelC.
        frontLight.Color = button.state switch
        {
            PetDryerBtnItem.State.ModelA => new(1, 1, 0.2f),
            PetDryerBtnItem.State.ModelB => new(1, 0.2f, 0.6f),
            _ => new(1, 0.4f, 1),
        };
    }

    public void SetLightAlpha(float alpha)
    {
        foreach (var sprite in backLightSprites) sprite.SetSpriteAlpha(alpha);
    }
}
