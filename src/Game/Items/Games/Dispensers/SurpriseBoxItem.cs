/*
 * Keeps open or shut in the saved state, from which the platform's height, the sound and the
 * colliders all follow: ResetState puts the platform in place at once, while a tap slides it
 * there.
 */
namespace Brambletown.Game;

/// <summary>A tap lets its platform shoot up, with all that stands on it, or sink back out of reach.</summary>
[Saves(AttributeName.STATE), Needs("Model/Platform")]
public class SurpriseBoxItem : GatedItem
{
    public enum State { Open, Clsoe }

    const float openY = 0, closeY = -1.2f, SlideTime = 0.1f;
    const string OpenSound = "sound_surprise_box_2", CloseSound = "sound_surprise_box_1";

    Node platform = null!;
    BoxCollider? openColl;
    Tween? slide;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    protected override bool IsShut => state != State.Open;

    float PlatformY => IsShut ? closeY : openY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        platform = Child("Platform");
        // The second BoxCollider on the model, enabled only while open; with fewer than two this
        // is null and SwitchColliders passes over it.
        openColl = Child("").GetComponents<BoxCollider>().ElementAtOrDefault(1);
    }

    public override void ResetState()
    {
        base.ResetState();
        platform.SetLocalY(PlatformY);
        SwitchColliders();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (slide is { IsRunning: true }) return;
        // Flipped before the rest, since IsShut and PlatformY read it: a tap on a shut box gives
        // Open, so the platform slides from -1.2 to 0.
        state = IsShut ? State.Open : State.Clsoe;
        Sound(IsShut ? CloseSound : OpenSound);
        slide = Tween.LocalY(platform, PlatformY, SlideTime, ease: Ease.Linear);
        SwitchColliders();
    }

    void SwitchColliders()
    {
        SwitchContents();
        openColl?.Enabled = !IsShut;
    }
}
