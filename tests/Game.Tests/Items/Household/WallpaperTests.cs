/*
 * Checks how a held roller shows its pattern on a wall through the scan properties of the wall's
 * material, and whether letting it go papers the wall or discards the roller. A fresh TestPlace
 * with a bare wall serves each test, and Hold brings a new roller to the wall and leaves it in
 * hand. Reload enters the room again and has to replace the wall field, because Paper reads the
 * material of whichever item that field refers to.
 */
namespace Brambletown.Game.Tests;

public sealed class WallpaperTests : IDisposable
{
    readonly TestPlace place = new();

    /// <summary>It reaches from 2 to 12, and from 3 up to 8.</summary>
    WallpaperItem wall;

    public WallpaperTests() => wall = place.Add<WallpaperItem>("barewall", x: 2);

    Material Paper => wall.model!.Find("Wallpaper")!.GetComponent<MeshRenderer>()!.Material!;

    public void Dispose() => place.Dispose();

    [Theory]
    [InlineData(720, 2)]
    [InlineData(250, 1)]
    public void The_disc_grows_while_it_lingers_and_shrinks_in_a_fast_stroke(int windowHeight, int scale)
    {
        place.ResizeWindow(windowHeight * 16 / 9, windowHeight);
        place.Run(2);
        var roller = Hold("wallpaperchangerducks", 5, 4);
        Assert.Same(roller.GetWallPaperTex(), Paper.GetTexture("_ScanTex"));
        place.Run(seconds: 2.5f);
        // With a stayTimer of 2.5 the range is 2.1 * 1200 + 20 = 2540, and twice that, 5080, in
        // the higher window.
        Assert.Equal(((roller.stayTimer - 0.4f) * 1200 + 20) * scale, Paper.GetFloat("_ScanRange"), 1);
        Assert.True(roller.stayTimer > 2.4f);

        for (var i = 0; i < 4; i++)
        {
            place.Move(new Vector2(i % 2 == 0 ? 7 : 5, 4.5f));
            place.Run(1);
        }
        // 20 is what the formula above gives at a stayTimer of 0.4, so the quick strokes must have
        // undone the whole growth.
        Assert.Equal(20 * scale, Paper.GetFloat("_ScanRange"));
    }

    [Fact]
    public void The_last_roller_that_was_let_go_papers_the_wall_for_good()
    {
        Reload();
        Assert.Equal((16, 4), (Paper.GetFloat("_RepeatX"), Paper.GetFloat("_RepeatY")));
        var first = Hold("wallpaperchangerducks", 5, 4);
        place.Release();
        place.Run(2);
        // Shortly after the release the old texture is still in place; by the time the second
        // roller is held, the first pattern has replaced it.
        Assert.NotSame(first.GetWallPaperTex(), wall.mainTex);

        var second = Hold("wallpaperchangerpink", 7, 4);
        Assert.Same(first.GetWallPaperTex(), wall.mainTex);
        Assert.Equal(256 / 160f * 4, Paper.GetFloat("_RepeatX"));
        place.Release();
        place.Run(seconds: 4);
        Assert.True(first.isDestroy);
        Assert.Same(second, Assert.Single(wall.childItems));
        Assert.Same(second.GetWallPaperTex(), wall.mainTex);
        Assert.False(second.model!.Active);

        var color = second.itemData.bodyColor;
        // The colour is read before this, since second belongs to the room that is being left.
        Reload();
        Assert.Equal(color, wall.mainTex!.GetPixel(0, 0));
        Assert.False(wall.childItems[0].model!.Active);
    }

    [Theory]
    [InlineData(11)]
    [InlineData(14)]
    public void A_roller_that_is_let_go_where_it_can_t_paint_is_gone_and_leaves_the_wall_as_it_was(float x)
    {
        var before = wall.mainTex;
        var roller = Hold("wallpaperchangerducks", 5, 4);
        place.Move(new Vector2(x, 5));
        place.Run(seconds: 0.5f);
        place.Release();
        place.Run(2);
        Assert.True(roller.isDestroy);
        Assert.Null(Paper.GetTexture("_ScanTex"));
        Assert.Same(before, wall.mainTex);
    }

    [Theory]
    [InlineData("Wallpaper46", 0)]
    [InlineData("Wallpaper45", 1)]
    public void Some_patterns_hang_from_the_ceiling(string name, float isBottomToTop)
    {
        wall.SetTexture(new(8, 8) { Name = name });
        Assert.Equal(isBottomToTop, Paper.GetFloat("_IsBottom2TopMain"));
    }

    [Fact]
    public void A_bucket_never_runs_out_of_rollers()
    {
        place.Add("wallpaperbucketanimals", x: 14);
        Reload();
        var bucket = place.Scene.GetItemById("wallpaperbucketanimals")!;
        // Two rounds more than createAmount show that the bucket refills, and the wall must keep a
        // single roller however many are dropped on it.
        for (var i = 0; i < bucket.itemData.createAmount + 2; i++)
        {
            place.Drop(Assert.Single(bucket.childItems), 5, 4);
            place.Run(2);
            Assert.Single(wall.childItems);
        }
    }

    WallpaperChangerItem Hold(string id, float x, float y)
    {
        var roller = place.Add<WallpaperChangerItem>(id, x);
        place.Hold(roller, x, y);
        return roller;
    }

    void Reload()
    {
        place.Enter(TestPlace.BareRoom);
        wall = (WallpaperItem)place.Scene.GetItemById("barewall")!;
    }
}
