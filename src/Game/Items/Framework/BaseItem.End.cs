namespace Brambletown.Game;

// How an item goes.
public partial class BaseItem
{
    /// <summary>Asks the scene to remove it, with all that hangs on it.</summary>
    public void RemoveSelf()
    {
    }

    /// <summary>Lets go of everything and ends the node. The scene calls it last.</summary>
    public virtual void DestroySelf()
    {
    }

    public override void OnDestroyed() => OnScriptDestroy();

    /// <summary>The node is ending, whoever ended it: give back here what was borrowed.</summary>
    public virtual void OnScriptDestroy() => RemoveAudioPlayer();
}
