/*
 * Keeps values by name in two lists, one of vectors and one of textures, each searched from the
 * front. The float, vector and colour setters share the first list, so the last call for a name
 * decides what their getters return. A missing name reads as zero or null; Has tells it from a
 * stored one.
 */
using System.Numerics;

namespace Brambletown.Engine;

/// <summary>Values for a shader, by their names: "_Fill", "_WaterColor".</summary>
public sealed class ValueBlock
{
    readonly List<(string Name, Vector4 Value)> numbers = [];
    readonly List<(string Name, Texture? Value)> textures = [];

    /// <summary>
    /// X carries it and the rest is zero: 0.5 reads back through GetVector as (0.5, 0, 0, 0).
    /// </summary>
    public void SetFloat(string name, float value) => Set(numbers, name, new(value, 0, 0, 0));
    public void SetVector(string name, Vector4 value) => Set(numbers, name, value);
    public void SetColor(string name, Color value) => Set(numbers, name, new(value.R, value.G, value.B, value.A));
    /// <summary>
    /// Null is stored too: Has is then true, though GetTexture returns null as for an unknown name.
    /// </summary>
    public void SetTexture(string name, Texture? value) => Set(textures, name, value);

    public float GetFloat(string name) => GetVector(name).X;
    public Vector4 GetVector(string name) => TryGet(name, out var value) ? value : default;
    public Color GetColor(string name) => GetVector(name) is var v ? new(v.X, v.Y, v.Z, v.W) : default;
    public Texture? GetTexture(string name) => Get(textures, name, out var value) ? value : null;

    public bool Has(string name) => Get(numbers, name, out _) || Get(textures, name, out _);

    public void Clear()
    {
        numbers.Clear();
        textures.Clear();
    }

    internal bool TryGet(string name, out Vector4 value) => Get(numbers, name, out value);

    internal IReadOnlyList<(string Name, Vector4 Value)> Numbers => numbers;
    internal IReadOnlyList<(string Name, Texture? Value)> Textures => textures;

    /// <summary>
    /// The other must be a different block: it is cleared first, so one copied onto itself would
    /// end up empty.
    /// </summary>
    internal void CopyTo(ValueBlock other)
    {
        other.Clear();
        other.numbers.AddRange(numbers);
        other.textures.AddRange(textures);
    }

    /// <summary>
    /// Overwrites in place, so a name stands once in its list and keeps its position.
    /// </summary>
    static void Set<T>(List<(string Name, T Value)> values, string name, T value)
    {
        for (var i = 0; i < values.Count; i++)
        {
            if (values[i].Name != name) continue;
            values[i] = (name, value);
            return;
        }
        values.Add((name, value));
    }

    static bool Get<T>(List<(string Name, T Value)> values, string name, out T value)
    {
        foreach (var (known, found) in values)
        {
            if (known != name) continue;
            value = found;
            return true;
        }
        value = default!;
        return false;
    }
}
