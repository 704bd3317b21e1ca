namespace Brambletown.Game;

// How an item goes.
public partial class BaseItem
{
    /// <summary>Asks the scene to remove it, with all that hangs on it.</summary>
    public void RemoveSelf() => GlobalEventSystem.Fire(new(GameEvent.REMOVE_ITEM, archiveData.index));

    /// <summary>For one that is about to be removed: what it carries falls off, and can't land on it again.</summary>
    /// <param name="goesAlong">What is removed with it. Left out, everything falls.</param>
    public void DropChildren(Predicate<BaseItem>? goesAlong = null)
    {
        SetPlatformColliderEnable(false);
        foreach (var child in childItems.LastFirst)
        {
            if (goesAlong?.Invoke(child) == true)
            {
                child.DropChildren(goesAlong);
                continue;
            }
            ReleaseAttachItem(child);
            child.DropDown(child.GetPosition().XY);
        }
    }

    /// <summary>Called before it becomes something else, to which its record goes: gives back here what isn't a child and would be lost.</summary>
    public virtual void OnChange() { }

    /// <summary>Lets go of everything and ends the node. The scene calls it last.</summary>
    public virtual void DestroySelf()
    {
        ReleaseFromParent();
        depthSystem?.RemoveFromParent();
        IsDrag(false);
        RemoveWaterLine();
        RemoveBubbleEfc();
        StopDragSound();
        StopDragEffect();
        StopAudio();
        RemoveAudioPlayer();
        Node.Destroy();
    }

    public override void OnDestroyed() => OnScriptDestroy();

    /// <summary>The node is ending, whoever ended it: give back here what was borrowed.</summary>
    public virtual void OnScriptDestroy() => RemoveAudioPlayer();
}
