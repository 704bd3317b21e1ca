namespace Brambletown.Game;

// Effects from the pool: those that show once, and those that last while the item works.
public partial class BaseItem
{
    List<LoopedEffect>? loopedEffects;

    /// <summary>Shows an effect in the world for some seconds; nothing for no name. One that isn't loaded yet comes a little later.</summary>
    /// <param name="name">Such as the row's <c>effect</c>.</param>
    /// <param name="at">A point of the world.</param>
    /// <param name="seconds">Until it goes back to the pool.</param>
    /// <param name="up">How far above the point.</param>
    /// <param name="nearer">How far before it.</param>
    protected static void Effect(string? name, Vector3 at, float seconds, float up = 0, double nearer = ZAxisConst.ITEM_INSIDE_EFC) =>
        EffectManager.Instance.ShowEffect(name, at + new Vector3(0, up, -nearer), seconds);

    /// <summary>The bang, the puff and the sparkle of <see cref="ShowChange"/> at a point of the world, or with another puff.</summary>
    protected static void Bang(Vector3 at, float up, double nearer = ZAxisConst.ITEM_INSIDE_EFC, string puff = EffectConst.EXPLODE_1)
    {
        Sound(AudioConst.EXPLODE);
        Effect(puff, at, seconds: 1, up, nearer);
        Effect(EffectConst.BLINK_1, at, seconds: 3, up, nearer);
    }

    /// <summary>
    /// Lets an effect go on below a node of the model, or fade. Only a change does anything, so it may be called in every frame.
    /// The effect must have been loaded with the place. It is taken from the pool when first needed, and ends with the item.
    /// </summary>
    /// <returns>The effect, once it has been on.</returns>
    protected internal Node? LoopEffect(string? name, Node? anchor, bool on)
    {
        if (string.IsNullOrEmpty(name) || anchor == null || IsOnlyShown) return null;
        var looped = FindLooped(name, anchor) ?? (on ? TakeLooped(name, anchor) : null);
        if (looped != null && looped.IsOn != on) SetEffectLoop(looped.Effect, looped.IsOn = on);
        return looped?.Effect;
    }

    /// <summary>Starts or ends the row's <c>dragEfc</c> at "DragEfc", for an item that shows it while it runs.</summary>
    protected internal void RunDragEffect(bool on, double z = -ZAxisConst.ITEM_INSIDE_EFC)
    {
        if (!on) StopDragEffect();
        else if (!IsOnlyShown) PlayDragEffect(z, 0);
    }

    /// <summary>Colours all particles of an effect, which keep their alpha. The pool hands it out in its own colours again.</summary>
    /// <remarks>With <paramref name="upTo"/>, chance picks each particle's colour between the two.</remarks>
    protected static void TintEffect(Node? effect, Color color, Color? upTo = null)
    {
        if (effect.IsAlive()) (effect.GetComponent<EffectTint>() ?? effect.AddComponent<EffectTint>()).Apply(color, upTo);
    }

    /// <summary>Gives the drag effect the row's <c>color</c>. White leaves it its own colours.</summary>
    protected void TintDragEffect()
    {
        if (itemData.color.WithAlpha(1) != Color.White) TintEffect(dragEfc, itemData.color);
    }

    /// <summary>Takes an effect from the pool and hangs it below a node. The caller gives it back.</summary>
    protected static Node? ShowUnder(Node? parent, string name, Vector3 place)
    {
        var effect = GamePoolManager.Instance.Spawn(name);
        effect?.SetParent(parent, keepWorld: false);
        effect.SetLocalPosition(place);
        effect.SetLocalScale(1);
        return effect;
    }

    LoopedEffect? FindLooped(string name, Node anchor)
    {
        for (var i = 0; i < loopedEffects?.Count; i++)
            if (loopedEffects[i].Name == name && loopedEffects[i].Anchor == anchor) return loopedEffects[i];
        return null;
    }

    LoopedEffect TakeLooped(string name, Node anchor)
    {
        var effect = GamePoolManager.Instance.Spawn(name, needTips: false);
        if (effect == null) LogBadData($"the effect {name} isn't loaded: name it in the row or in [Preloads]");
        effect?.SetParent(anchor, keepWorld: false);
        effect.SetLocalXYZ(0, 0, 0);
        effect.SetLocalScale(1);
        effect.SetLocalRotationZ(0);
        (loopedEffects ??= []).Add(new(name, anchor, effect));
        return loopedEffects[^1];
    }

    sealed record LoopedEffect(string Name, Node Anchor, Node? Effect)
    {
        public bool IsOn { get; set; }
    }
}
