namespace Brambletown.Game;

/// <summary>An item on which something happens when a held thing stays over it, such as a nail printer.</summary>
public interface ICollAction
{
    /// <summary>
    /// Called in every frame in which the held thing stays: whoever has acted makes <see cref="CanColl"/> false or ignores
    /// the rest.
    /// </summary>
    void OnCollAction(BaseItem item);

    bool CanColl() => false;
}
