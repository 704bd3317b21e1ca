namespace Brambletown.Game;

/// <summary>Things that come and go often, such as effects. Each kind has its name, until the place is left.</summary>
public sealed class GamePoolManager : Singleton<GamePoolManager>
{
    readonly NodePool pool = new(new Node("poolRoot", UIManager.Instance.canvas));

    /// <param name="path">The name of the kind.</param>
    /// <param name="asset">What to copy.</param>
    /// <param name="preloadAmount">So many are made at once.</param>
    /// <param name="limitAmount">Beyond this number the oldest one is used again.</param>
    /// <param name="cullAbove">So many may lie idle for longer.</param>
    /// <param name="cullMaxPerPass">No more than this many end in one frame.</param>
    public void InitPrefabPool(string path, Node asset, int preloadAmount, int limitAmount, int cullAbove, int cullMaxPerPass) =>
        pool.Register(path, asset, preloadAmount, limitAmount, cullAbove, cullMaxPerPass);

    public bool Contains(string name) => pool.Contains(name);

    /// <summary>One of that kind, shown, or none if the kind is unknown.</summary>
    public Node? Spawn(string? path, bool needTips = true)
    {
        if (string.IsNullOrEmpty(path)) return null;
        var node = pool.Take(path);
        if (node == null && needTips) Trace.LogWarning($"{path}无法在对象池中找到！ (no pool has this name)");
        node?.GetComponent<EffectTint>()?.Restore();
        return node;
    }

    /// <summary>Gives it back now or in some seconds; what isn't the pool's is left alone.</summary>
    public void Despawn(Node? obj, float time = 0) => pool.GiveBack(obj, time);

    public void DespawnAllToPool() => pool.GiveAllBack();

    /// <summary>Ends all of them and forgets the kinds.</summary>
    public void ClearPerfabPool() => pool.Clear();
}
