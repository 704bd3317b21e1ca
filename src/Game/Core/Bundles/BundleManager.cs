namespace Brambletown.Game;

/// <summary>
/// Keeps the bundles that the present place needs, each opened once however many things come out of it, and those that the
/// whole run needs.
/// </summary>
public sealed partial class BundleManager : Singleton<BundleManager>
{
    const string FontBundle = "assets/font/myfont";
    const string FontAsset = "myfont.ttf";
    const float ShortestUnloadInterval = 5;

    readonly Dictionary<string, BundleData> bundles = new(StringComparer.OrdinalIgnoreCase);
    Manifest? manifest;
    double lastUnloadTime;

    /// <summary>
    /// Whether anything that the present place has asked for is missing or damaged. Without the manifest it doesn't even know what it needs.
    /// </summary>
    public bool LacksFiles => manifest == null || Font.Default == null || bundles.Values.Any(bundle => bundle.HasFailed);

    /// <summary>Opens what everything else needs, and then fires <see cref="LoadEvent.LOAD_COMPLETE"/>.</summary>
    public override void Init() => Runner.Current.StartRoutine(StartLoadCommonResources());

    /// <summary>All bundles that have to be open before things can be loaded from this one.</summary>
    public string[] GetDependencies(string name) => manifest?.GetDependencies(name) ?? [];

    /// <summary>The bundle, which is opened unless it is already. One that failed is tried again in the next place.</summary>
    public BundleData Open(string name, bool isCommon = false)
    {
        if (!bundles.TryGetValue(name, out var data)) bundles[name] = data = new(name);
        data.isCommon |= isCommon;
        return data;
    }

    /// <summary>A sprite of an open bundle, such as "assets/sprite/toys".</summary>
    public Sprite? GetSprite(string atlasName, string? spriteName) => bundles.GetValueOrDefault(atlasName)?.GetSprite(spriteName);

    public Sprite[]? GetSprites(string atlasName) => bundles.GetValueOrDefault(atlasName)?.GetSprites();

    /// <summary>For a change of place.</summary>
    /// <param name="isDisposeResources">Whether the bundles of the old place are closed, too.</param>
    public void ClearAssets(bool isDisposeResources)
    {
        texturedMaterials.Clear();
        if (!isDisposeResources) return;
        foreach (var (name, data) in bundles)
        {
            if (data.isCommon && !data.HasFailed) continue;
            data.Dispose();
            bundles.Remove(name);
        }
    }

    /// <summary>Frees what nobody uses any more; unless forced to, not more often than every few seconds.</summary>
    public void UnloadUnusedAssets(bool isForce)
    {
        if (!isForce && Clock.GameTime - lastUnloadTime <= ShortestUnloadInterval) return;
        lastUnloadTime = Clock.GameTime;
        Bundle.FreeUnused();
    }

    /// <summary>Without it, things are loaded as if their bundles needed no others.</summary>
    public bool ReadManifest(Bundle? main) => (manifest = main?.Load(Manifest.AssetName).Result as Manifest) != null;

    IEnumerator<Wait> StartLoadCommonResources()
    {
        var main = Bundle.Open(Manifest.BundleName);
        var font = Open(FontBundle, isCommon: true);
        yield return Wait.Until(main);
        if (!ReadManifest(main.Result))
        {
            Log.Error("The list of what each bundle needs is missing: pictures may be, too.");
            Fire(new(LoadEvent.LOAD_ERROR));
        }
        yield return Wait.Until(font);
        Font.Default = font.Bundle?.Load(FontAsset).Result as Font;
        if (Font.Default == null) Trace.Log("字体资源加载失败 (the font could not be loaded)");
        Fire(new(LoadEvent.LOAD_COMPLETE));
    }
}
