/*
 * Runs one show per tap as a chain of stages that LateTick steps through: out, call, in, and back
 * to rest. The slide moves the parent node, while the trembling turns only the bird inside it.
 */
namespace Brambletown.Game;

/// <summary>A cuckoo clock: at a tap the bird slides out, trembles while it calls, and slides back in.</summary>
[Needs("Model/CuckooClock/Sprite"), Silent(Hook.PlayQuicklyClickSound)]
public class CuckooClockItem : BaseItem
{
    enum Show { Rest, Out, Call, In }

    const float difX = 0.57f, SlideTime = 0.5f, CallTime = 1;

    Node cuckooClock = null!, bird = null!;
    float originalCuckooClockX;
    Stages<Show> show;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (cuckooClock, bird) = (Child("CuckooClock"), Child("CuckooClock/Sprite"));
        // Every slide is reckoned from this resting place, so repeated shows don't add up to a
        // drift.
        originalCuckooClockX = cuckooClock.LocalPosition.X;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // A tap in mid-show is dropped, so neither slide nor call starts over.
        if (show.Now != Show.Rest) return;
        show.Go(Show.Out);
        Sound(AudioConst.BTN_1);
        PlayQuicklyClickSound();
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (show.Step())
        {
            case Show.Out:
                Slide(show.Progress(SlideTime));
                if (show.Time >= SlideTime) show.Go(Show.Call);
                break;
            case Show.Call:
                // The last frame of the call sets the bird upright before it slides in.
                var isOver = show.Time >= CallTime;
                bird.SetLocalRotationZ(isOver ? 0 : Chance.Range(-5, 5));
                if (isOver) show.Go(Show.In);
                break;
            case Show.In:
                Slide(1 - show.Progress(SlideTime));
                if (show.Time >= SlideTime) show.Go(Show.Rest);
                break;
        }
    }

    /// <summary>
    /// A share of 0 is home and 1 fully out; 0.5 lies 0.285 from home.
    /// </summary>
    void Slide(float share) => cuckooClock.SetLocalX(originalCuckooClockX + difX * share);
}
