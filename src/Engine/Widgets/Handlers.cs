namespace Brambletown.Engine;

/// <summary>Whoever wants to hear of something, in the order in which they came.</summary>
sealed class Handlers<T>
{
    readonly List<Action<T>> all = [];

    public int Count => all.Count;

    public void Add(Action<T> handler) => all.Add(handler);

    public void Remove(Action<T> handler) => all.Remove(handler);

    public void Clear() => all.Clear();

    /// <summary>Who comes or goes meanwhile counts from the next call on; a failure stops none of the others.</summary>
    public void Call(object owner, T what)
    {
        if (all.Count == 0) return;
        using var called = Rented<Action<T>>.List();
        called.Items.AddRange(all);
        foreach (var handler in called.Items)
        {
            try
            {
                handler(what);
            }
            catch (Exception failure)
            {
                Log.Failure(owner, failure);
            }
        }
    }
}
