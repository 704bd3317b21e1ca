/*
 * Measures the time and the garbage of a step while much is being carried along. NewWithBelts does
 * the building: it fills the home, warms it up, checks that cables and taps really work, and hands
 * back both the home and the step to measure. Both measurements go through that step, because it
 * also swings the cables, which a bare frame wouldn't do.
 */
using Brambletown.Game;

namespace Brambletown.Bench;

// The full home with forty things on belts and rings, six swinging cables and ten running taps.
sealed partial class Places
{
    const int Cables = 6, Taps = 10;

    /// <summary>
    /// These riders are 34; three cabins on the ring with a pear in each make up the forty.
    /// </summary>
    static readonly (string Belt, int Riders)[] belts =
    [
        ("postofficebelt", 10), ("sushibarramp", 8), ("sushibarbeltnear", 12), ("fountaintoadstool", 4),
    ];

    static readonly string[] cabins = ["museumringplane", "museumringsaucer", "museumringcloud"];

    /// <summary>Milliseconds of a step.</summary>
    public static double BeltsBusy()
    {
        using var full = NewWithBelts(out var step);
        return Frames.Measure(step, full.WaitForPicture).Typical;
    }

    public static double BeltsGarbage()
    {
        using var full = NewWithBelts(out var step);
        return Frames.MeasureGarbage(_ => step());
    }

    static Places NewWithBelts(out Action step)
    {
        var full = NewFull(to =>
        {
            to.AddBelts();
            for (var i = 0; i < Cables; i++) to.AddCable();
            for (var i = 0; i < Taps; i++) to.AddInView("sink").QuicklyTouch(null);
        });
        var items = full.place.Scene.GetAllItem();
        var cables = items.OfType<RopeItem>().Select(cable => cable.model!.GetComponentInTree<Rope>()!).ToArray();
        step = () =>
        {
            foreach (var cable in cables) cable.Node.SetLocalX((float)Math.Sin(3 * Clock.GameTime));
            full.place.Run(frames: 1);
        };
        // By then plates have been on every piece of their belt, whose lists have grown.
        full.RunUnpainted(seconds: 90);
        // The warm-up didn't move the cables, so one step stirs them before anybody asks whether
        // they are awake.
        step();
        if (cables.Count(cable => cable is { End: not null, IsAsleep: false }) != Cables) throw new InvalidOperationException("The cables don't swing.");
        if (items.Count(item => item is FaucetItem { IsOpen: true }) < Taps) throw new InvalidOperationException("The taps don't run.");
        return full;
    }

    void AddBelts()
    {
        var pieces = AddInView("sushibarbeltpanel").itemData.scriptParams.Split(',');
        var middle = CameraManager.Instance.GetPosition().X;
        // Union drops repeated ids, so a belt that the panel names too is added only once, and
        // GetItemById finds the one that gets the riders.
        foreach (var id in pieces.Union(belts.Select(row => row.Belt))) place.Add(id, middle);
        foreach (var (id, riders) in belts)
            for (var i = 0; i < riders; i++) Ride("platformitem65", place.Scene.GetItemById(id)!, x: 0.5f * i);
        var ring = place.Add("museumring", middle, y: 10);
        foreach (var cabin in cabins) Ride("pear", Ride(cabin, ring, x: 0), x: 0);

        BaseItem Ride(string kind, BaseItem on, float x)
        {
            // The new thing must be the last child after Put, since its place is set through that
            // index.
            Put(kind, on, BaseItem.AttachType.Place);
            on.childItems[^1].SetLocalPosition(x, 0);
            return on.childItems[^1];
        }
    }

    void AddCable()
    {
        var holder = AddInView("hairdresserdryerholder");
        // The dryer goes first, because the joint takes child 0 as what hangs on the cable and
        // child 1 as the cable.
        Put("hairdresserdryer", holder, BaseItem.AttachType.PlacePoint);
        Put("hairdresserdryercable", holder, BaseItem.AttachType.Place);
        ((RopeItem)holder.childItems[1]).InitJoint("", holder.childItems[0], RopeItem.UsualJoint);
    }
}
