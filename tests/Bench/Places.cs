using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>The home, filled up with more of its things and with people.</summary>
sealed partial class Places : IDisposable
{
    const int Home = 1, PostOffice = 11, People = 60, Fingers = 11;

    readonly HiddenScreen screen = Display.Open();
    readonly TestPlace place;
    readonly Random chance = new(1);
    int frame;

    Places(int mapId)
    {
        place = new(mapId);
        Display.Connect(place);
    }

    /// <summary>Milliseconds of a step in which nothing happens.</summary>
    public static double Rest()
    {
        using var full = NewFull();
        return full.MeasureSteps();
    }

    /// <summary>The same while each finger drags a thing.</summary>
    public static double Drag()
    {
        using var full = NewFull();
        full.Take();
        return Frames.Measure(full.DragOn, full.WaitForPicture).Typical;
    }

    /// <summary>Bytes a frame, while half of the frames rest and half of them drag.</summary>
    public static double Garbage()
    {
        using var full = NewFull();
        full.Take();
        return Frames.MeasureGarbage(i =>
        {
            if (i % 2 == 0) full.place.Run(frames: 1);
            else full.DragOn();
        });
    }

    /// <summary>Milliseconds of processor time for a frame while the view glides.</summary>
    public static Figure Scroll()
    {
        using var full = NewFull();
        var middle = full.place.Scene.GetMapBorder() / 2;
        var frames = Frames.Measure(() =>
        {
            CameraManager.Instance.SetPositionX(middle + 15 * MathF.Sin(full.frame++ / 50f));
            full.StepAndPaint();
        });
        return new(frames.Processor, $"to the finished picture, not its way to the display: {frames}");
    }

    /// <summary>Seconds until a place of 300 things stands and is drawn, when it was entered before.</summary>
    public static double Enter()
    {
        using var home = NewHome(items: 300);
        return home.MeasureReturn(Home);
    }

    /// <summary>The same for the post office, which also loads all goods that can be ordered.</summary>
    public static double EnterPostOffice()
    {
        using var post = new Places(PostOffice);
        return post.MeasureReturn(PostOffice);
    }

    double MeasureReturn(int mapId)
    {
        WaitForPicture();
        place.Enter(TestPlace.BareRoom);
        // Pictures that nobody needs any more go with the next painted frame.
        WaitForPicture();
        var watch = Stopwatch.StartNew();
        place.Enter(mapId);
        WaitForPicture();
        return watch.Elapsed.TotalSeconds;
    }

    public void Dispose()
    {
        place.Dispose();
        screen.Dispose();
    }

    /// <param name="items">How many there are in the end.</param>
    /// <param name="addSpecial">Adds some of them; the others are more of the home's own.</param>
    static Places NewHome(int items, Action<Places>? addSpecial = null)
    {
        var home = new Places(Home);
        var kinds = home.place.Scene.GetAllItem().Select(item => item.itemData.id).ToArray();
        addSpecial?.Invoke(home);
        while (home.place.Scene.GetAllItem().Count < items) home.Add(kinds[home.chance.Next(kinds.Length)]);
        if (addSpecial != null) home.Settle(Home);
        return home;
    }

    static Places NewFull(Action<Places>? addSpecial = null)
    {
        var full = NewHome(items: 500, addSpecial);
        var people = SceneModel.Instance.GetItemData().Where(row => row.scriptType == ItemScriptTypeConst.CHARACTER).Select(row => row.id).ToArray();
        for (var i = 0; i < People; i++) full.Add(people[i % people.Length]);
        return full;
    }

    double MeasureSteps() => Frames.Measure(() => place.Run(frames: 1), WaitForPicture).Typical;

    /// <summary>Milliseconds of a step. The time with the picture, which has no budget, goes into the note.</summary>
    Figure MeasureStepsAndPictures(string what)
    {
        var pictures = Frames.Measure(StepAndPaint);
        return new(MeasureSteps(), $"{what}; a step, without painting its picture (with it: {pictures})");
    }

    void StepAndPaint()
    {
        place.Run(frames: 1);
        Driver.Finish();
    }

    void Add(string kind) => place.Add(kind, chance.NextSingle() * place.Scene.GetMapBorder(), chance.NextSingle() * 2);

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
