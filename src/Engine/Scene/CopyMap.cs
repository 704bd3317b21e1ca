namespace Brambletown.Engine;

/// <summary>Who became whom while a tree is copied. References to the outside stay as they are.</summary>
sealed class CopyMap
{
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);

    public void Add(object original, object copy) => copies.Add(original, copy);

    public T? Of<T>(T? original) where T : class =>
        original != null && copies.TryGetValue(original, out var copy) ? (T)copy : original;

    public T?[]? OfArray<T>(T?[]? originals) where T : class =>
        originals == null ? null : Array.ConvertAll(originals, Of);

    public List<T?>? OfList<T>(List<T?>? originals) where T : class => originals?.ConvertAll(Of);
}
