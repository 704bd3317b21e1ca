using System.Text.Json;
using System.Text.Json.Nodes;
using Brambletown.Game;
using SkiaSharp;

/// <summary>
/// What a playtest can do: each command is a walk through frames, and is done when the game has seen all of it.
/// Places are pixels from the top left of a window of the usual size, whatever the real one is.
/// </summary>
/// <param name="heard">Gets the name of each sound that begins.</param>
sealed partial class PlayedHands(List<string> heard)
{
    /// <summary>Small hands press for so long, and shake by so many pixels. Perfect ones are quick and still.</summary>
    const double TapTime = 0.3, QuickTapTime = 0.05;
    const float Shake = 12;

    static readonly Vector2 paper = new(Window.StartWidth, Window.StartHeight);
    static readonly JsonSerializerOptions readable = new() { WriteIndented = true };

    /// <summary>In seconds. Nothing takes longer to appear, even on a machine that is busy with other things.</summary>
    const double Patience = 40;

    /// <summary>What is expected may take this long to come true: a fall, a door's swing.</summary>
    const double ExpectTime = 3;

    /// <summary>And so many frames, as one stall can use up all of that time.</summary>
    const int ExpectFrames = 30;

    readonly Dictionary<int, Vector2> pressed = [];

    public IEnumerator<int> Begin(Words words) => words.Next("a command") switch
    {
        "tap" => Tap(ToPress(words), isQuick: words.HasNext && words.Next("quickly") == "quickly"),
        "press" => Press(Finger(words), ToPress(words)),
        "move" => Move(Finger(words), words.IsAtNumber ? Pixel(words) : Target.Of(words.Next("a place")).InWindow(), words.HasNext ? words.Number("seconds") : 0),
        "release" => Release(Finger(words)),
        "drag" => Drag(words, letsGo: true),
        "carry" => Drag(words, letsGo: false),
        "drop" => Drop(),
        "enter" => Enter(words.HasNext ? (int)words.Number("a place's number") : Scene.GetMapId()),
        "add" => Add(words.Next("an id"), words.HasNext ? Pixel(words) : null),
        "screen" => Open(words.Next("a screen")),
        "view" => View(words.Next("a name or an x")),
        "window" => Resize((int)words.Number("a width"), (int)words.Number("a height")),
        "wait" => For(words.Number("seconds")).GetEnumerator(),
        "day" => SetSun(true),
        "night" => SetSun(false),
        "expect" => Expect(words.Rest("what is expected").Split(' ', StringSplitOptions.RemoveEmptyEntries)),
        "until" => Until(words.Next("a name"), isHidden: words.HasNext && words.Next("hidden") == "hidden"),
        "picture" => KeepPicture(words.Rest("a file")),
        "things" => KeepThings(words.Rest("a file")),
        var other => throw new FormatException($"'{other}' is no command"),
    };

    static IEnumerator<int> Tap(Vector2 at, bool isQuick = false)
    {
        var (finger, began, touches) = (FingerKey.Played(-1), Clock.RealTime, Host.Current.Touches);
        var shake = isQuick ? Vector2.Zero : new Vector2(0.6f, 0.8f) * Shake / paper.Y * Device.ScreenSize.Y;
        touches.Press(finger, at, began);
        yield return 1;
        for (; !isQuick && Clock.RealTime - began < TapTime; shake = -shake)
        {
            touches.Move(finger, at + shake, Clock.RealTime);
            yield return 1;
        }
        // By its own time stamp, as frames may be slow.
        touches.Release(finger, at + shake, began + (isQuick ? QuickTapTime : TapTime));
        yield return 1;
        yield return 2;
    }

    IEnumerator<int> Press(int finger, Vector2 at)
    {
        pressed[finger] = at;
        Host.Current.Touches.Press(FingerKey.Played(finger), at, Clock.RealTime);
        yield return 1;
    }

