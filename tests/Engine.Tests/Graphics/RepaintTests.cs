/*
 * Tests that painting only what has changed gives the same pixels as painting everything, covers
 * no more than it must and lets unused textures go. Each test changes the scene of its own Studio,
 * then calls Draw, which tells whether anything was new, or TakePicture, which gives pixels to
 * compare. Some hand two collected lists to Changes to measure the areas it finds. Spoil and
 * ReadWindow go straight to OpenGL, so they need the context of the Studio's hidden screen.
 */
using Silk.NET.OpenGL;

namespace Brambletown.Engine.Tests;

/// <summary>What is painted anew from frame to frame, and what stays on the graphics card.</summary>
public sealed class RepaintTests : IDisposable
{
    static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1);

    readonly Studio studio = new();

    public void Dispose() => studio.Dispose();

    [Fact]
    public void What_nobody_holds_any_more_leaves_the_graphics_card()
    {
        var painter = studio.Stage.Host.Drawing.Painter!;
        ShowForAWhile();
        Assert.Equal(2, painter.TextureCount);
        // What was drawn last is compared with what comes next, so it stays a little longer.
        studio.Shows();
        studio.Shows();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        studio.Shows();
        Assert.Equal(1, painter.TextureCount);

        // The locals need a stack frame of their own that is gone on return. Inlined, the page
        // could stay reachable from the test's frame and survive the collection.
        [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
        void ShowForAWhile()
        {
            studio.Add(red, z: 1);
            var passing = studio.Add(blue, z: 0, page: new(4, 4));
            studio.Shows();
            passing.Node.DestroyNow();
            passing.Sprite = null;
        }
    }

    [Fact]
    public void The_window_shows_the_picture_upright()
    {
        var page = NewPage(new(5));
        studio.Add(Color.White, z: 1, size: 0.9f, page).Node.Position = new(-0.3f, 0.2f, 1);
        var picture = studio.Stage.Host.Drawing.TakePicture()!;
        studio.Stage.Host.Drawing.Draw();
        // Its lowest row comes first.
        Assert.Equal(picture.Pixels.Chunk(4 * Studio.Width).Reverse().SelectMany(row => row), ReadWindow());
    }

    [Fact]
    public void Above_the_picture_a_window_is_black_whatever_lay_there()
    {
        var drawing = studio.Stage.Host.Drawing;
        const int rowsAbove = 30;
        drawing.Resize(Studio.Width, Studio.Height - rowsAbove);
        drawing.Painter!.RowsAbove = rowsAbove;
        Spoil(0);
        Assert.True(drawing.Draw());
        // OpenGL reads from the bottom up, so the last 30 of the 100 rows are the top ones.
        var above = ReadWindow().Chunk(4 * Studio.Width).TakeLast(rowsAbove).SelectMany(static row => row);
        Assert.All(above.Chunk(4), static pixel => Assert.Equal([0, 0, 0, byte.MaxValue], pixel));
    }

    /// <summary>It isn't told of that.</summary>
    [Fact]
    public void Pictures_that_the_graphics_card_has_lost_are_painted_again()
    {
        var drawing = studio.Stage.Host.Drawing;
        studio.Add(red, z: 0, size: 0.5f);
        var picture = drawing.TakePicture()!;
        // These are OpenGL's names of framebuffers, spoilt behind the engine's back. As the scene
        // hasn't changed, the next picture keeps the damage until PaintAgain is called.
        for (uint buffer = 1; buffer <= 3; buffer++) Spoil(buffer);
        Assert.NotEqual(picture.Pixels, drawing.TakePicture()!.Pixels);
        drawing.PaintAgain();
        Assert.Equal(picture.Pixels, drawing.TakePicture()!.Pixels);
    }

    /// <summary>Fills what is painted on, 0 for the window.</summary>
    static void Spoil(uint buffer)
    {
        using var gl = GL.GetApi(HiddenScreen.GetProcAddress);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, buffer);
        // A scissor rectangle left on would limit the clear. The binding, this switch and the
        // clear colour stay changed afterwards, so whatever paints next has to set its own.
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(1, 0, 1, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    static Texture NewPage(Random chance)
    {
        var page = new Texture(8, 8);
        for (var i = 0; i < 64; i++) page.SetPixel(i % 8, i / 8, new(chance.NextSingle(), chance.NextSingle(), 1, chance.NextSingle()));
        return page;
    }

    static byte[] ReadWindow()
    {
        using var gl = GL.GetApi(HiddenScreen.GetProcAddress);
        var pixels = new byte[Studio.Width * Studio.Height * 4];
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        // A row is 200 pixels of 4 bytes, and 800 is a multiple of four, so OpenGL's default
        // packing puts no padding between rows.
        gl.ReadPixels<byte>(0, 0, Studio.Width, Studio.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        return pixels;
    }

    /// <param name="byFinger">The view stands, and all that is seen is dragged, such as a map.</param>
    /// <param name="hasPane">Half of the things lie behind one.</param>
    [Theory, InlineData(false, false), InlineData(true, false), InlineData(false, true), InlineData(true, true)]
    public void A_picture_that_was_moved_and_mended_is_the_same_as_a_new_one(bool byFinger, bool hasPane)
    {
        var chance = new Random(3);
        var pages = Enumerable.Range(0, 3).Select(_ => NewPage(chance)).ToArray();
        var window = new Node("window");
        window.AddComponent<ClipArea>().Area = new(new(-0.5f, -0.3f), new(0.4f, 0.5f));
        var things = Enumerable.Range(0, 60).Select(i => studio.Add(Color.White, z: i % 7, size: 0.15f, pages[i % 3])).ToList();
        foreach (var thing in things) Move(thing);
        foreach (var thing in things[..20]) thing.Node.SetParent(window);
        window.AddComponent<GroupAlpha>().Alpha = 0.6f;
        things[5].Material = new(Shader.Find("Sprites/WaterUnlit")!);
        var drawing = studio.Stage.Host.Drawing;
        var (moved, isMoved) = (Camera.Main!.Node, 0);
        if (byFinger)
        {
            moved = new("map");
            // Four units wide, it covers the 2 x 1 view wherever a drag of at most 0.2 takes it.
            // As number 60 it is out of reach of chance.Next(60) below, so it is never hidden,
            // recoloured or moved by itself.
            things.Add(studio.Add(red, z: 8, size: 4));
            // What lies in the window has a parent already and comes along with it. Taken too, it
            // would leave the clip area and the group alpha.
            foreach (var thing in things.Where(thing => thing.Node.Parent == null)) thing.Node.SetParent(moved);
            window.SetParent(moved);
        }
        AddButton();
        // The things lie at z 0 to 6, so those at 4, 5 and 6 are behind the pane: 24 of the 60.
        if (hasPane) new Node("pane") { Position = new(0, 0, 3.5f) }.AddComponent<Pane>();
        for (var frame = 0; frame < 100; frame++)
        {
            studio.Stage.Run(frames: 1);
            // By whole pixels, as it glides along a place.
            if (frame >= 50 && chance.Next(3) > 0) moved.Position = new(chance.Next(-20, 20) * 0.01f, chance.Next(-5, 5) * 0.01f, moved.Position.Z);
            for (var i = chance.Next(4); i > 0; i--)
            {
                var thing = things[chance.Next(60)];
                if (chance.Next(3) == 0) thing.Node.Active = !thing.Node.Active;
                else if (chance.Next(3) == 0) thing.Color = new(chance.NextSingle(), 1, 1, chance.NextSingle());
                else Move(thing);
            }
            var mended = drawing.TakePicture()!;
            // Counts the pictures from frame 50 on that were painted only in part. It has to be
            // read before the resizing below leads to another painting.
            if (frame >= 50 && drawing.PaintedShare is > 0 and < 1) isMoved++;
            // Another size and back again makes the next picture start from nothing, and the
            // mended one is measured against that.
            drawing.Resize(10, 10);
            drawing.Draw();
            drawing.Resize(Studio.Width, Studio.Height);
            // A turned edge that lies on the middle of a pixel may fall to its other side when the view has moved.
            if (frame < 50) Assert.Equal(drawing.TakePicture()!.Pixels, mended.Pixels);
            else Assert.InRange(drawing.TakePicture()!.Pixels.Zip(mended.Pixels).Count(pair => Math.Abs(pair.First - pair.Second) > 2), 0, 2 * 4);
        }
        // Both pictures are moved only where the view itself moves.
        Assert.True(isMoved > 10 || byFinger && hasPane);

        // The button has a camera of its own and isn't a child of what moves, so it stays in place
        // while the view glides beneath it. At half alpha, wrong pixels under it would show
        // through.
        static void AddButton()
        {
            var canvas = new Node("Canvas");
            new Node("camera", canvas) { Position = new(0, 0, -170) }.AddComponent<Camera>().HalfHeight = 0.5f;
            var button = new Node("button", canvas) { Position = new(0.8f, 0.3f, 0) }.AddComponent<SpriteRenderer>();
            button.Sprite = new(Texture.White, texelsPerUnit: Texture.White.Width / 0.2f);
            button.Color = Color.White.WithAlpha(0.5f);
        }

        void Move(SpriteRenderer thing)
        {
            thing.Node.LocalPosition = new(chance.NextSingle() * 2 - 1, chance.NextSingle() - 0.5f, thing.Node.LocalPosition.Z);
            thing.Node.LocalRotation = chance.Next(360);
        }
    }

    [Fact]
    public void What_lies_behind_a_pane_that_holds_still_is_seen_as_it_was_until_it_no_longer_does()
    {
        var (far, near) = (studio.Add(red, z: 2), studio.Add(Color.White, z: 0, size: 0.2f));
        var pane = new Node("pane") { Position = new(0, 0, 1) }.AddComponent<Pane>();
        pane.HoldsStill = true;
        studio.Shows((0, 0, Color.White), (0.3f, 0, red));
        (far.Color, near.Color) = (blue, blue);
        // Both squares are blue by now. The near one, before the pane, shows it at once; it ends
        // at 0.1, so at 0.3 only the far one is seen, still in its old red.
        studio.Shows((0, 0, blue), (0.3f, 0, red));
        far.Node.Active = false;
        pane.HoldsStill = false;
        var ground = studio.At(0.9f, 0);
        studio.Shows((0, 0, blue), (0.3f, 0, ground));
        far.Node.Active = true;
        pane.Node.Active = false;
        studio.Shows((0.3f, 0, blue));
    }

    [Fact]
    public void Of_too_many_changed_areas_the_closest_are_joined_and_not_the_last()
    {
        var drawing = studio.Stage.Host.Drawing;
        // Each square has 10 x 10 of the 20000 pixels, or 0.005. All 17 make 0.085, the lower
        // bound below.
        var things = Enumerable.Range(0, 17).Select(i => studio.Add(red, z: -i, size: 0.1f)).ToList();
        for (var i = 0; i < 16; i++) things[i].Node.LocalPosition = new(i % 8 * 0.25f - 0.875f, i < 8 ? 0.44f : 0.05f, -i);
        things[16].Node.LocalPosition = new(0.2f, -0.44f, -16);
        drawing.Draw();
        var last = drawing.Collect();
        foreach (var thing in things) thing.Color = blue;
        drawing.Draw();
        var (now, changes) = (drawing.Collect(), new Changes());
        changes.Find(last, last, drawing.Size);
        var painted = changes.Find(last, now, drawing.Size).ToArray().Sum(area => area.Size.X * area.Size.Y);
        // Joining two neighbours in a row adds only 0.0075, as 0.35 x 0.1 units replace two
        // squares of 0.1 x 0.1. The low square joined with the last of the second row would alone
        // make a box of about 0.23, far above the upper bound.
        Assert.InRange(painted / (Studio.Width * Studio.Height), 0.085f, 0.12f);
    }

    [Fact]
    public void What_comes_or_goes_has_nothing_painted_but_itself()
    {
        var drawing = studio.Stage.Host.Drawing;
        var things = Enumerable.Range(0, 9).Select(i => studio.Add(red, z: -i, size: 0.1f)).ToList();
        for (var i = 0; i < 9; i++) things[i].Node.LocalPosition = new(i * 0.2f - 0.8f, 0, -i);
        (things[1].Node.Active, things[4].Node.Active) = (false, false);
        drawing.Draw();
        // Numbers 1 and 4 come and 7 goes, from amid the order of depth, so others get a new place
        // in that order while looking the same.
        foreach (var changed in (int[])[1, 4, 7]) things[changed].Node.Active = !things[changed].Node.Active;
        things[0].Color = blue;
        drawing.Draw();
        // Four changed squares of 100 pixels are 0.02 of the picture; the rest is room for
        // margins.
        Assert.InRange(drawing.PaintedShare, 0.02f, 0.06f);
    }

    [Fact]
    public void Only_what_shows_a_painted_texture_is_painted_anew()
    {
        var drawing = studio.Stage.Host.Drawing;
        studio.Add(blue, z: 1);
        var page = new Texture(2, 4, mipmaps: false);
        var board = studio.Add(Color.White, z: 0, size: 0.2f, page);
        var buffer = new byte[2 * 4 * 3];
        page.SetRows(buffer, 0, 4);
        studio.Shows((0, 0, Color.Black), (0.3f, 0, blue));
        drawing.Draw();
        page.SetRows(buffer, 0, 4);
        Assert.False(drawing.Draw());

        // Bytes 0, 3, 6 and 9 are the red parts of the first four texels, which fill the two
        // lowest rows.
        for (var i = 0; i < buffer.Length / 2; i += 3) buffer[i] = 255;
        page.SetRows(buffer, 0, 2);
        var (now, changes) = (drawing.Collect(), new Changes());
        changes.Find(now, now, drawing.Size);
        var area = Assert.Single(changes.Find(now, now, drawing.Size).ToArray());
        // Two by four texels at ten a unit are 0.2 x 0.4 units, or 20 x 40 pixels, with one to
        // spare on each side.
        Assert.InRange(area.Size.X * area.Size.Y, 1, 22 * 42);
        drawing.Draw();
        studio.Shows((0, -0.1f, red), (0, 0.1f, Color.Black), (0.3f, 0, blue));
        board.Node.Active = false;
        // Four zero bytes a texel include alpha, so the board turns clear. This happens while it
        // is hidden and drawn without, yet has to show once it is back.
        page.SetRows(new byte[2 * 4 * 4], 0, 4);
        drawing.Draw();
        board.Node.Active = true;
        studio.Shows((0, 0, blue));
    }

    [Fact]
    public void A_place_at_rest_isn_t_painted_again()
    {
        var drawing = studio.Stage.Host.Drawing;
        var thing = studio.Add(red, z: 0);
        Assert.True(drawing.Draw());
        Assert.False(drawing.Draw());
        drawing.ShowAgain();
        Assert.True(drawing.Draw());
        thing.Color = blue;
        Assert.True(drawing.Draw());
        Assert.False(drawing.Draw());
    }
}
