namespace Brambletown.Game;

/// <summary>
/// Loads one thing out of a bundle, or without its name only opens the bundle, after all that the bundle needs. It fires
/// <see cref="LoadEvent.LOAD_COMPLETE"/> or <see cref="LoadEvent.LOAD_ERROR"/>; who waits for it has to hear both.
/// </summary>
/// <param name="isCommonResource">The bundle and what it needs stay open for the whole run, also if the place changes while they are loaded.</param>
public sealed class ResourceLoader(string path, string? resourceName = null, bool isCommonResource = false) : EventObject
{
    /// <summary>For whoever loads: the loader comes back with it.</summary>
    public object? parameters;

    public string Path { get; } = path;
    public string? ResourceName { get; } = resourceName;

    /// <summary>What was loaded, such as the <see cref="Node"/> of a template, to be copied.</summary>
    public object? resource { get; private set; }

    public bool isLoadComplete { get; private set; }

    /// <summary>Binds a handler to both ends that loading can have. After an error there is no <see cref="resource"/>.</summary>
    public void BindEnd(EventObjectHandler handler)
    {
        Bind(LoadEvent.LOAD_COMPLETE, handler);
        Bind(LoadEvent.LOAD_ERROR, handler);
    }

    /// <summary>Begins with the next frame; what is loaded already is told within the call.</summary>
    public void Load()
    {
        if (isLoadComplete) Fire(new(LoadEvent.LOAD_COMPLETE));
        else Runner.Current.AddResourceLoaderLoader(this);
    }

    public void BeginLoad() => Runner.Current.StartRoutine(StartLoadResource());

    public override void Destroy()
    {
        base.Destroy();
        resource = null;
        isLoadComplete = false;
    }

    IEnumerator<Wait> StartLoadResource()
    {
        var bundles = BundleManager.Instance;
        var needed = Array.ConvertAll(bundles.GetDependencies(Path), name => (name, data: bundles.Open(name, isCommonResource)));
        var own = bundles.Open(Path, isCommonResource);
        foreach (var (name, data) in needed)
        {
            if (!data.IsDone) yield return Wait.Until(data);
            if (data.Bundle == null) Trace.LogWarning($"依赖资源加载失败：{name} (a bundle that is needed could not be opened)");
        }
        if (!own.IsDone) yield return Wait.Until(own);

        if (own.Bundle is { } bundle) resource = string.IsNullOrEmpty(ResourceName) ? null : bundle.Load(ResourceName).Result;
        isLoadComplete = own.Bundle != null && (resource != null || string.IsNullOrEmpty(ResourceName));
        if (isLoadComplete)
        {
            Fire(new(LoadEvent.LOAD_COMPLETE));
            yield break;
        }
        Trace.LogWarning($"资源加载失败：{Path} {ResourceName} (the resource could not be loaded)");
        Fire(new(LoadEvent.LOAD_ERROR));
        Destroy();
    }
}
