namespace Brambletown.Game;

/// <summary>Colours the particles of a pooled effect, and remembers their own colours for its next use.</summary>
sealed class EffectTint : Component
{
    /// <summary>Where an emitter chooses between two colours, the lower one is this much darker.</summary>
    const float Shade = 0.8f;

    (ParticleEmitter Emitter, Color Lower, Color? Upper)[]? emitters;

    public void Apply(Color color, Color? upTo)
    {
        emitters ??= [.. Node.GetComponentsInTree<ParticleEmitter>().Select(emitter => (emitter, emitter.StartColor, emitter.UpperStartColor))];
        foreach (var (emitter, lower, upper) in emitters)
        {
            var shade = upper == null || upTo != null ? 1 : Shade;
            emitter.StartColor = new(color.R * shade, color.G * shade, color.B * shade, lower.A);
            if (upper != null || upTo != null) emitter.UpperStartColor = (upTo ?? color).WithAlpha((upper ?? lower).A);
        }
    }

    public void Restore()
    {
        foreach (var (emitter, lower, upper) in emitters ?? [])
        {
            (emitter.StartColor, emitter.UpperStartColor) = (lower, upper);
            // Taking it from the pool has started it already, with a burst in the old tint.
            if (emitter.IsPlaying) emitter.Play();
        }
    }
}
