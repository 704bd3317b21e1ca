namespace Brambletown.Game;

/// <summary>The symbols of a rhythm game. Twenty of them cross the screen, two at a time, and the same few nodes are used again.</summary>
public sealed class RhythmLane
{
    /// <summary>Where a symbol comes and goes, as its local y; units a second; and how far the second one keeps from the first.</summary>
    public readonly record struct Course(float StartY, float EndY, float Speed, float Gap);

    public const int TOTAL_ROUND = 20;

    readonly Node box;
    readonly Course course;
    readonly Func<List<Node>, Node> choose;
    readonly List<Node> pool = [];
    int drawn;

    /// <param name="box">Its children are the symbols: at least three. It is seen only during a game.</param>
    /// <param name="course">How they move.</param>
    /// <param name="choose">Picks the next one from those that wait.</param>
    public RhythmLane(Node box, Course course, Func<List<Node>, Node> choose)
    {
        (this.box, this.course, this.choose) = (box, course, choose);
        box.Active = false;
        foreach (var symbol in box.Children) PutPool(symbol);
    }

    /// <summary>The one that never waits. After it has left unplayed, its successor is behind the <see cref="Second"/>.</summary>
    public Node? First { get; private set; }

    public Node? Second { get; private set; }

    /// <summary>After a <see cref="Step"/>: all twenty have been played, or have left.</summary>
    public bool IsOver => First == null && Second == null;

    public void Begin() => (drawn, box.Active) = (0, true);

    public void End() => box.Active = false;

    public void Step()
    {
        First ??= GetPool();
        Second ??= GetPool();
        First = Move(First);
        if (First == null || Second == null || MathF.Abs(First.LocalPosition.Y - Second.LocalPosition.Y) >= course.Gap) Second = Move(Second);
    }

    /// <summary>Takes away one that was played, and lets the next one come.</summary>
    public void Remove(Node symbol)
    {
        if (symbol == First) First = Second;
        Second = GetPool();
        PutPool(symbol);
    }

    /// <returns>The symbol, or its successor if it has left.</returns>
    Node? Move(Node? symbol)
    {
        if (symbol == null) return null;
        var y = MathUtil.Toward(symbol.LocalPosition.Y, course.EndY, course.Speed * Clock.FrameTime);
        symbol.SetLocalY(y);
        if (y != course.EndY) return symbol;
        var next = GetPool();
        PutPool(symbol);
        return next;
    }

    Node? GetPool()
    {
        if (drawn >= TOTAL_ROUND || pool.Count == 0) return null;
        drawn++;
        var symbol = choose(pool);
        pool.Remove(symbol);
        symbol.Active = true;
        return symbol;
    }

    void PutPool(Node symbol)
    {
        symbol.SetLocalY(course.StartY);
        symbol.Active = false;
        pool.Add(symbol);
    }
}
