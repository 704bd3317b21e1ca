/*
 * Turns a double tap into a timed end: DoubleTouch hides the picture, plays the shreds and starts
 * a countdown as long as their animation, and LateTick removes the item when that runs out. Init
 * only sets the looks.
 */
namespace Brambletown.Game;

/// <summary>
/// A balloon that a double tap pops. The key "sp" chooses its picture from the model's set, and "skin" the shreds of "Anim".
/// </summary>
[ScriptType(ItemScriptTypeConst.BALLOON), Silent(Hook.PlayQuicklyClickSound), Needs("Model/Anim", "Model/EfcPoint")]
public class BalloonItem : BaseItem
{
    QvAnimation anim = null!;
    SpriteRenderer modelSprite = null!;
    Countdown popping;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (anim, modelSprite) = (new(Child("Anim")), Child<SpriteRenderer>(""));
        if (Params.Key("sp") is { Exists: true } picture && model?.GetComponent<SpriteAssets>() is { } pictures)
        {
            if (pictures.GetSprite(picture.Whole) is { } sprite) modelSprite.Sprite = sprite;
            else LogBadData($"the model has no picture \"{picture.Whole}\"");
        }
        if (Params.Key("skin") is { Exists: true } skin) anim.SetSkin(skin.Whole);
    }

    public override void DoubleTouch(TouchEventData touchEventData)
    {
        base.DoubleTouch(touchEventData);
        // Another double tap during the pop would start the countdown again and repeat sound and
        // effect.
        if (popping.IsRunning) return;
        anim.SetObjectActive(true);
        anim.Play();
        popping.Start(anim.TotalAnimationTime());
        // Only the renderer goes dark, because the shreds hang below the same model and would
        // vanish with its node.
        modelSprite.Enabled = false;
        Sound(itemData.quicklyClickSound);
        Effect(itemData.effect, Child("EfcPoint").Position, seconds: 3);
    }

    public override void LateTick()
    {
        base.LateTick();
        // This is asked in every tick, also before any pop, so it relies on Ends being false for a
        // countdown that was never started.
        if (!popping.Ends()) return;
        DropChildren();
        RemoveSelf();
    }
}
