using System.Runtime.InteropServices;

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
    /// <param name="drawings">
    /// The pictures of each drawing, if it shall have pages to itself: then only what is shown is unpacked. What looks the same in several
    /// of them lies on pages for all.
    /// </param>
    public void Lay(string name, IEnumerable<IEnumerable<Painting>>? drawings = null)
    {
        var pictures = painted.Values.Where(p => !p.IsEmpty).Distinct(SamePixels.Instance);
        var places = new Dictionary<Painted, (Texture Page, PagePacker.Spot Spot)>(SamePixels.Instance);
        var pages = 0;
        if (drawings == null) LayTogether([.. pictures]);
        else foreach (var together in pictures.ToLookup(GroupsOf(drawings))) LayTogether([.. together]);

        foreach (var (painting, picture) in painted)
        {
            if (picture.IsEmpty) continue;
            var (texture, spot) = places[picture];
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

        void LayTogether(List<Painted> pictures)
        {
            var (spots, sizes) = PagePacker.Pack([.. pictures.Select(p => (p.Width, p.Height))]);
            var whole = pictures.Zip(spots).Where(one => one.First.Fills(sizes[one.Second.Page])).ToDictionary(one => one.Second.Page, one => one.First.Page!);
            var textures = sizes.Select((page, i) => new Texture(page.Width, page.Height, whole.GetValueOrDefault(i) ?? new byte[page.Width * page.Height * 4])
            {
                Name = $"{name} {++pages}",
            }).ToList();
            foreach (var (picture, spot) in pictures.Zip(spots))
            {
                var page = textures[spot.Page];
                places.Add(picture, (page, spot));
                if (whole.ContainsKey(spot.Page)) continue;
                for (var y = 0; y < picture.Height; y++) picture.Row(y).CopyTo(page.Pixels.AsSpan(((spot.Y + y) * page.Width + spot.X) * 4));
            }
        }
    }

    /// <summary>Tells of a picture which drawing alone has it, by its number, or -1.</summary>
    Func<Painted, int> GroupsOf(IEnumerable<IEnumerable<Painting>> drawings)
    {
        var groups = new Dictionary<Painted, int>(SamePixels.Instance);
        foreach (var (number, paintings) in drawings.Index())
            foreach (var painting in paintings)
                if (painted.TryGetValue(painting, out var picture) && !picture.IsEmpty && !groups.TryAdd(picture, number) && groups[picture] != number)
                    groups[picture] = -1;
        return picture => groups.GetValueOrDefault(picture, -1);
    }

    /// <summary>Pictures are equal that look the same, wherever they lie in their figures.</summary>
    sealed class SamePixels : IEqualityComparer<Painted>
    {
        public static readonly SamePixels Instance = new();

        /// <summary>So many texels tell most pictures apart.</summary>
        const int Samples = 256;

        public bool Equals(Painted? a, Painted? b) =>
            ReferenceEquals(a, b) || a!.Width == b!.Width && a.Pixels.Span.SequenceEqual(b.Pixels.Span);

        public int GetHashCode(Painted picture)
        {
            var hash = new HashCode();
            hash.Add(picture.Width);
            var texels = MemoryMarshal.Cast<byte, int>(picture.Pixels.Span);
            for (var i = 0; i < texels.Length; i += texels.Length / Samples + 1) hash.Add(texels[i]);
            return hash.ToHashCode();
        }
    }
}
