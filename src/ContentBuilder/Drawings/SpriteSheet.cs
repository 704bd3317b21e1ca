using System.Security.Cryptography;

namespace Brambletown.ContentBuilder;

/// <summary>
/// The sprites of a folder on shared pages. What looks the same to the pixel lies there once.
/// </summary>
sealed class SpriteSheet
{
    readonly Dictionary<Painting, Painted> painted = new(ReferenceEqualityComparer.Instance);
    readonly Dictionary<Painting, Sprite> sprites = new(ReferenceEqualityComparer.Instance);

    public void Add(Painting painting, Painted picture) => painted.Add(painting, picture);

    public void Remove(Painting painting) => painted.Remove(painting);

    public Painted PictureOf(Painting painting) => painted[painting];

    /// <summary>None where the painting has left nothing to see.</summary>
    public Sprite? Find(Painting painting) => sprites.GetValueOrDefault(painting);

    public IEnumerable<Sprite> All => sprites.Values;

    /// <summary>Lays out the pages, once everything is added.</summary>
    public void Lay(string name)
    {
        var pictures = painted.Values.Where(p => !p.IsEmpty).DistinctBy(KeyOf).ToList();
        var (spots, sizes) = PagePacker.Pack([.. pictures.Select(p => (p.Width, p.Height))]);
        var pages = sizes.Select(size => new byte[size.Width * size.Height * 4]).ToList();
        var places = new Dictionary<string, PagePacker.Spot>();
        for (var i = 0; i < pictures.Count; i++)
        {
            var (picture, spot, page) = (pictures[i], spots[i], pages[spots[i].Page]);
            places.Add(KeyOf(picture), spot);
            for (var y = 0; y < picture.Height; y++)
                picture.Pixels.AsSpan(y * picture.Width * 4, picture.Width * 4).CopyTo(page.AsSpan(((spot.Y + y) * sizes[spot.Page].Width + spot.X) * 4));
        }
        var textures = pages.Select((pixels, i) => new Texture(sizes[i].Width, sizes[i].Height, pixels) { Name = $"{name} {i + 1}" }).ToList();
        foreach (var (painting, picture) in painted)
        {
            if (picture.IsEmpty) continue;
            var spot = places[KeyOf(picture)];
            var texture = textures[spot.Page];
            var size = new Vector2(picture.Width - picture.Unseen.Left - picture.Unseen.Right, picture.Height);
            // The drawing's 0,0 lies on the node, wherever the picture was trimmed.
            var origin = -picture.TopLeft * picture.Density - new Vector2(picture.Unseen.Left, 0);
            sprites.Add(painting, new(painting.Name, texture,
                new(spot.X + picture.Unseen.Left, texture.Height - spot.Y - picture.Height, size.X, picture.Height),
                new(origin.X / size.X, 1 - origin.Y / size.Y), picture.Density * Painter.PixelsPerUnit)
            {
                Border = new(painting.Border * picture.Density),
            });
        }
    }

    readonly Dictionary<Painted, string> keys = new(ReferenceEqualityComparer.Instance);

    string KeyOf(Painted picture)
    {
        if (!keys.TryGetValue(picture, out var key))
            keys.Add(picture, key = $"{picture.Width} {Convert.ToHexString(SHA256.HashData(picture.Pixels))}");
        return key;
    }
}
