/*
 * Chains rotation tweens: when one leg ends, its callback starts the next towards a random angle
 * after a random pause. The saved state decides whether Init starts this chain, and a tap flips
 * that state and puts a single turn back to 0 in its place.
 */
namespace Brambletown.Game;

/// <summary>A gauge whose pointer wanders from one thing to another, with pauses. A tap sends it back to 0, or off again.</summary>
[ScriptType(ItemScriptTypeConst.INSTRUMENT_PANEL), Saves(AttributeName.STATE), Needs("Model/Pointer")]
public class InstrumentPanelItem : BaseItem
{
    const float WanderTime = 2, ReturnTime = 1, ShortestPause = 1, LongestPause = 5;

    Node pointer = null!;
    Tween? tween;

    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pointer = Child("Pointer");
        if (isOpen) PointerRotate(0);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // A tap is dropped while the pointer is still on its way back to 0.
        if (!isOpen && tween is { IsRunning: true }) return;
        tween?.Stop();
        isOpen = !isOpen;
        if (isOpen) PointerRotate(0);
        else tween = Tween.LocalRotation(pointer, 0, ReturnTime);
        Sound(AudioConst.BTN_1);
    }

    void PointerRotate(float delayTime) =>
        tween = Tween.LocalRotation(pointer, Chance.Range(0, 360), WanderTime, () => PointerRotate(Chance.Range(ShortestPause, LongestPause)), delay: delayTime);
}
