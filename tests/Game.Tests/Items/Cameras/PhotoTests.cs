/*
 * Tests how a photo's pixels are stored, loaded, thrown away and recoloured. The first tests
 * reload a photo item and compare its texture with what SaveManager holds under the item's index.
 * The others give tiny pictures to the Photo methods and check the bytes by hand-worked values.
 */
namespace Brambletown.Game.Tests;

/// <summary>Photos, and what becomes of their pictures.</summary>
public sealed class PhotoTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>Each byte is another one than its neighbours.</summary>
    static Photo NewPhoto(int width, int height) => new(width, height, [.. Enumerable.Range(0, width * height * 3).Select(i => (byte)(i * 7))]);

    static string Stored(BaseItem photo) => SaveManager.Instance.GetPixelsData(photo.archiveData.index);

    [Theory]
    [InlineData("photographerphotohearts", "Sprite")]
    [InlineData("photographerstripsky", "0,1,2,3")]
    public void Its_picture_comes_back_on_all_its_sprites_and_goes_with_the_save_after_it(string id, string sprites)
    {
        var photo = place.Add<SnapshotItem>(id, x: 3);
        photo.InitTexture(NewPhoto(9, 5));
        // A photo keeps its first picture: after the reload it must still be 9 by 5, not 3 by 3.
        photo.InitTexture(NewPhoto(3, 3));
        photo = place.Reload(photo);
        Assert.Equal((9, 5), (photo.texWidth, photo.texHeight));
        Assert.Equal(NewPhoto(9, 5).Pixels, photo.texture!.GetPlain(size: 3));
        Assert.All(sprites.Split(','), path => Assert.Same(photo.texture, photo.model!.Find(path)!.GetComponent<SpriteRenderer>()!.Sprite!.Texture));

        photo.RemoveSelf();
        // A power cut would bring it back now.
        Assert.NotEqual("", Stored(photo));
        // Only entering a room clears the stored pixels, so until then store and save still fit
        // together.
        place.Enter(TestPlace.BareRoom);
        Assert.Equal("", Stored(photo));
    }

    [Theory]
    [InlineData("no picture at all")]
    [InlineData("H4sIAAAAAAAAA2NgYGAAAMcpfe0DAAAA")]
    public void A_picture_that_cannot_be_read_stays_in_the_store(string stored)
    {
        var photo = place.Add<SnapshotItem>("photographerphotohearts", x: 3);
        photo.InitTexture(NewPhoto(9, 5));
        place.Reload(photo);
        SaveManager.Instance.SavePixelsData(photo.archiveData.index, stored);
        // The first reload meets the unreadable text and the second follows a save of that photo,
        // which must leave the text and the size as they were.
        photo = place.Reload(place.Reload((SnapshotItem)place.Scene.GetItem(photo.archiveData.index)!));
        Assert.Null(photo.texture);
        Assert.Equal((9, 5, stored), (photo.texWidth, photo.texHeight, Stored(photo)));
    }

    [Fact]
    public void Grey_and_half_the_size()
    {
        var photo = new Photo(2, 2, [100, 0, 0, 200, 0, 0, 0, 100, 0, 0, 0, 100]);
        // Grey weighs the colours by 0.299, 0.587 and 0.114 and rounds: red 100 gives 30, green
        // 100 gives 59, blue 100 gives 11.
        Assert.Equal([30, 30, 30, 60, 60, 60, 59, 59, 59, 11, 11, 11], photo.ToGrey().Pixels);
        // Four pixels become their mean: red (100 + 200) / 4 = 75, green and blue 100 / 4 = 25.
        Assert.Equal([75, 25, 25], photo.ToHalfSize().Pixels);
        // Odd sizes are rounded down, so 9 by 5 becomes 4 by 2.
        Assert.Equal((4, 2), (NewPhoto(9, 5).ToHalfSize().Width, NewPhoto(9, 5).ToHalfSize().Height));
    }

    /// <summary>
    /// Inverse is 255 less each value, so 200 becomes 55. Grey is here the plain mean, (200 + 100 +
    /// 0) / 3 = 100, unlike the weighted ToGrey, which would give about 118.
    /// </summary>
    [Theory]
    [InlineData(PhotoFilter.Null, 200, 100, 0)]
    [InlineData(PhotoFilter.Sun, 124, 92, 62)]
    [InlineData(PhotoFilter.Inverse, 55, 155, 255)]
    [InlineData(PhotoFilter.BlackEdge, 255, 255, 255)]
    [InlineData(PhotoFilter.Grey, 100, 100, 100)]
    public void Filters(PhotoFilter filter, int red, int green, int blue) =>
        Assert.Equal([(byte)red, (byte)green, (byte)blue], new Photo(1, 1, [200, 100, 0]).Through(filter).Pixels);
}
