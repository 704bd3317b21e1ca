/*
 * Measures the character creator by running the whole game on a hidden screen, with a temporary
 * folder for the player's files. Each measurement builds a Creator of its own, which starts the
 * game and waits at the map, brings it to the state it needs, times its steps and disposes of it.
 * NewAtHair goes on from the map to the hair menu, and NewFilled from there to a grid that was
 * scrolled through once. The screens are reached through the running client, so they are looked up
 * anew at each use.
 */
using System.Diagnostics;
using Brambletown.Game;
using Brambletown.TestKit;

namespace Brambletown.Bench;

/// <summary>The character creator with all people of the town and copies of them, and a grid of heads that is longer than any real one.</summary>
sealed class Creator : IDisposable
{
    const int People = 450, Heads = 500, HairMenu = 2;
    const string ListPath = "CharacterCustomPanel/ItemPanel/Panel/ItemList/Viewport/Content";

    /// <summary>In seconds: longer than a change of screen or of page.</summary>
    const float Change = 3;

    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();
    readonly HiddenScreen screen = new(Window.StartWidth, Window.StartHeight);
    readonly TestStage stage;
    /// <summary>
    /// Counts on through all steps of a measurement as the phase of the sine, so the slider or grid
    /// keeps moving from one step to the next.
    /// </summary>
    int frame;

    /// <summary>The game stands at its map.</summary>
    Creator()
    {
        stage = new(new() { ContentFolder = BuiltContent.Folder, PlayerFolder = folder.FullName });
        stage.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        Launch.Start();
        RunUnseen(Change);
        SaveManager.Instance.IsCCViewOpened = true;
        // Needs the tables that the launch has loaded, and must come before the creator is first
        // opened, which shows these people.
        AddPeople();
        GoTo(SceneType.MAP_VIEW);
        stage.Host.Drawing.TakePicture();
    }

    static SceneController Clr => Client.Instance.sceneClr!;

    /// <summary>
    /// Null until the creator has been opened; TimeOpening therefore tests the field itself while
    /// it waits.
    /// </summary>
    static CharacterCustomView View => Clr.characterCustomView!;

    /// <summary>Seconds until the band of people is painted, when no place was entered before.</summary>
    public static Figure Open()
    {
        using var creator = new Creator();
        // Processor time of the whole process, so work on several threads adds up and may exceed
        // the seconds that passed.
        var processorBefore = Environment.CpuUsage.TotalTime;
        var first = creator.TimeOpening();
        var processor = (Environment.CpuUsage.TotalTime - processorBefore).TotalSeconds;
        creator.GoTo(SceneType.MAP_VIEW);
        // The second opening runs while this text is put together, hence the return to the map
        // before it.
        return new(first, FormattableString.Invariant(
            $"the first opening, to its finished picture, without the loading screen's fades: processor {processor:0.##} s; the second {creator.TimeOpening():0.##} s"));
    }

    /// <summary>Milliseconds to fill the grid and to make the pictures of the buttons in view.</summary>
    public static Figure Fill(bool isPooled)
    {
        using var creator = NewAtHair();
        // Also needed for the pooled figure: this first filling makes the buttons that later ones
        // can take from the pool.
        var first = Time(FillGrid);
        return isPooled ? new(Frames.Measure(FillGrid).Typical, "filling the grid from the pool") : new(first, "filling the grid the first time");
    }

    public static Figure Scroll()
    {
        using var creator = NewFilled();
        // Finishing the picture is handed over apart from the step, to stay out of the figure;
        // ScrollFrame calls it inside the step to count it.
        return new(Frames.Measure(creator.ScrollOn, Driver.Finish).Typical, "a step while the grid scrolls, without painting its picture");
    }

    public static Figure ScrollGarbage()
    {
        using var creator = NewFilled();
        return new(Frames.MeasureGarbage(_ => creator.ScrollOn()), "while the grid scrolls");
    }

    public static Figure Slide(bool toPicture)
    {
        using var creator = NewFilled();
        var slider = View.transform!.GetComponentInTree<Slider>()!;
        creator.stage.Tap(View.GetChild("CharacterCustomPanel/ItemPanel/Panel/ColorBar2/ScrollView/Viewport/Content/3")!);
        if (!toPicture) return new(Frames.Measure(Step, Driver.Finish).Typical, "a step of the slider, without painting its picture");
        var frames = Frames.Measure(() =>
        {
            Step();
            Driver.Finish();
        });
        return new(frames.Typical, $"a frame of the slider, to the finished picture: {frames}");

        void Step()
        {
            // Swings between 0 and 1, once to and fro in about 31 frames: frame 0 gives 0.5, frame
            // 8 nearly 1.
            slider.Value = 0.5f + 0.5f * MathF.Sin(creator.frame++ / 5f);
            creator.stage.Run(frames: 1);
        }
    }

