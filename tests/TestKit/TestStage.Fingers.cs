namespace Brambletown.TestKit;

// Eleven fingers and more. They take the same road as real ones; the game sees what they did with the next frames.
public partial class TestStage
{
    /// <summary>In seconds, how long somebody quick taps, and how long a child does.</summary>
    public const float QuickTap = 0.05f, ChildsTap = 0.3f;

    readonly Dictionary<int, Vector2> pressed = [];

    public void Press(Spot at, int finger = 0)
    {
        pressed[finger] = at.OnScreen;
        Host.Touches.Press(FingerKey.Played(finger), at.OnScreen, Clock.RealTime);
    }

    public void Move(Spot to, int finger = 0)
    {
        pressed[finger] = to.OnScreen;
        Host.Touches.Move(FingerKey.Played(finger), to.OnScreen, Clock.RealTime);
    }

    public void Release(int finger = 0)
    {
        if (pressed.Remove(finger, out var at)) Host.Touches.Release(FingerKey.Played(finger), at, Clock.RealTime);
    }

    /// <summary>A whole tap: when this returns, the scene has seen its end.</summary>
    public void Tap(Spot at, int finger = 0, float seconds = QuickTap)
    {
        Press(at, finger);
        Run(seconds);
        Release(finger);
        Run(1);
    }

    /// <summary>Takes what lies at one spot to another one and lets it go there.</summary>
    public void Drag(Spot from, Spot to, float seconds = 0.5f, int finger = 0)
    {
        Press(from, finger);
        Run(1);
        var frames = Math.Max(1, (int)MathF.Round(seconds / Frame));
        for (var i = 1; i <= frames; i++)
        {
            var way = Vector2.Lerp(from.OnScreen, to.OnScreen, i / (float)frames);
            Move(Spot.Screen(way.X, way.Y), finger);
            Run(1);
        }
        Release(finger);
        Run(1);
    }

    /// <summary>Types into the text input that has the keyboard, if one has.</summary>
    public void Type(string text) => Host.Keyboard.Type(text);

    /// <summary>The node of that name, wherever it is; a test that looks for a missing one has failed.</summary>
    public Node Find(string name) =>
        Node.FindAnywhere(name) ?? throw new InvalidOperationException($"There is no {name} in the scene.");

    /// <summary>All of that name that are shown.</summary>
    public List<Node> FindAll(string name) =>
        [.. Host.Roots.SelectMany(root => root.GetTree()).Where(node => node.Name == name && node.IsShown)];
}
