namespace Brambletown.Game;

/// <summary>
/// Shows effects by their names, such as "efc_explode_1", for so many seconds. One that isn't there yet is loaded and shown
/// as soon as it is.
/// </summary>
public sealed class EffectManager : Singleton<EffectManager>, IRequest
{
    /// <summary>Of one kind at a time; beyond that the oldest is used again.</summary>
    const int MostShown = 1000;

    /// <summary>What is on its way, and without a loader what can't be had in this place.</summary>
    readonly Dictionary<string, ResourceLoader?> loaders = [];
    readonly List<WaitPlayEffectData> waitPlayEfcs = [];

    /// <summary>In the world. None while it is still being loaded.</summary>
    public Node? ShowEffect(string? efcName, Vector3 pos, float lifeTime) =>
        Show(new(efcName, null, pos, Vector3.One, lifeTime, false));

    /// <summary>Under a node, at a place of its own there.</summary>
    public void ShowEffect(string? efcName, Node? parent, Vector3 pos, Vector3 scale, bool needResetRotate, float lifeTime)
    {
        if (parent.IsAlive()) Show(new(efcName, parent, pos, scale, lifeTime, needResetRotate));
    }

    public void ShowEffect(string? efcName, Node? parent, float lifeTime) => ShowEffect(efcName, parent, Vector3.Zero, lifeTime);

    public void ShowEffect(string? efcName, Node? parent, Vector3 pos, float lifeTime) =>
        ShowEffect(efcName, parent, pos, Vector3.One, false, lifeTime);

    /// <summary>Loads effects before they are shown, by name or by path. The request is done when none is on its way any more.</summary>
    public IRequest Preload(IEnumerable<string> paths)
    {
        foreach (var path in paths)
        {
            var name = path[(path.LastIndexOf('/') + 1)..];
            if (!GamePoolManager.Instance.Contains(name)) Load(name, path);
        }
        return this;
    }

    bool IRequest.IsDone => loaders.Values.All(loader => loader == null);

    /// <summary>The place is left: what is still on its way isn't shown any more, nor kept for the next place.</summary>
    public void ClearLoaders()
    {
        foreach (var loader in loaders.Values) loader?.Destroy();
        loaders.Clear();
        waitPlayEfcs.Clear();
    }

    Node? Show(in WaitPlayEffectData wanted)
    {
        if (string.IsNullOrEmpty(wanted.efcName)) return null;
        var effect = GamePoolManager.Instance.Spawn(wanted.efcName, needTips: false);
        if (effect == null)
        {
            if (Load(wanted.efcName, wanted.efcName)) waitPlayEfcs.Add(wanted);
            return null;
        }
        effect.SetParent(wanted.parent, keepWorld: false);
        if (effect.Parent != wanted.parent)
        {
            // The thing has ended meanwhile, and its effect with it.
            GamePoolManager.Instance.Despawn(effect);
            return null;
        }
        effect.LocalPosition = wanted.pos;
        effect.LocalScale = wanted.scale;
        if (wanted.needResetRotate) effect.LocalRotation = 0;
        GamePoolManager.Instance.Despawn(effect, wanted.lifeTime);
        return effect;
    }

    /// <summary>False for one that can't be had.</summary>
    bool Load(string name, string path)
    {
        if (loaders.TryGetValue(name, out var loader)) return loader != null;
        loader = loaders[name] = new(PathConst.GetEffectResPath(path), name + ".prefab") { parameters = name };
        loader.BindEnd(OnEfcLoadComplete);
        loader.Load();
        return true;
    }

    void OnEfcLoadComplete(BaseEvent evt)
    {
        var loader = (ResourceLoader)evt.sender!;
        var name = (string)loader.parameters!;
        var effect = loader.resource as Node;
        if (effect != null)
        {
            loaders.Remove(name);
            GamePoolManager.Instance.InitPrefabPool(name, effect, 1, MostShown, 1, 10);
        }
        else
        {
            loaders[name] = null;
            Trace.LogWarning($"There is no effect {name}.");
        }
        loader.Destroy();
        for (var i = waitPlayEfcs.Count - 1; i >= 0; i--)
        {
            var wanted = waitPlayEfcs[i];
            if (wanted.efcName != name) continue;
            waitPlayEfcs.RemoveAt(i);
            if (effect != null) Show(wanted);
        }
    }

    /// <summary>An effect that was asked for before it was there. Without a parent it stands in the world.</summary>
    readonly record struct WaitPlayEffectData(string? efcName, Node? parent, Vector3 pos, Vector3 scale, float lifeTime, bool needResetRotate);
}
