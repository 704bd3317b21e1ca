/*
 * Runs the game on a TestStage whose time moves only when frames are run, by Do while commands are
 * playing or by Wait. PlayedHands turns commands into enumerators that advance once a frame. The
 * stage reports logs and sounds through Note and Hear, which fill the lists that Play and
 * Photographer read. Photograph borrows the game's own camera and gives it back as it was.
 */
using SkiaSharp;

namespace Brambletown.Playtests;

/// <summary>
/// The whole game in this process, without a window and on a clock of its own. Only pictures are painted, so a minute of
/// play takes a moment, and every run goes the same way.
/// </summary>
sealed class QuickGame : IGame
{
    readonly HiddenScreen screen = new(Window.StartWidth, Window.StartHeight);
    readonly List<string> complaints = [], toExpect = [];
    readonly TestStage stage;
    readonly PlayedHands hands;

    public QuickGame(string saves, int mapId, bool hasSound)
    {
        stage = new(TestPlace.WithContent with { PlayerFolder = saves, Log = Note, Heard = Hear });
        hands = new(toExpect);
        if (hasSound) stage.OpenEars();
        Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        Drawing.PaintsOnlyPictures = true;
        Launch.Start();
        // Other places keep the town as it is loaded; the two bare ones need the handlers below.
        if (mapId is not (TestPlace.BareRoom or TestPlace.BareHouse)) return;
        ConfigManager.Instance.Bind(GameEvent.PARSE_CONFIG, _ =>
        {
            BareHouse.LeaveOutTown(SceneModel.Instance);
            BareHouse.Open(SceneModel.Instance);
        });
        Scene.Instance.Bind(LoadEvent.LOAD_COMPLETE, static _ =>
        {
            // Checked at each load, because a script can go on from the bare room to another
            // place.
            if (Scene.Instance.GetMapId() == TestPlace.BareRoom) Scene.Instance.OpenLamp("daylight", 1);
        });
    }

    public IReadOnlyCollection<string> Complaints => complaints;

    /// <summary>The sounds that have begun, for whoever wants to clear the list.</summary>
    public List<string> Heard { get; } = [];

    Drawing Drawing => stage.Host.Drawing;

    public void Do(IReadOnlyList<string> commands)
    {
        try
        {
            // ToList begins all commands before the first frame, so they run side by side.
            var playing = commands.Select(command => hands.Begin(new(command))).ToList();
            // Finished commands drop out before the frame is run, so one that ends at its first
            // step takes no time.
            for (; ; stage.Run(frames: 1))
            {
                playing.RemoveAll(static command => !command.MoveNext());
                if (playing.Count == 0) return;
            }
        }
        catch (FormatException problem)
        {
            // Play handles PlaytestException, so a command that can't be read gets its script line
            // there too.
            throw new PlaytestException(problem.Message);
        }
    }

    public void Speak(float[] words) => stage.Say(words);

    public float[] Listen(float seconds) => stage.Listen(seconds);

    /// <summary>
    /// Rounded to whole frames: less than half a frame is no wait at all.
    /// </summary>
    public void Wait(double seconds) => stage.Run(frames: (int)Math.Round(seconds / TestStage.Frame));

    /// <summary>A part of the place, painted at that size. Null shows the window, with its widgets.</summary>
    public SKBitmap Photograph(Rect? area, int width, int height)
    {
        // Kept to be put back below, so that taking a picture changes nothing for the play that
        // follows.
        var (camera, widgets, size) = (Camera.Main!, Drawing.CanvasCamera!, Drawing.Size);
        var (position, halfHeight) = (camera.Node.Position, camera.HalfHeight);
        if (area is { } part)
        {
            Drawing.Resize(width, height);
            (camera.Node.Position, camera.HalfHeight, widgets.Enabled) = (new(part.Center, position.Z), part.Size.Y / 2, false);
        }
        var taken = Drawing.TakePicture()!;
        Drawing.Resize((int)size.X, (int)size.Y);
        (camera.Node.Position, camera.HalfHeight, widgets.Enabled) = (position, halfHeight, true);
        using var image = SKImage.FromPixelCopy(new SKImageInfo(taken.Width, taken.Height, SKColorType.Rgba8888, SKAlphaType.Opaque), taken.Pixels);
        // The bitmap has its own pixels and belongs to the caller.
        return SKBitmap.FromImage(image);
    }

    /// <summary>
    /// Nothing is saved, which is the difference from Quit; Dispose takes the game down.
    /// </summary>
    public void Kill() { }

    public void Quit() => Client.Instance.SaveSceneArchive(isLast: true);

    void Hear(string sound)
    {
        // Two lists, because Heard is cleared between pictures while the hands keep theirs for
        // what a script expects.
        toExpect.Add(sound);
        Heard.Add(sound);
    }

    void Note(LogLevel level, string message)
    {
        // Play.End finds warnings and errors by this level in front of the message.
        if (level != LogLevel.Info) complaints.Add($"{level}: {message}");
    }

    public void Dispose()
    {
        stage.Dispose();
        screen.Dispose();
    }
}
