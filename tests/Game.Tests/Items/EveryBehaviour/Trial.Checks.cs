/*
 * Plays one step of a trial, lets the place run on, then gathers what went wrong: exceptions,
 * blocked touches, positions that are no numbers, saved fields that nothing reads, and logged
 * warnings. Step sets the current name and Note files its findings under it. Listen has to bind
 * the events before the first step, as they alone raise isUiBlocked and isLeaving.
 */
using System.Reflection;
using System.Text.Json.Nodes;

namespace Brambletown.Game.Tests;

// What has to hold after every step.
sealed partial class Trial
{
    /// <summary>
    /// Trials looks for this prefix: if all findings of a row begin with it, the row may be tried
    /// again in its home.
    /// </summary>
    public const string Logs = "logs ";

    /// <summary>In seconds: what a step has set going gets this long, and a show that blocks touches that long.</summary>
    const float StepTime = 1.5f, LongestBlock = 60;

    List<(string Step, string What)> problems = [];
    string step = "";
    bool isUiBlocked;

    /// <summary>It has asked for another place, whose loading screen would free the touches.</summary>
    bool isLeaving;

    bool IsBlocked => !isLeaving && (isUiBlocked || !place.Scene.canTouch);

    void Listen()
    {
        GlobalEventSystem.Bind(GameEvent.CAN_TOUCH_UI, evt => isUiBlocked = !(bool)evt.Parameters!);
        string[] changes =
        [
            GameEvent.CHANGE_SCENE_BY_ELEVATOR, GameEvent.CHANGE_SCENE_BY_ESCALATOR, GameEvent.CHANGE_SCENE_BY_CRANE,
            GameEvent.CHANGE_SCENE_BY_SCENE_TRANSFER,
        ];
        foreach (var change in changes) GlobalEventSystem.Bind(change, _ => isLeaving = true);
    }

    void Step(string name, Action action)
    {
        step = name;
        try
        {
            action();
            place.Run(StepTime);
            // Goes on second by second and stops as soon as touches are free, so that only a block
            // that outlasts the limit is noted.
            for (var waited = 0; IsBlocked && waited < LongestBlock; waited++) place.Run(seconds: 1);
            if (IsBlocked) Note("touches stay blocked");
            (place.Scene.canTouch, isUiBlocked, isLeaving) = (true, false, false);
            CheckPlaces();
            CheckRecord();
        }
        catch (Exception failure)
        {
            Note($"throws {failure}");
        }
        // Comes after the catch, so that a step that throws still has its log lines noted.
        // Clearing them keeps them from being put down to the next step.
        foreach (var (_, message) in place.Logged.Where(line => line.Level >= LogLevel.Warning)) Note(Logs + message);
        place.Logged.Clear();
    }

    void CheckPlaces()
    {
        foreach (var item in place.Scene.GetAllItem())
        {
            // One NaN or infinity among the six numbers makes the whole sum not finite, so a
            // single test is enough. Only the first such node of an item is told.
            if (item.Node.GetTree().FirstOrDefault(node => !double.IsFinite(Sum(node.Position) + Sum(node.Scale))) is { } lost)
                Note($"the place of {item.itemData.id}'s node {lost.Name} is not a number");
        }

        static double Sum(Vector3 vector) => vector.X + vector.Y + vector.Z;
    }

    void CheckRecord()
    {
        if (Item is not { } item) return;
        var json = new JsonObject();
        item.PackData(json);
        var meant = item.GetType().GetCustomAttributes<NotReadBackAttribute>().SelectMany(attribute => attribute.Keys);
        // What is left are the keys that were written, less those with a field to read them into,
        // less those that the class declares as not read back.
        foreach (var key in json.Select(member => member.Key).Except(AttributeName.FieldsOf(item.itemData).Select(field => field.Key)).Except(meant))
        {
            // Looks for the constant that holds this key, to tell its name; a key without a
            // constant is told as it is.
            var name = typeof(AttributeName).GetFields().FirstOrDefault(field => key.Equals(field.GetValue(null)))?.Name ?? key;
            Note($"writes {name}, which the reader drops: name it in [Saves], or in [NotReadBack] if that is meant");
        }
    }

    /// <summary>The sounds that would go on for ever, but for the music.</summary>
    static List<string> Loops() =>
    [
        .. from source in Camera.Main!.Node.GetComponents<SoundSource>().Concat(Node.FindAnywhere("Map")!.GetComponentsInTree<SoundSource>())
           where source is { Loop: true, IsPlaying: true } && source.Clip!.Name != AudioManager.Instance.musicName
           select source.Clip!.Name,
    ];

    /// <summary>Each problem once, with the first step that showed it.</summary>
    void Note(string what)
    {
        if (!problems.Exists(problem => problem.What == what)) problems.Add((step, what));
    }
}
