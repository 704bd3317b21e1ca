/*
 * Draws the result at the tap, and lets the reels only act it out. QuicklyTouch starts everything
 * and calls DecideOutcome, which gives each reel its picture and sets wonId, or null for a loss.
 * LateTick then steps the reels until the last arrives; a loss stops the machine there, while a
 * win waits a moment and pays out. Further taps are ignored until Stop has made it idle.
 */
namespace Brambletown.Game;

/// <summary>
/// A tap pulls its lever and starts three reels, one after the other. If they end on the same picture, that prize lies in its
/// tray. The children of "Items" have the pictures, and are named by the ids of the prizes.
/// </summary>
[Needs("Model/Rocker", "Model/Items", "Model/Line1", "Model/Line2", "Model/Line3", "Model/Light/LightLeft", "Model/Light/LightRight")]
public class SlotMachineItem : BaseItem
{
    enum Stage { Idle, Spinning, Won }

    const int WinPercent = 38;
    const float HeadStart = 3.5f, WinDelay = 0.5f, LightTime = 0.2f, SquashTime = 1 / 6f, Squash = 0.05f;
    static readonly Vector2 Tray = new(-0.03f, 0.61f);

    Stages<Stage> work;
    Countdown squashing;
    Metronome lightBeat;
    string[] prizeIds = [];
    SlotReel[] reels = [];
    FrameAnimation[] sideLights = [], topLights = [];
    FrameAnimation rocker = null!;
    string? wonId;
    int nextLight;

    public bool IsRunning => work.Now != Stage.Idle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var prizes = Child("Items").Children;
        prizeIds = [.. prizes.Select(prize => prize.Name)];
        if (prizeIds.Length < 2) LogBadData("\"Items\" should have two pictures or more");
        // Built from the same children in the same order as prizeIds, so one index means both the
        // prize and its picture. A child without a sprite keeps its place as null.
        Sprite?[] pictures = [.. prizes.Select(prize => prize.GetComponent<SpriteRenderer>()?.Sprite)];
        reels = [.. Enumerable.Range(1, 3).Select(n => new SlotReel(Child($"Line{n}"), pictures))];
        topLights = [.. Enumerable.Range(1, 3).Select(n => Child<FrameAnimation>($"Light/LightTop{n}"))];
        sideLights = [Child<FrameAnimation>("Light/LightLeft"), Child<FrameAnimation>("Light/LightRight")];
        rocker = Child<FrameAnimation>("Rocker");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (IsRunning || prizeIds.Length < 2) return;
        work.Go(Stage.Spinning);
        squashing.Start(SquashTime);
        SetColliderEnabled(false);
        rocker.Play(isLoop: false);
        foreach (var light in sideLights) light.Play(isLoop: true);
        Sound(AudioConst.SLOT_MACHINE_1);
        Hum(AudioConst.SLOT_MACHINE_2, on: true);
        DecideOutcome();
    }

    /// <summary>Without the base's step: it is never dragged, and never falls.</summary>
    public override void LateTick()
    {
        if (!IsRunning) return;
        if (squashing.IsRunning) StepSquash();
        if (lightBeat.Every(LightTime)) topLights[nextLight++ % topLights.Length].Play(isLoop: false);
        switch (work.Step())
        {
            case Stage.Spinning: StepReels(); break;
            case Stage.Won when work.Time >= WinDelay: PayOut(); break;
        }
    }

    void DecideOutcome()
    {
        var count = prizeIds.Length;
        var first = Chance.Range(0, count);
        var wins = Chance.Range(0, 100) < WinPercent;
        // The offset runs from 1 to count - 1, so "other" is never "first": with 5 prizes, first 3
        // and offset 4 give (3 + 4) % 5 = 2. A loss puts it on the second or third reel, so three
        // equal pictures always mean a win. This needs two prizes or more, which the tap checks.
        var (other, any) = ((first + Chance.Range(1, count)) % count, Chance.Range(0, count));
        var (second, third) = wins ? (first, first) : Chance.Range(0, 2) == 0 ? (other, any) : (any, other);
        wonId = wins ? prizeIds[first] : null;
        reels[0].Start(first);
        reels[1].Start(second);
        reels[2].Start(third);
    }

    void StepSquash()
    {
        // The collider, switched off at the tap, comes back here. Ends is asked before IsRunning,
        // so the last step sets the scale back to exactly 1.
        if (squashing.Ends()) SetColliderEnabled(true);
        var squash = squashing.IsRunning ? Squash * squashing.Progress : 0;
        SetLocalScale(1 + squash, 1 - squash);
    }

    void StepReels()
    {
        // A reel waits until the one before it has travelled 3.5 icons, so the last one to start
        // is also the last to arrive.
        for (var i = 0; i < reels.Length; i++)
            if (i == 0 || reels[i - 1].Travel >= HeadStart) reels[i].Step();
        if (!reels[^1].HasArrived) return;
        foreach (var reel in reels) reel.Rewind();
        if (wonId != null) work.Go(Stage.Won);
        else Stop(AudioConst.SLOT_MACHINE_FAILURE);
    }

    void PayOut()
    {
        // Stopping comes first, so the machine is idle again even if no prize can be made.
        Stop(AudioConst.SLOT_MACHINE_SUCCESS);
        if (Make(GetPosition().XY + Tray, wonId) is not { } prize) return;
        AttachItem(prize, DepthType.Ahead, AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        prize.ShowChange(smokeHeight: 0.8f, blinkHeight: 0.6f);
    }

    void Stop(string sound)
    {
        work.Go(Stage.Idle);
        Sound(sound);
        Hum(AudioConst.SLOT_MACHINE_2, on: false);
        foreach (var light in sideLights) light.Rewind();
    }
}
