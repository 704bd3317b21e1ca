/*
 * A component that notes its callbacks in one list shared by all instances, so tests can compare
 * the order of calls across nodes; Read returns the entries and empties the list.
 */
namespace Brambletown.Engine.Tests;

/// <summary>Writes down which calls it gets.</summary>
public class Diary : Component
{
    public string label = "";
    public Node? friend;
    public List<int> numbers = [];
    internal static readonly List<string> entries = [];
    public Action<Diary, string>? does;

    void Note(string entry)
    {
        // Noted before the handler runs, so the entry stands even if the handler throws.
        entries.Add(label + entry);
        does?.Invoke(this, entry);
    }

    public override void OnCreate() => Note("create");
    public override void OnActivated() => Note("on");
    public override void OnBegin() => Note("begin");
    public override void Tick() => Note("tick");
    public override void LateTick() => Note("late");
    public override void OnDeactivated() => Note("off");
    public override void OnDestroyed() => Note("end");

    public static string Read()
    {
        var all = string.Join(' ', entries);
        entries.Clear();
        return all;
    }
}
