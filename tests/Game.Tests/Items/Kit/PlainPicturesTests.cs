/*
 * Checks how PlainPictures.Scale cuts a rectangle out of a picture and brings it to a new size.
 * The pictures are plain byte arrays made in the tests, row after row, with four bytes to a pixel
 * and the alpha last. What comes back is compared byte by byte, or within a range where pixels are
 * mixed.
 */
namespace Brambletown.Game.Tests;

public class PlainPicturesTests
{
    /// <summary>Red on the left half, clear blue on the right one.</summary>
    static byte[] HalfRed(int width, int height)
    {
        // A new array is all zeros, so the blue pixels keep an alpha of 0 and just their colour is
        // set.
        var picture = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
            if (i % width < width / 2) (picture[i * 4], picture[i * 4 + 3]) = (255, 255);
            else picture[i * 4 + 2] = 255;
        return picture;
    }

    [Fact]
    public void The_same_size_is_the_same_picture()
    {
        var picture = new byte[7 * 5 * 4];
        new Random(1).NextBytes(picture);
        for (var i = 3; i < picture.Length; i += 4) picture[i] = 255;

        Assert.Equal(picture, PlainPictures.Scale(picture, 7, new(0, 0, 7, 5), 7, 5));

        // A part of it, rows 1 and 2 from the bottom.
        var part = PlainPictures.Scale(picture, 7, new(2, 1, 3, 2), 3, 2);
        // A pixel starts at (row * 7 + column) * 4, so columns 2 to 4 of row 1 are the bytes 36 to
        // 47.
        Assert.Equal(picture[((1 * 7 + 2) * 4)..((1 * 7 + 5) * 4)], part[..12]);
        Assert.Equal(picture[((2 * 7 + 2) * 4)..((2 * 7 + 5) * 4)], part[12..]);
    }

    [Theory]
    [InlineData(4, 3)]
    [InlineData(10, 30)]
    [InlineData(50, 7)]
    public void What_is_clear_gives_its_neighbours_no_colour(int width, int height)
    {
        var scaled = PlainPictures.Scale(HalfRed(20, 10), 20, new(0, 0, 20, 10), width, height);
        Assert.Equal(width * height * 4, scaled.Length);
        for (var i = 0; i < scaled.Length; i += 4) Assert.Equal(0, scaled[i + 2]);
        Assert.Equal([255, 0, 0, 255], scaled[..4]);
        Assert.Equal(0, scaled[^1]);
    }

    [Fact]
    public void A_smaller_picture_is_the_mean_of_all_pixels()
    {
        // Single bright lines would vanish or flicker if pixels were left out.
        var stripes = new byte[64 * 4 * 4];
        for (var i = 0; i < 64 * 4; i++)
            (stripes[i * 4], stripes[i * 4 + 3]) = (i % 4 == 0 ? (byte)200 : (byte)0, 255);
        var scaled = PlainPictures.Scale(stripes, 64, new(0, 0, 64, 4), 8, 1);
        // Each new pixel covers 8 by 4 old ones, of which two columns are bright: 200 * 2 / 8 =
        // 50, give or take 6 for the way of mixing.
        for (var i = 0; i < 8; i++) Assert.InRange(scaled[i * 4], 44, 56);
    }
}
