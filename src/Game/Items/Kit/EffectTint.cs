namespace Brambletown.Game;

/// <summary>Colours the particles of a pooled effect, and remembers their own colours for its next use.</summary>
sealed class EffectTint : Component
{
    (ParticleEmitter Emitter, List<Color> Own, List<Color> Tinted)[]? emitters;

    public void Apply(Color color)
    {
        emitters ??= [.. Node.GetComponentsInTree<ParticleEmitter>().Select(emitter => (emitter, emitter.Colors, new List<Color>()))];
        foreach (var (emitter, own, tinted) in emitters)
        {
            tinted.Clear();
            foreach (var before in own) tinted.Add(color.WithAlpha(before.A));
            if (own.Count == 0) tinted.Add(color.WithAlpha(1));
            emitter.Colors = tinted;
        }
    }

    public void Restore()
    {
        foreach (var (emitter, own, _) in emitters ?? []) emitter.Colors = own;
    }
}
