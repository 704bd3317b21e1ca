using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>The home, filled up with more of its things and with people.</summary>
sealed class Places : IDisposable
{
    const int Home = 1, People = 60, Fingers = 11;

    readonly HiddenScreen screen = new(Window.StartWidth, Window.StartHeight);
    readonly TestPlace place = new(Home);
    readonly Random chance = new(1);
    int frame;

    Places(int items)
    {
        place.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        var kinds = place.Scene.GetAllItem().Select(item => item.itemData.id).ToArray();
        while (place.Scene.GetAllItem().Count < items)
            Add(kinds[chance.Next(kinds.Length)]);
    }

    void Add(string kind) => place.Add(kind, chance.NextSingle() * place.Scene.GetMapBorder(), chance.NextSingle() * 2);

    /// <summary>Milliseconds of a frame in which nothing happens.</summary>
    public static double Rest()
    {
        using var full = NewFull();
        return Frames.Measure(() => full.place.Run(frames: 1), full.WaitForPicture);
    }

    /// <summary>The same while each finger drags a thing.</summary>
    public static double Drag()
    {
        using var full = NewFull();
        full.Take();
        return Frames.Measure(full.DragOn, full.WaitForPicture);
    }

    /// <summary>Bytes a frame, while half of the frames rest and half of them drag.</summary>
    public static double Garbage()
    {
        using var full = NewFull();
        full.Take();
        const int frames = 200;
        var before = 0L;
        for (var i = 0; i < 2 * frames; i++)
        {
            if (i == frames) before = GC.GetAllocatedBytesForCurrentThread();
            if (i % 2 == 0) full.place.Run(frames: 1);
            else full.DragOn();
        }
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;
    }

    /// <summary>Seconds until a place of 300 things stands and is drawn, when it was entered before.</summary>
    public static double Enter()
    {
        using var home = new Places(items: 300);
        home.WaitForPicture();
        home.place.Enter(TestPlace.BareRoom);
        var watch = Stopwatch.StartNew();
        home.place.Enter(Home);
        home.WaitForPicture();
        return watch.Elapsed.TotalSeconds;
    }

    public void Dispose()
    {
        place.Dispose();
        screen.Dispose();
    }

    static Places NewFull()
    {
        var full = new Places(items: 500);
        var people = SceneModel.Instance.GetItemData().Where(row => row.scriptType == ItemScriptTypeConst.CHARACTER).Select(row => row.id).ToArray();
        for (var i = 0; i < People; i++) full.Add(people[i % people.Length]);
        return full;
    }

    /// <summary>The nearest things in view.</summary>
    void Take()
    {
        var things = place.Scene.GetAllItem().Where(item => item.CanDrag() && CameraManager.Instance.InCamera(item.GetPosition(), -4))
            .OrderBy(item => item.Node.Depth).Take(Fingers).ToList();
        for (var finger = 0; finger < Fingers; finger++) place.Press(things[finger], finger);
        place.Run(frames: 1);
    }

    void DragOn()
    {
        frame++;
        for (var finger = 0; finger < Fingers; finger++) place.Move(Spot.Screen(400 + 40 * finger + frame % 50, 300), finger);
        place.Run(frames: 1);
    }

    /// <summary>A software driver goes on drawing after a frame; the next one shall not wait for it.</summary>
    void WaitForPicture() => place.Host.Drawing.TakePicture();
}
