namespace Brambletown.Game;

/// <summary>
/// The picture of one item that is painted while the game runs: a plain buffer, a texture that follows it, and its place in
/// the store, which is apart from the world. Say <see cref="Changed(int, int)"/> after writing into <see cref="Pixels"/> by hand.
/// </summary>
/// <param name="owner">It is stored by this item's index.</param>
/// <param name="channels">Bytes a pixel: red, green, blue, and the fourth for alpha.</param>
public sealed partial class PaintedPicture(BaseItem owner, int width, int height, int channels = 4)
{
    int changedFrom, changedTo = height;
    bool isSaved;

    /// <summary>False where the drawing that it covers is missing. What was painted there waits in the store until that is back.</summary>
    public bool IsStored { get; init; } = true;

    public int Width { get; } = width;
    public int Height { get; } = height;
    public int Channels { get; } = channels;

    /// <summary>Colours as they are, the bottom row first. All 0 at the beginning.</summary>
    public byte[] Pixels { get; } = new byte[width * height * channels];

    /// <summary>All of it, held in its middle, 100 pixels a unit.</summary>
    public Sprite Sprite { get; } = new(new Texture(width, height, mipmaps: false));

    /// <summary>The first pixel's place in the buffer.</summary>
    public int IndexOf(int x, int y) => (y * Width + x) * Channels;

    public Span<byte> PixelAt(int x, int y) => Pixels.AsSpan(IndexOf(x, y), Channels);

    public void Fill(Color color)
    {
        var (r, g, b, a) = color.ToBytes();
        ReadOnlySpan<byte> pixel = [r, g, b, a];
        for (var i = 0; i < Pixels.Length; i++) Pixels[i] = pixel[i % Channels];
        Changed();
    }

    /// <summary>Takes a whole buffer of the same size and kind.</summary>
    public void Fill(ReadOnlySpan<byte> pixels)
    {
        pixels.CopyTo(Pixels);
        Changed();
    }

    public void Changed() => Changed(0, Height);

    /// <summary>So many rows have been painted on. <see cref="Show"/> hands them to the texture, and the next save stores all of it.</summary>
    public void Changed(int row, int count)
    {
        isSaved = false;
        (changedFrom, changedTo) = changedTo == 0 ? (row, row + count) : (Math.Min(changedFrom, row), Math.Max(changedTo, row + count));
    }

    /// <summary>To be called once a frame. It costs nothing while nobody paints.</summary>
    public void Show()
    {
        if (changedTo == 0) return;
        Sprite.Texture.SetRows(Pixels, changedFrom, changedTo - changedFrom);
        changedTo = 0;
    }

    /// <summary>
    /// For <c>Init</c>: the picture as it was saved. False if there is none. One that doesn't fill this buffer exactly counts as
    /// none.
    /// </summary>
    /// <param name="makesRoom">That one is set aside, as a new picture may take its place.</param>
    public bool Load(bool makesRoom = true)
    {
        var stored = IsStored ? Store.GetPixelsData(Index) : "";
        if (stored == "") return false;
        if (Compressor.TryUncompress(stored, Pixels))
        {
            Changed();
            isSaved = true;
            return true;
        }
        Pixels.AsSpan().Clear();
        if (makesRoom) Store.SetPixelsDataAside(Index);
        Log.Error($"{owner.itemData.id}: the stored picture {Index} is none of {Width} x {Height} pixels with {Channels} bytes each");
        return false;
    }

    /// <summary>For <c>PackData</c>: packs the picture if it has changed since the last time.</summary>
    public void Save()
    {
        if (!IsStored || owner.IsOnlyShown || isSaved) return;
        var packed = Compressor.CompressToString(Pixels);
        Store.SavePixelsData(Index, packed);
        isSaved = Store.GetPixelsData(Index) == packed;
    }

    /// <summary>For <c>DestroySelf</c>, before the base: it goes with the next save. Leaving the place doesn't call that, and it stays.</summary>
    public void Delete()
    {
        if (!owner.IsOnlyShown) Store.GiveUpPixelsData(Index.Equals);
    }

    string Index => owner.archiveData.index;

    static SaveManager Store => SaveManager.Instance;
}