    IEnumerator<int> Move(int finger, Vector2 to, float seconds)
    {
        var (from, began) = (Pressed(finger), Clock.RealTime);
        for (var way = 0f; way < 1;)
        {
            yield return 1;
            way = seconds > 0 ? MathF.Min((float)(Clock.RealTime - began) / seconds, 1) : 1;
            MoveNow(finger, Vector2.Lerp(from, to, way));
        }
        yield return 1;
    }

    void MoveNow(int finger, Vector2 to) => Host.Current.Touches.Move(FingerKey.Played(finger), pressed[finger] = to, Clock.RealTime);

    IEnumerator<int> Release(int finger)
    {
        Host.Current.Touches.Release(FingerKey.Played(finger), Pressed(finger), Clock.RealTime);
        pressed.Remove(finger);
        yield return 1;
    }

    /// <summary>Until it is on the screen, and whatever covered it has gone; or until it has gone itself.</summary>
    static IEnumerator<int> Until(string name, bool isHidden = false) => isHidden
        ? While(() => Target.Find(name) is { Node.IsShown: true }, $"the end of '{name}'").GetEnumerator()
        : While(() => Target.Find(name) is not { Node.IsShown: true }, $"'{name}'").Concat(For(1)).GetEnumerator();

    IEnumerator<int> Expect(string[] words)
    {
        for (var (began, frames) = (Clock.RealTime, 0); Expectation.Check(words, heard) is { } instead; frames++)
        {
            if (Clock.RealTime - began > ExpectTime && frames >= ExpectFrames) throw new FormatException(instead);
            yield return 1;
        }
        if (words is ["heard", var sound]) heard.RemoveAll(other => other == sound);
    }

    static IEnumerable<int> While(Func<bool> isMissing, string what)
    {
        for (var began = Clock.RealTime; isMissing();)
        {
            if (Clock.RealTime - began > Patience) throw new FormatException($"{what} doesn't come");
            yield return 1;
        }
    }

    static IEnumerable<int> For(double seconds)
    {
        for (var began = Clock.RealTime; Clock.RealTime - began < seconds;) yield return 1;
    }

    static IEnumerator<int> KeepPicture(string path)
    {
        var screen = Host.Current.Drawing.TakePicture()!;
        var info = new SKImageInfo(screen.Width, screen.Height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var picture = SKImage.FromPixelCopy(info, screen.Pixels);
        using var png = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(path, png.ToArray());
        yield break;
    }

    static IEnumerator<int> KeepThings(string path)
    {
        var all = new JsonArray();
        foreach (var item in Scene.GetAllItem())
        {
            var state = new JsonObject();
            item.PackData(state);
            var place = (TouchPoint.Of(item.Node) ?? default) / Device.ScreenSize * paper;
            all.Add(new JsonObject
            {
                ["id"] = item.itemData.id,
                ["index"] = item.archiveData.index,
                ["place"] = $"{Scene.GetMapId()}",
                ["parent"] = item.parentItem?.archiveData.index,
                ["x"] = MathF.Round(place.X),
                ["y"] = MathF.Round(paper.Y - place.Y),
                ["state"] = state,
            });
        }
        File.WriteAllText(path, all.ToJsonString(readable));
        yield break;
    }

    Vector2 Pressed(int finger) =>
        pressed.TryGetValue(finger, out var at) ? at : throw new FormatException($"finger {finger} isn't pressed");

    static int Finger(Words words) => (int)words.Number("a finger");

    /// <summary>Two numbers, or the name of a thing or a node.</summary>
    static Vector2 ToPress(Words words) => words.IsAtNumber ? Pixel(words) : Target.Of(words.Next("a place")).ToPress();

    static Vector2 Pixel(Words words)
    {
        var at = new Vector2(words.Number("a place"), paper.Y - words.Number("two numbers for a place"));
        return new Rect(Vector2.Zero, paper).Contains(at) ? at / paper * Device.ScreenSize : throw new FormatException("that is outside the window");
    }
}
