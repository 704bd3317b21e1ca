using System.Text.Json;
using System.Text.Json.Nodes;
using SkiaSharp;

/// <summary>
/// What a playtest can do: each command is a walk through frames, and is done when the game has seen all of it.
/// Places are pixels from the top left of a window of the usual size, whatever the real one is.
/// </summary>
sealed class PlayedHands(Func<IEnumerable<Thing>> things)
{
    /// <summary>As long as a child's quick tap, by its own time stamps: frames may be slow.</summary>
    const double TapTime = 0.05;

    static readonly Vector2 paper = new(Window.StartWidth, Window.StartHeight);
    static readonly JsonSerializerOptions readable = new() { WriteIndented = true };

    /// <summary>In seconds. Nothing takes longer to appear, even on a machine that is busy with other things.</summary>
    const double Patience = 40;

    readonly Dictionary<int, Vector2> pressed = [];

    public IEnumerator<int> Begin(Words words) => words.Next("a command") switch
    {
        "tap" => Tap(Place(words)),
        "press" => Press(Finger(words), Place(words)),
        "move" => Move(Finger(words), Place(words), words.HasNext ? words.Number("seconds") : 0),
        "release" => Release(Finger(words)),
        "until" => Until(words.Next("a name")),
        "picture" => KeepPicture(words.Rest("a file")),
        "things" => KeepThings(words.Rest("a file")),
        var other => throw new FormatException($"'{other}' is no command"),
    };

    static IEnumerator<int> Tap(Vector2 at)
    {
        var now = Clock.RealTime;
        var finger = FingerKey.Played(-1);
        Host.Current.Touches.Press(finger, at, now);
        Host.Current.Touches.Release(finger, at, now + TapTime);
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
            pressed[finger] = Vector2.Lerp(from, to, way);
            Host.Current.Touches.Move(FingerKey.Played(finger), pressed[finger], Clock.RealTime);
        }
        yield return 1;
    }

    IEnumerator<int> Release(int finger)
    {
        Host.Current.Touches.Release(FingerKey.Played(finger), Pressed(finger), Clock.RealTime);
        pressed.Remove(finger);
        yield return 1;
    }

    /// <summary>Until it is on the screen, and whatever covered it has gone.</summary>
    IEnumerator<int> Until(string name)
    {
        var began = Clock.RealTime;
        while (Find(name) == null)
        {
            if (Clock.RealTime - began > Patience) throw new FormatException($"'{name}' doesn't come");
            yield return 1;
        }
        for (began = Clock.RealTime; Clock.RealTime - began < 1;) yield return 1;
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

    IEnumerator<int> KeepThings(string path)
    {
        var all = new JsonArray();
        foreach (var thing in things())
        {
            var place = (TouchPoint.Of(thing.Node) ?? default) / Device.ScreenSize * paper;
            all.Add(new JsonObject
            {
                ["id"] = thing.Id,
                ["index"] = thing.Index,
                ["place"] = thing.Place,
                ["parent"] = thing.Parent,
                ["x"] = MathF.Round(place.X),
                ["y"] = MathF.Round(paper.Y - place.Y),
                ["state"] = thing.State?.DeepClone(),
            });
        }
        File.WriteAllText(path, all.ToJsonString(readable));
        yield break;
    }

    Vector2 Pressed(int finger) =>
        pressed.TryGetValue(finger, out var at) ? at : throw new FormatException($"finger {finger} isn't pressed");

    static int Finger(Words words) => (int)words.Number("a finger");

    /// <summary>Two numbers, or the name of a thing or a node.</summary>
    Vector2 Place(Words words)
    {
        var first = words.Next("a place");
        if (Words.IsNumber(first, out var x)) return new Vector2(x, paper.Y - words.Number("two numbers for a place")) / paper * Device.ScreenSize;
        return Find(first) ?? throw new FormatException($"there is no '{first}' on the screen");
    }

    Vector2? Find(string name)
    {
        var node = things().FirstOrDefault(thing => thing.Id == name)?.Node ?? Node.FindAnywhere(name);
        return node is { IsShown: true } ? TouchPoint.Of(node) : null;
    }
}
