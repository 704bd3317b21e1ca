namespace Brambletown.Game;

// Other items of the place that a row names by their ids. They all exist from ResetState on, not yet in Init.
public partial class BaseItem
{
    /// <summary>Null for an id that was looked for in vain.</summary>
    Dictionary<string, BaseItem?>? knownPartners;

    /// <summary>
    /// The first item with that id. It is remembered for as long as it exists, so ask each time and keep no field. None when it
    /// is missing, removed, or not a <typeparamref name="T"/>, which may be an interface.
    /// </summary>
    protected T? Partner<T>(string? id) where T : class
    {
        if (string.IsNullOrEmpty(id) || IsOnlyShown) return null;
        var wasAsked = (knownPartners ??= []).TryGetValue(id, out var partner);
        if (!partner.IsAlive() || partner.isDestroy)
            partner = knownPartners[id] = Scene.Instance.GetItemById(id) is { isDestroy: false } found ? found : null;
        // No error, as the player may have taken it to another place.
        if (partner == null && !wasAsked) Log.Info($"{itemData.id} finds no partner {id} in this place");
        if (partner is not (null or T)) LogBadData($"the partner {id} is no {typeof(T).Name}");
        return partner as T;
    }

    /// <summary>All items with one of those ids that are a <typeparamref name="T"/>, each once, in the order of the ids. It allocates.</summary>
    protected List<T> Partners<T>(params string[] ids) where T : class =>
        IsOnlyShown ? [] : [.. ids.Distinct().SelectMany(Scene.Instance.GetItemsById).Where(item => !item.isDestroy).OfType<T>()];
}
