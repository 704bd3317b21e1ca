using System.Buffers;

namespace Brambletown.Game;

/// <summary>
/// An item's children. A hook that is called from a <c>foreach</c> over them may attach, release and remove items: the loop
/// visits those that were children when it began and still are, each once, and allocates nothing. That holds for this type
/// only, not for LINQ or a variable of type <c>List</c>.
/// </summary>
public sealed class ChildList : List<BaseItem>
{
    /// <summary>For a <c>foreach</c> that begins with the child that was attached last.</summary>
    public Backward LastFirst => new(this);

    public new Walk GetEnumerator() => new(this, isBackward: false);

    public readonly struct Backward(ChildList children)
    {
        public Walk GetEnumerator() => new(children, isBackward: true);
    }

    /// <summary>Goes through a pooled copy of the list.</summary>
    public struct Walk : IDisposable
    {
        readonly ChildList children;
        readonly int count, step;
        BaseItem[] copy = [];
        int at;

        internal Walk(ChildList children, bool isBackward)
        {
            (this.children, count) = (children, children.Count);
            (at, step) = isBackward ? (count, -1) : (-1, 1);
            if (count == 0) return;
            copy = ArrayPool<BaseItem>.Shared.Rent(count);
            children.CopyTo(copy);
        }

        public readonly BaseItem Current => copy[at];

        public bool MoveNext()
        {
            for (at += step; at >= 0 && at < count; at += step)
                if (at < children.Count && children[at] == Current || children.Contains(Current)) return true;
            return false;
        }

        public void Dispose()
        {
            // Cleared, or the pool would keep the items of a closed place alive.
            if (copy.Length > 0) ArrayPool<BaseItem>.Shared.Return(copy, clearArray: true);
            copy = [];
        }
    }
}
