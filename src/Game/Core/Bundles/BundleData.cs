namespace Brambletown.Game;

/// <summary>One bundle, open or on its way, shared by all who load from it.</summary>
public sealed class BundleData(string name) : IRequest, IDisposable
{
    BundleRequest? request = Bundle.Open(name);
    Sprite[]? sprites;

    /// <summary>It stays open when the place changes.</summary>
    public bool isCommon;

    public bool IsDone => request?.IsDone ?? true;

    /// <summary>None until it is open, if it can't be opened, and after it was closed.</summary>
    public Bundle? Bundle => request?.Result;

    public bool HasFailed => IsDone && Bundle == null;

    public Sprite[]? GetSprites() => sprites ??= Bundle?.GetAll<Sprite>();

    /// <summary>The sprite of exactly that name; without a name, the first one.</summary>
    public Sprite? GetSprite(string? name)
    {
        if (GetSprites() is not { } sprites) return null;
        foreach (var sprite in sprites)
            if (string.IsNullOrEmpty(name) || sprite.Name == name) return sprite;
        Log.Warning($"无法找到Sprite：{name} (no such sprite in the bundle)");
        return null;
    }

    /// <summary>What was loaded from it stays usable. One still on its way is let go of when it arrives.</summary>
    public void Dispose()
    {
        Bundle?.Close();
        request = null;
        sprites = null;
    }
}
