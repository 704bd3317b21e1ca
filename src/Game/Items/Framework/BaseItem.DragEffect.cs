namespace Brambletown.Game;

// What a dragged item gives off: sparks or drops, and a sound that lasts.
public partial class BaseItem
{
    /// <summary>Until its last particles have faded, in seconds.</summary>
    const float FadeTime = 8;

    public Node? dragEfc;
    public double dragEfcZ;

    /// <summary>1 before all that the item carries, 2 behind it, 0 just where it is.</summary>
    public int dragEfcSortType;

    /// <summary>Called when a drag starts. Shows the row's <c>dragEfc</c> at the node "DragEfc".</summary>
    /// <param name="z">How far before or behind its anchor.</param>
    /// <param name="sortType">See <see cref="dragEfcSortType"/>.</param>
    public virtual void PlayDragEffect(double z, int sortType)
    {
        if (itemData.dragEfc == "") return;
        if (dragEfc == null && (model?.Find("DragEfc") ?? frontMask?.Find("DragEfc")) is { } anchor)
        {
            (dragEfcZ, dragEfcSortType) = (z, sortType);
            dragEfc = GamePoolManager.Instance.Spawn(itemData.dragEfc);
            dragEfc?.SetParent(anchor, keepWorld: false);
            dragEfc.SetLocalScale(1);
            dragEfc.SetLocalRotationZ(0);
            dragEfc.SetLocalXYZ(0, 0, sortType switch
            {
                1 => z - depthSystem.GetFrontThickness() - ZAxisConst.ITEM_FRONT_GAP,
                2 => z + depthSystem.GetBackThickness() + ZAxisConst.ITEM_BACK_GAP,
                _ => z,
            });
        }
        SetEffectLoop(dragEfc, true);
    }

    /// <summary>Called when a drag ends and when the item is removed. The effect fades and goes back to its pool.</summary>
    public virtual void StopDragEffect()
    {
        if (dragEfc == null) return;
        SetEffectLoop(dragEfc, false);
        GamePoolManager.Instance.Despawn(dragEfc, FadeTime);
        dragEfc = null;
    }

    /// <summary>Lets all particles under a node go on for ever, or end.</summary>
    public void SetEffectLoop(Node? effect, bool val)
    {
        if (!effect.IsAlive()) return;
        foreach (var emitter in effect.GetComponentsInTree<ParticleEmitter>())
        {
            emitter.IsLooping = emitter.PlaysWhenShown = val;
            if (val) emitter.Play();
            else emitter.Stop();
        }
    }

    /// <summary>
    /// Called when a drag starts. Loops one of the row's <c>dragSound</c> on the item's own player. One that is heard already goes on.
    /// </summary>
    public virtual void PlayDragSound() => Hum(itemData.dragSound, on: true);

    /// <summary>
    /// Called when a drag ends and when the item is removed. If the row has a <c>dragSound</c>, it ends whatever the item's
    /// player plays.
    /// </summary>
    public virtual void StopDragSound()
    {
        if (itemData.dragSound != null) RemoveAudioPlayer();
    }
}