    public static Figure ScrollFrame()
    {
        using var creator = NewFilled();
        var frames = Frames.Measure(() =>
        {
            creator.ScrollOn();
            Driver.Finish();
        });
        return new(frames.Typical, $"a frame while the grid scrolls, to the finished picture: {frames}");
    }

    /// <summary>The person is hidden, as they blink.</summary>
    public static Figure Painted()
    {
        using var creator = NewFilled();
        View.selectCharacter!.SetVisible(false);
        creator.stage.Run(frames: 2);
        var painted = 0;
        for (var i = 0; i < 200; i++)
        {
            // The step itself paints pictures only; the page's own painting is left to the Draw
            // below, whose answer is counted.
            creator.RunUnseen(TestStage.Frame);
            if (creator.stage.Host.Drawing.Draw()) painted++;
        }
        return new(painted, "of 200 in which the page paints, at rest and without its person, who blinks");
    }

    public void Dispose()
    {
        // The game goes first, as it still uses the screen and the folder.
        stage.Dispose();
        screen.Dispose();
        folder.Delete(recursive: true);
    }

    /// <summary>The first person is picked, and their hair is being chosen.</summary>
    static Creator NewAtHair()
    {
        var creator = new Creator();
        creator.GoTo(SceneType.CHARACTER_CUSTOM);
        creator.stage.Tap(View.characters[0].Node.Parent!);
        creator.RunUnseen(Change);
        View.InitCCPanel(HairMenu, 1);
        return creator;
    }

    /// <summary>Every head has its picture, and has been painted.</summary>
    static Creator NewFilled()
    {
        var creator = NewAtHair();
        FillGrid();
        var list = View.GetChild(ListPath)!;
        // From the far end back towards the start, a frame at each stop, so that every row comes
        // into view: a height of 1500 gives 1500, 900 and 300.
        for (var y = list.GetComponent<WidgetBox>()!.Size.Y; y > 0; y -= 600)
        {
            list.SetLocalY(y);
            creator.stage.Run(frames: 1);
        }
        return creator;
    }

    static void FillGrid()
    {
        // Without the first id. The rest repeat until the grid is full: with 40 styles, head 40 is
        // the first style again. Needs the hair menu to be open, whose ids these are.
        var styles = View.CurIdConfig!.GetIntIds()[1..];
        View.InitPanelOthers([.. Enumerable.Range(0, Heads).Select(i => styles[i % styles.Length])], needColorBar: true, null, Heads, 0);
    }

    static double Time(Action work)
    {
        var watch = Stopwatch.StartNew();
        work();
        return watch.Elapsed.TotalMilliseconds;
    }

    /// <summary>The town's own, and twins of them in the table of the first drawer.</summary>
    static void AddPeople()
    {
        var model = SceneModel.Instance;
        // Places may share a drawer, which must count once or its people would be taken twice;
        // places without one drop out.
        var drawers = model.mapConfig.Values.Select(place => place.sbId).Distinct().Select(model.GetStorageBoxData).OfType<List<StorageBoxData>>().ToList();
        var people = drawers.SelectMany(rows => rows).Where(row => model.GetItemData(row.itemId)!.scriptType == ItemScriptTypeConst.CHARACTER).ToList();
        // The list of people is a finished copy, so the drawer can grow meanwhile. With 100
        // people, 350 rows are added, beginning with the first person again; they are the same row
        // objects, not copies.
        for (var i = people.Count; i < People; i++) drawers[0].Add(people[i % people.Count]);
    }

    double TimeOpening() => Time(() =>
    {
        Clr.ChangeScene(SceneType.CHARACTER_CUSTOM, null, needOpenLoadingView: false);
        // Stays on after the timing; RunUnseen, in the next GoTo, switches it off.
        stage.Host.Drawing.PaintsOnlyPictures = true;
        while (Clr.characterCustomView is not { characters.Count: > 0 }) stage.Run(frames: 1);
        stage.Host.Drawing.TakePicture();
    }) / 1000;

    void GoTo(SceneType type)
    {
        Clr.ChangeScene(type, null, needOpenLoadingView: true);
        RunUnseen(Change);
        // The news window may have opened over the screen and would take the taps meant for it.
        Clr.OCUpdatePromptView(false);
    }

    void RunUnseen(float seconds)
    {
        stage.Host.Drawing.PaintsOnlyPictures = true;
        stage.Run(seconds);
        stage.Host.Drawing.PaintsOnlyPictures = false;
    }

    /// <summary>To and fro, at up to three windows a second.</summary>
    void ScrollOn()
    {
        // Moves between 0 and 4000, by at most 40 units a frame, since 2000 / 50 = 40.
        View.GetChild(ListPath).SetLocalY(2000 + 2000 * MathF.Sin(frame++ / 50f));
        stage.Run(frames: 1);
    }
}
