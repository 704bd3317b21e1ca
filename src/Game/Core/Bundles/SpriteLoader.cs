namespace Brambletown.Game;

/// <summary>
/// Opens a bundle for all sprites in it, beginning within the call. It fires <see cref="LoadEvent.LOAD_COMPLETE"/> or
/// <see cref="LoadEvent.LOAD_ERROR"/>, like a <see cref="ResourceLoader"/>.
/// </summary>
public sealed class SpriteLoader(string path) : EventObject
{
    /// <summary>For whoever loads: the loader comes back with it.</summary>
    public object? parameters;

    /// <summary>None until they are there.</summary>
    public Sprite[]? resource { get; private set; }

    public void Load() => Runner.Current.StartRoutine(StartLoadResource());

    /// <summary>The first one of exactly that name.</summary>
    public Sprite? GetSprite(string name) => resource?.FirstOrDefault(sprite => sprite.Name == name);

    public override void Destroy()
    {
        base.Destroy();
        resource = null;
    }

    IEnumerator<Wait> StartLoadResource()
    {
        var bundle = BundleManager.Instance.Open(path);
        if (!bundle.IsDone) yield return Wait.Until(bundle);
        resource = bundle.GetSprites();
        if (resource == null) Trace.Log($"Sprite资源加载失败：{path} (the sprite could not be loaded)");
        Fire(new(resource == null ? LoadEvent.LOAD_ERROR : LoadEvent.LOAD_COMPLETE));
    }
}
