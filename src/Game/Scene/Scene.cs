namespace Brambletown.Game;

/// <summary>The place that the player is in.</summary>
public sealed partial class Scene : Singleton<Scene>
{
    /// <summary>Not while one place gives way to another.</summary>
    public bool canTouch;

    public void Tick() { }

    public void LateTick() { }

    /// <summary>Ends every touch, as if all fingers were lifted.</summary>
    public void ReleaseAllTouch() { }

    /// <summary>Writes what is in the place into the saved world.</summary>
    public void SaveMapArchive() { }
}
