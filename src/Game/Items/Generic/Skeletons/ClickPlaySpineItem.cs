namespace Brambletown.Game;

/// <summary>
/// A hen that lays: a tap plays the animation of "scriptParams" once, with the row's drag sound, and its click sound at the event
/// "PlaySound". At the end one of the row's products appears at "CreatePoint", if it may make another.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_PLAY_SPINE), Needs("Model/Spine"), Silent(Hook.PlayClickSound | Hook.DragSound)]
public class ClickPlaySpineItem : BaseItem
{
    const float MagicHeight = 0.6f;

    QvAnimation anim = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Spine"));
        anim.GotoFirstFrame(itemData.scriptParams);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim.IsPlaying()) return;
        anim.Play(itemData.scriptParams, OnComplete, onEvent: OnEvent);
        Hum(itemData.dragSound, on: true);
        Sound(AudioConst.BTN_1);
    }

    void OnEvent(TrackEntry entry, KeyedEvent keyed)
    {
        if (keyed.name == "PlaySound") PlayClickSound();
    }

    void OnComplete()
    {
        if (CanMake && Make() is { } product)
        {
            product.DropDown(product.GetPosition().XY);
            Sound(AudioConst.EXPLODE);
            product.ShowMagic(MagicHeight, MagicHeight);
        }
        Hum(itemData.dragSound, on: false);
    }
}
