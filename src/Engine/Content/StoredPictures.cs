/*
 * Stores textures, sprites and materials. A texture's pixels go into a block of the bundle;
 * sprites and materials name their textures by index, and Read gets them back through bundle.Get.
 * Each Read relies on the member names and the order of numbers that the Write beside it has
 * chosen, so the two have to be changed together.
 */
using System.Numerics;
using System.Text.Json;

namespace Brambletown.Engine;

sealed class StoredTexture : StoredKind
{
    public override Type Type => typeof(Texture);

    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle)
    {
        var texture = (Texture)asset;
        to.WriteNumber("width", texture.Width);
        to.WriteNumber("height", texture.Height);
        // Written for a texture without mipmaps alone; Read asks whether the member is there and
        // ignores its value.
        if (!texture.HasMipmaps) to.WriteBoolean("plain", true);
        to.WriteNumber("block", bundle.AddBlock(texture.Pixels));
    }

    public override object Read(JsonElement from, BundleContent bundle, int index)
    {
        // The texture holds the packed file alone, and not all else that was made of it.
        var (file, block) = (bundle.File, from.GetProperty("block").GetInt32());
        var (width, height) = (from.GetProperty("width").GetInt32(), from.GetProperty("height").GetInt32());
        // Checked before any pixel is unpacked: a texture of 64 by 32 needs a block of 8192 bytes.
        if (file.LengthOf(block) != width * height * 4) throw new FormatException("a page hasn't four bytes a pixel");
        return new Texture(width, height, () => file.Open(block), mipmaps: !from.TryGetProperty("plain", out _));
    }
}

sealed class StoredSprite : StoredKind
{
    public override Type Type => typeof(Sprite);

    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle)
    {
        var sprite = (Sprite)asset;
        var (rect, border) = (sprite.Rect, sprite.Border);
        to.WriteNumber("texture", bundle.IndexOf(sprite.Texture));
        to.WritePropertyName("numbers");
        // Eleven numbers without names: four for the rect, two for the pivot, one for the scale,
        // four for the border. Read takes them by their position.
        SettingWriter.WriteNumbers(to, rect.X, rect.Y, rect.Width, rect.Height, sprite.Pivot.X, sprite.Pivot.Y,
            sprite.TexelsPerUnit, border.Left, border.Bottom, border.Right, border.Top);
        // Worked out from the pixels while the bundle is written, so that loading a sprite doesn't
        // have to look at them. With no parts the member is missing, which Read turns into an
        // empty list.
        var solid = SolidParts.Find(sprite.Texture.Pixels, (sprite.Texture.Width, sprite.Texture.Height), rect);
        if (solid.Length == 0) return;
        to.WriteStartArray("solid");
        foreach (var part in solid) SettingWriter.WriteNumbers(to, part.X, part.Y, part.Width, part.Height);
        to.WriteEndArray();
    }

    public override object? Read(JsonElement from, BundleContent bundle, int index)
    {
        // A sprite can't be made without its texture, so there is none if the index leads to
        // something else.
        if (bundle.Get(from.GetProperty("texture").GetInt32()) is not Texture texture) return null;
        // As many as Write puts down; a twelfth would be out of range and throw.
        Span<float> numbers = stackalloc float[11];
        var at = 0;
        foreach (var number in from.GetProperty("numbers").EnumerateArray()) numbers[at++] = number.GetSingle();
        return new Sprite("", texture, new(numbers[0], numbers[1], numbers[2], numbers[3]),
            new(numbers[4], numbers[5]), numbers[6])
        {
            Border = new(numbers[7], numbers[8], numbers[9], numbers[10]),
            HasRoom = true,
            SolidParts = from.TryGetProperty("solid", out var solid) ? [.. solid.EnumerateArray().Select(ReadRect)] : [],
        };

        static TextureRect ReadRect(JsonElement part) => new(part[0].GetSingle(), part[1].GetSingle(), part[2].GetSingle(), part[3].GetSingle());
    }
}

sealed class StoredMaterial : StoredKind
{
    public override Type Type => typeof(Material);

    /// <summary>
    /// The shader goes by name and the textures by index, apart from the numbers, since Read has to
    /// look them up in the bundle.
    /// </summary>
    public override void Write(Utf8JsonWriter to, object asset, BundleWriter bundle)
    {
        var material = (Material)asset;
        to.WriteString("shader", material.Shader.Name);
        to.WriteStartObject("textures");
        if (material.MainTexture is { } main) to.WriteNumber(Material.MainTextureName, bundle.IndexOf(main));
        // Names without a texture are left out, as there is no index to write for them.
        foreach (var (name, texture) in material.Values.Textures)
            if (texture != null) to.WriteNumber(name, bundle.IndexOf(texture));
        to.WriteEndObject();
        to.WriteStartObject("values");
        foreach (var (name, value) in material.Values.Numbers)
        {
            to.WritePropertyName(name);
            SettingWriter.WriteNumbers(to, value.X, value.Y, value.Z, value.W);
        }
        to.WriteEndObject();
    }

    public override object Read(JsonElement from, BundleContent bundle, int index)
    {
        var shader = from.GetProperty("shader").GetString()!;
        // The shader comes first because the material is built on it; an unknown name ends the
        // reading with a FormatException.
        var material = new Material(Shader.Find(shader) ?? throw new FormatException($"there is no shader '{shader}'"));
        // An index that leads to anything but a texture sets null under that name, and the
        // material is still made.
        foreach (var texture in from.GetProperty("textures").EnumerateObject())
            material.SetTexture(texture.Name, bundle.Get(texture.Value.GetInt32()) as Texture);
        foreach (var value in from.GetProperty("values").EnumerateObject())
        {
            // Four numbers, as Write puts down all of a vector, whatever the shader uses of it.
            var v = value.Value;
            material.SetVector(value.Name, new Vector4(v[0].GetSingle(), v[1].GetSingle(), v[2].GetSingle(), v[3].GetSingle()));
        }
        return material;
    }
}
