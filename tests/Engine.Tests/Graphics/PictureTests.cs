/*
 * Draws small scenes and compares the colours that come out at chosen points. Most tests put
 * squares around the middle of a Studio with Add, where a smaller z is nearer, and then check
 * points with Shows or read one with At. Effects are chosen by a material's shader and steered by
 * values that SetValues adds to those a renderer already has. Where two ways of drawing must
 * agree, the same scene is drawn twice and the whole pictures are compared, as with ShowBoth.
 */
namespace Brambletown.Engine.Tests;

/// <summary>What comes out on the screen, by a real driver.</summary>
public sealed class PictureTests : IDisposable
{
    static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1);

    readonly Studio studio = new();

    public void Dispose() => studio.Dispose();

    [Fact]
    public void Near_things_cover_far_ones()
    {
        studio.Add(red, z: 1);
        // The near square reaches only 0.25 from the middle, so the point at 0.4 still shows the
        // far one.
        studio.Add(blue, z: 0, size: 0.5f);
        studio.Shows((0, 0, blue), (0.4f, 0, red));
    }

    /// <summary>Each kind of driver has programs of its own.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void More_textures_than_fit_into_one_draw_call_keep_their_places(bool isGles, bool isSoftware)
    {
        using var here = new Studio(isGles, isSoftware);
        var expected = new List<(float, float, Color)>();
        for (var i = 0; i < 40; i++)
        {
            // The squares are 0.04 wide and 0.04 apart, from -0.78 to 0.78, so they touch without
            // covering each other. Each has a page and a colour of its own, and a mixed-up page
            // shows as a wrong colour. The three depths make the drawing order differ from the
            // order of adding.
            var (x, color) = (i * 0.04f - 0.78f, Color.FromBytes((byte)(i * 6), 100, (byte)(250 - i * 6)));
            var page = new Texture(1, 1);
            page.SetPixel(0, 0, color);
            here.Add(Color.White, z: i % 3, size: 0.04f, page).Node.Position = new(x, 0, i % 3);
            expected.Add((x, 0, color));
        }
        here.Shows([.. expected]);
    }

    [Fact]
    public void Colours_are_kept_as_written_and_cut_when_drawn()
    {
        studio.Add(red, z: 1);
        // A negative alpha is drawn as 0 and leaves the red as it is. Below, (-1, 0, 3, 1.02) is
        // drawn as (0, 0, 1, 1), while the property keeps 1.02.
        var ghost = studio.Add(blue.WithAlpha(-0.81f), z: 0);
        studio.Shows((0, 0, red));
        ghost.Color = new(-1, 0, 3, 1.02f);
        studio.Shows((0, 0, blue));
        Assert.Equal(1.02f, ghost.Color.A);
    }

    [Fact]
    public void A_see_through_edge_is_free_of_dark_fringes()
    {
        var page = new Texture(8, 8);
        // At the seam, sampling mixes white with clear texels. Unless colour is weighted by alpha,
        // the mix turns grey, which would show against the white square behind. The loop below
        // goes over the whole width in steps of 0.01 to find it.
        for (var i = 0; i < 64; i++) page.SetPixel(i % 8, i / 8, i % 8 < 4 ? Color.White : Color.Clear);
        studio.Add(Color.White, z: 1);
        studio.Add(Color.White, z: 0, size: 0.9f, page);
        for (var x = -0.44f; x < 0.45f; x += 0.01f) studio.Shows((x, 0, Color.White));
    }

    [Fact]
    public void Lit_things_take_the_light_s_colour_but_not_its_alpha()
    {
        studio.Add(Color.White, z: 0).Material = new(Shader.Find("Sprites/Lit")!);
        // If the light's alpha of 0.5 were used, what lies behind would mix into the expected
        // colour.
        Shader.SetGlobalColor(Shader.SceneLight, new(0.5f, 0.6f, 0.7f, 0.5f));
        studio.Shows((0, 0, new(0.5f, 0.6f, 0.7f)));
    }

    [Fact]
    public void A_liquid_is_drawn_up_to_its_level_within_its_part_of_the_page()
    {
        studio.Add(red, z: 1);
        var page = new Texture(4, 16);
        for (var i = 0; i < 64; i++) page.SetPixel(i % 4, i / 4, Color.White);
        var liquid = studio.Add(blue, z: 0);
        // The sprite is rows 4 to 11 of 16 and, at 8 texels a unit, 1 unit high. The shader's
        // values are shares of the page, hence 4/16 and 8/16, while _Fill is a share of the
        // sprite: 0.5 ends at y = 0. A fill of 1.2 shows all of it, and 0 nothing.
        liquid.Sprite = new("liquid", page, new(0, 4, 4, 8), new(0.5f, 0.5f), 8);
        liquid.Material = new(Shader.Find("Sprites/FillLit")!);
        SetValues(liquid, ("_StartY", 4 / 16f), ("_TotalY", 8 / 16f), ("_Fill", 0.5f));
        studio.Shows((0, -0.4f, blue), (0, -0.1f, blue), (0, 0.1f, red), (0, 0.4f, red));
        SetValues(liquid, ("_Fill", 1.2f));
        studio.Shows((0, 0.4f, blue));
        SetValues(liquid, ("_Fill", 0));
        studio.Shows((0, -0.4f, red));
    }

    /// <summary>Four strips over a sprite that is a part of its page.</summary>
    [Fact]
    public void A_shutter_takes_a_picture_away_in_strips()
    {
        studio.Add(red, z: 1);
        var page = new Texture(64, 16);
        // The left half of the page is white and lies outside the sprite, so white in the picture
        // would mean that the shader took its strips from the whole page.
        for (var i = 0; i < 1024; i++) page.SetPixel(i % 64, i / 64, (i % 64) switch { < 32 => Color.White, < 48 => blue, _ => new(0, 1, 0) });
        var picture = studio.Add(Color.White, z: 0);
        picture.Sprite = new("picture", page, new(32, 0, 32, 16), new(0.5f, 0.5f), 32);
        picture.Material = new(Shader.Find("Sprites/Shutter")!);
        SetValues(picture, ("_ColumnCount", 4), ("_Fill", 0));
        studio.Shows((-0.45f, 0, blue), (0.45f, 0, new(0, 1, 0)));
        // Four strips over a width of 1 are 0.25 wide each, and at 0.5 the left half of each is
        // gone. The first runs from -0.5 to -0.25, so -0.45 is red and -0.3 still blue; the third
        // begins at 0, so 0.05 is red and 0.2 green.
        SetValues(picture, ("_Fill", 0.5f));
        studio.Shows((-0.45f, 0, red), (-0.3f, 0, blue), (-0.2f, 0, red), (0.05f, 0, red), (0.2f, 0, new(0, 1, 0)), (0.45f, 0, new(0, 1, 0)));
        SetValues(picture, ("_Fill", 1));
        studio.Shows((-0.3f, 0, red), (0.45f, 0, red));
    }

    /// <summary>Around the middle of a sprite that is a part of its page.</summary>
    [Fact]
    public void A_pie_is_served_clockwise()
    {
        studio.Add(red, z: 1);
        var page = new Texture(64, 32);
        for (var i = 0; i < 2048; i++) page.SetPixel(i % 64, i / 64, i % 64 < 32 ? Color.White : blue);
        var picture = studio.Add(Color.White, z: 0);
        picture.Sprite = new("picture", page, new(32, 0, 32, 32), new(0.5f, 0.5f), 32);
        picture.Material = new(Shader.Find("Sprites/CircleFill")!);
        // Before any value is set, the picture is whole.
        studio.Shows((-0.3f, 0.3f, blue), (0.3f, 0.3f, blue));
        // The centre is given on the page and not in the sprite: its middle is texel 32 + 16 = 48
        // of 64, which is 0.75.
        SetValues(picture, ("_CenterX", 0.75f), ("_CenterY", 0.5f), ("_Angle", 0));
        studio.Shows((-0.3f, 0.3f, red), (0.3f, 0.3f, red), (0.3f, -0.3f, red), (-0.3f, -0.3f, red));
        // Degrees count clockwise from the top. (0.1, 0.4) lies at about 14 and (0.4, 0.1) at
        // about 76, both below 100, while (0.3, -0.3) lies at 135. At 280 only the upper left, at
        // 315, is missing.
        SetValues(picture, ("_Angle", 100));
        studio.Shows((-0.3f, 0.3f, red), (0.1f, 0.4f, blue), (0.4f, 0.1f, blue), (0.3f, -0.3f, red));
        SetValues(picture, ("_Angle", 280));
        studio.Shows((-0.3f, 0.3f, red), (0.3f, 0.3f, blue), (0.3f, -0.3f, blue), (-0.3f, -0.3f, blue));
        SetValues(picture, ("_Angle", 360));
        studio.Shows((-0.3f, 0.3f, blue), (-0.1f, 0.4f, blue));
    }

    [Fact]
    public void Water_dyes_what_is_below_its_surface()
    {
        var wader = studio.Add(red, z: 0);
        wader.Material = new(Shader.Find("Sprites/WaterUnlit")!);
        SetValues(wader, ("_WaterHeight", 0));
        var block = new ValueBlock();
        // SetValues below takes only floats, so the colour is added by hand; reading the block
        // first keeps _WaterHeight in it.
        wader.GetValues(block);
        block.SetColor("_WaterColor", blue);
        wader.SetValues(block);
        studio.Shows((0, 0.3f, red));
        var under = studio.At(0, -0.3f);
        // The red is tinted and not replaced, so the test asks for a good share of blue and less
        // red, not for an exact colour.
        Assert.True(under.B > 0.3f && under.R < 0.7f, $"{under}");
    }

    [Fact]
    public void An_outline_lies_around_the_shape_and_is_as_wide_as_asked_for()
    {
        studio.Add(Color.White, z: 1);
        var outline = studio.Add(Color.White, z: 0, size: 0.5f);
        outline.Material = new(Shader.Find("Sprites/Outline")!);
        outline.Material.SetColor("_SpriteOutlineColor", red);
        // The square ends at 0.25. Red at 0.29 and white at 0.33 put the outline's width between
        // 0.04 and 0.08.
        studio.Shows((0.29f, 0, red), (0, 0.29f, red), (0.33f, 0, Color.White));
    }

    /// <summary>A picture of a bundle has its outline worked out once. It looks as if it were painted in every frame.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ready_outline_looks_like_a_painted_one(bool isTurned)
    {
        var (painted, ready) = ShowBoth(here =>
        {
            here.Studio.Add(blue, z: 1, size: 2);
            var outline = here.Studio.Add(Color.White, z: 0, size: 0.6f, here.Page);
            outline.Material = new(Shader.Find("Sprites/Outline")!);
            outline.Material.SetColor("_SpriteOutlineColor", red);
            if (isTurned) (outline.Node.LocalRotation, outline.FlipX) = (30, true);
        });
        // These two lines prove that the two pictures were made in different ways; otherwise their
        // likeness would say nothing.
        Assert.Contains(Look.Outline, painted.Looks);
        Assert.DoesNotContain(Look.Outline, ready.Looks);
        var differences = painted.Pixels.Zip(ready.Pixels, (a, b) => Math.Abs(a - b)).ToList();
        // Single bytes may differ a lot, but fewer than one in 200 by more than 64, and the mean
        // difference must stay below 1.
        Assert.True(differences.Average() < 1 && differences.Count(difference => difference > 64) < differences.Count / 200, $"{differences.Average()}, {differences.Max()}");
    }

    /// <summary>What lies behind a solid part isn't painted at all, and nobody sees it.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_heap_of_things_looks_the_same_when_only_what_is_seen_is_painted(bool isGles, bool isSoftware)
    {
        var (whole, seen) = ShowBoth(here =>
        {
            var chance = new Random(1);
            for (var i = 0; i < 60; i++)
            {
                // Every third thing is half see-through, so what lies behind it must still be
                // painted.
                var thing = here.Studio.Add(new(chance.NextSingle(), chance.NextSingle(), chance.NextSingle(), i % 3 == 0 ? 0.5f : 1), z: 0, size: 0.2f + chance.NextSingle(), here.Page);
                thing.Node.Position = new(2 * chance.NextSingle() - 1, chance.NextSingle() - 0.5f, chance.NextDouble());
                thing.Node.LocalRotation = i % 4 * 20;
            }
        }, isGles, isSoftware);
        // Only the bundled page comes with solid parts. No covers in one picture and more than 20
        // in the other show that the shortcut was really taken in just one of them.
        Assert.Equal((0, true), (whole.Covers, seen.Covers > 20));
        Assert.All(whole.Pixels.Zip(seen.Pixels), pixel => Assert.InRange(pixel.First - pixel.Second, -2, 2));
    }

    /// <summary>The same with a page that was painted here, and with one of a bundle, of which the engine knows more.</summary>
    static (Shot Painted, Shot Bundled) ShowBoth(Action<(Studio Studio, Texture Page)> build, bool isGles = false, bool isSoftware = true)
    {
        const int side = 136;
        var disc = new byte[side * side * 4];
        // A white disc with a radius of 66 and an edge one texel wide: at a distance of 65.5 the
        // value is 127. All four channels get the same value, so the colour is already weighted by
        // alpha.
        for (var i = 0; i < side * side; i++)
            disc.AsSpan(i * 4, 4).Fill((byte)(255 * Math.Clamp(side / 2 - 2 - new Vector2(i % side - side / 2, i / side - side / 2).Length(), 0, 1)));
        // The first page gets its bytes directly and no solid parts. The second gets them through
        // a function, with mipmaps and the solid parts found in the same disc.
        return (Shoot(new(side, side, disc), []), Shoot(new(side, side, disc.CopyTo, mipmaps: true), SolidParts.Find(disc, (side, side), new(0, 0, side, side))));

        Shot Shoot(Texture page, TextureRect[] solidParts)
        {
            using var here = new Studio(isGles, isSoftware) { SolidParts = solidParts };
            build((here, page));
            var drawing = here.Stage.Host.Drawing;
            // Its outline can be worked out only once a page has been drawn.
            drawing.TakePicture();
            here.Stage.Host.Drawing.SceneCamera!.Node.Position += new Vector3(0.001f, 0, 0);
            var pixels = drawing.TakePicture()!.GetPlain();
            var batch = drawing.Collect();
            // A cover has four vertices. The looks are copied out of the batch so that they
            // outlive the studio, which is disposed on return.
            return new(pixels, batch.CoverVertices.Length / 4, [.. batch.Runs.ToArray().Select(run => run.Look)]);
        }
    }

    sealed record Shot(byte[] Pixels, int Covers, Look[] Looks);

    [Fact]
    public void Greyed_things_have_no_colour()
    {
        studio.Add(red, z: 0).Material = new(Shader.Find("Sprites/Gray")!);
        var grey = studio.At(0, 0);
        // Pure red turns into about 0.3 with the common weights for brightness and 0.33 as a plain
        // mean. Both pass: the test asks for equal channels and not for certain weights.
        Assert.True(grey.R == grey.G && grey.G == grey.B && grey.R is > 0.2f and < 0.4f, $"{grey}");
    }

    /// <summary>Red beside blue, on a page that is white all around.</summary>
    [Fact]
    public void A_blurred_picture_is_softer_inside_and_takes_in_nothing_from_its_page()
    {
        var page = new Texture(64, 64);
        for (var i = 0; i < 4096; i++) page.SetPixel(i % 64, i / 64, i / 64 is < 16 or >= 48 ? Color.White : (i % 64) switch { < 16 or >= 48 => Color.White, < 32 => red, _ => blue });
        var picture = studio.Add(Color.White, z: 0);
        picture.Sprite = new("picture", page, new(16, 16, 32, 32), new(0.5f, 0.5f), 32);
        picture.Material = new(Shader.Find("Sprites/Blur")!);
        studio.Shows((-0.48f, 0.48f, red), (-0.06f, 0, red), (0.06f, 0, blue), (0.48f, -0.48f, blue));
        SetValues(picture, ("_Offset", 6 / 2048f));
        studio.Shows((-0.48f, 0.48f, red), (0.48f, -0.48f, blue));
        // At 32 texels a unit these points are about two texels from the seam, so each takes in
        // some of the other's colour. Neither red nor blue has any green, so green could only come
        // from the white around the sprite.
        var (left, right) = (studio.At(-0.06f, 0), studio.At(0.06f, 0));
        Assert.True(left.B is > 0.2f and < 0.5f && right.R is > 0.2f and < 0.5f && left.G + right.G < 0.02f, $"{left} {right}");
    }

    [Fact]
    public void Masked_things_are_seen_only_through_a_mask()
    {
        studio.Add(red, z: 1);
        studio.Add(blue, z: 0).IsMasked = true;
        studio.Shows((0, 0, red));
        var mask = new Node("mask").AddComponent<SpriteMask>();
        // Four times its width in texels to a unit makes the mask 0.25 wide. It reaches 0.125 from
        // the middle: 0.1 lies inside, 0.15 outside.
        mask.Sprite = new(Texture.White, texelsPerUnit: 4 * Texture.White.Width);
        studio.Shows((0.1f, 0.1f, blue), (0.15f, 0, red), (0, -0.15f, red));
    }

    [Fact]
    public void A_group_fades_and_disappears_as_a_whole_and_cuts_what_lies_outside()
    {
        studio.Add(red, z: 1);
        var group = new Node("group");
        studio.Add(blue, z: 0).Node.SetParent(group);
        // Half of the blue, and nothing of the white behind it.
        studio.Add(Color.White, z: 0.5f, size: 0.5f).Node.SetParent(group);
        var alpha = group.AddComponent<GroupAlpha>();
        // The group is put together first and then faded once, so blue over red gives (0.5, 0,
        // 0.5). If each thing were faded by itself, the white would shine through and give (0.5,
        // 0.25, 0.75).
        alpha.Alpha = 0.5f;
        studio.Shows((0, 0, new(0.5f, 0, 0.5f)));
        alpha.Alpha = 1;
        var shown = group.AddComponent<RenderGroup>();
        // A disabled RenderGroup hides everything in the group, not just its sorting.
        shown.Enabled = false;
        studio.Shows((0, 0, red));
        shown.Enabled = true;
        // The area begins at x = 0, so the left half of the blue is cut away and shows the red
        // behind.
        group.AddComponent<ClipArea>().Area = new(new(0, -1), new(1, 1));
        studio.Shows((0.2f, 0, blue), (-0.2f, 0, red));
    }

    [Fact]
    public void A_camera_that_sees_nowhere_far_leaves_the_canvas_alone()
    {
        studio.Add(red, z: 0);
        var canvas = new Node("Canvas");
        new Node("UICamera", canvas) { Position = new(0, 0, -170) }.AddComponent<Camera>().HalfHeight = 0.5f;
        studio.Add(blue, z: 0, size: 0.2f).Node.SetParent(canvas, keepWorld: false);
        // The UI camera is a child of the canvas and moves along with it, so the blue square stays
        // in the middle of the picture.
        canvas.LocalPosition = new(0, 20, 0);
        studio.Shows((0, 0, blue), (0.3f, 0, red));
        // Now the scene's camera reaches nothing, and the red goes. The canvas has a camera of its
        // own and must still be drawn.
        Camera.Main!.Far = 0.1f;
        studio.Shows((0, 0, blue));
        Assert.NotEqual(red, studio.At(0.3f, 0));
    }

    [Fact]
    public void A_painted_texture_shows_what_was_uploaded_last()
    {
        var page = new Texture(2, 1, mipmaps: false);
        page.SetPixel(0, 0, red);
        page.SetPixel(1, 0, red);
        studio.Add(Color.White, z: 1, page: page);
        studio.Add(Color.White, z: 0, size: 0.2f);
        studio.Shows((-0.4f, 0, red), (0.4f, 0, red), (0, 0, Color.White));
        // The first drawing showed the pixels without a call to Upload. From then on a changed
        // pixel stays unseen until Upload, as the next two checks show.
        page.SetPixel(1, 0, blue);
        studio.Shows((0.4f, 0, red));
        page.Upload();
        studio.Shows((-0.4f, 0, red), (0.4f, 0, blue), (0, 0, Color.White));
    }

    [Fact]
    public void Mirrored_and_stretched_sprites_keep_their_edges()
    {
        var page = new Texture(4, 1, mipmaps: false);
        for (var x = 0; x < 4; x++) page.SetPixel(x, 0, x == 0 ? red : x == 3 ? blue : Color.White);
        var renderer = studio.Add(Color.White, z: 0);
        // At 10 texels a unit the border of one texel is 0.1 wide at either end. Stretched to 1.6
        // the strip ends at 0.8, so red and blue keep the outermost 0.1, and the points at 0.78
        // lie within them.
        renderer.Sprite = new("strip", page, new(0, 0, 4, 1), new(0.5f, 0.5f), 10) { Border = new(1, 0, 1, 0) };
        (renderer.DrawMode, renderer.DrawnSize) = (SpriteDrawMode.Sliced, new(1.6f, 0.5f));
        studio.Shows((-0.78f, 0, red), (-0.3f, 0, Color.White), (0.3f, 0, Color.White), (0.78f, 0, blue));
        renderer.FlipX = true;
        studio.Shows((-0.78f, 0, blue), (0.78f, 0, red));
    }

    [Fact]
    public void A_turned_sprite_with_room_on_its_page_ends_softly()
    {
        var page = new Texture(100, 100);
        for (var i = 0; i < 6400; i++) page.SetPixel(10 + i % 80, 10 + i / 80, Color.White);
        studio.Add(Color.Black, z: 1, size: 3);
        var turned = studio.Add(Color.White, z: 0);
        turned.Node.LocalRotation = 10;
        // Turned by 10 degrees, an ideal edge moves by tan 10, about 0.18 pixels, from row to row.
        // A hard edge stands still for some rows and then jumps, while a soft one stays near that
        // value.
        Assert.True(GreatestJump(hasRoom: false) > 0.4f);
        Assert.True(GreatestJump(hasRoom: true) < 0.25f);

        // How far its right edge moves from one row of pixels to the next: a straight line goes on evenly.
        float GreatestJump(bool hasRoom)
        {
            turned.Sprite = new("box", page, new(10, 10, 80, 80), new(0.5f, 0.5f)) { HasRoom = hasRoom };
            var picture = studio.Stage.Host.Drawing.TakePicture()!;
            // White on black: the sum of red from column 100 on counts the white pixels in a row,
            // with those partly covered as fractions, and so tells where the right edge is.
            var edge = Enumerable.Range(30, 40).Select(y => Enumerable.Range(100, 90).Sum(x => picture.GetPixel(x, y).R)).ToList();
            return edge.Zip(edge.Skip(1), (a, b) => Math.Abs(a - b)).Max();
        }
    }

    /// <summary>A large one is painted by a program of its own, unless something in view is solid.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void A_large_turned_thing_looks_the_same_beside_something_solid(bool isGles, bool isSoftware)
    {
        Assert.All(Paint(hasSolid: false).Zip(Paint(hasSolid: true)), pixel => Assert.InRange(pixel.First - pixel.Second, -1, 1));

        byte[] Paint(bool hasSolid)
        {
            using var here = new Studio(isGles, isSoftware);
            // At six times the usual size in each direction, the first thing covers enough pixels
            // to count as large.
            here.Stage.Host.Drawing.Resize(6 * Studio.Width, 6 * Studio.Height);
            var page = new Texture(90, 90);
            for (var i = 0; i < 8100; i++) page.SetPixel(i % 90, i / 90, new(i % 7 / 6f, i % 90 / 89f, i / 8100f));
            here.Add(new(0.8f, 0.6f, 1, 0.5f), z: 1, size: 0.9f, page).Node.LocalRotation = 20;
            // Both pictures hold the same two things and differ only in whether a solid part is
            // known. The small one stands aside at x = 0.8, and the large one is half see-through.
            if (hasSolid) here.SolidParts = [new(0, 0, 90, 90)];
            here.Add(Color.White, z: 0, size: 0.2f, page).Node.Position = new(0.8f, 0, 0);
            return here.Stage.Host.Drawing.TakePicture()!.GetPlain();
        }
    }

    [Fact]
    public void A_line_runs_through_its_points_wherever_its_node_is()
    {
        studio.Add(red, z: 1);
        // The node stands far from the middle on purpose: the points are positions in the world
        // and must not be shifted by it.
        var line = new Node("line") { Position = new(5, 5, 0) }.AddComponent<LineRenderer>();
        (line.Width, line.Color) = (0.1f, blue);
        Vector2[] points = [new(-0.4f, -0.2f), new(0.2f, -0.2f), new(0.2f, 0.3f)];
        for (var i = 0; i < points.Length; i++) line.SetPoint(i, points[i]);
        // With a width of 0.1 the lower stretch covers y from -0.25 to -0.15, so -0.17 is blue and
        // -0.13 red. The outer corner at (0.23, -0.23) is filled, and the end is cut at the last
        // point: 0.28 is blue, 0.32 no longer.
        studio.Shows((-0.38f, -0.2f, blue), (0, -0.17f, blue), (0, -0.13f, red), (0.23f, -0.23f, blue), (0.2f, 0.28f, blue), (0.2f, 0.32f, red));
    }

    static void SetValues(Renderer renderer, params (string Name, float Value)[] values)
    {
        var block = new ValueBlock();
        // Reads what the renderer has before changing it, so a later call that names only _Fill
        // leaves _StartY and _TotalY as they were.
        renderer.GetValues(block);
        foreach (var (name, value) in values) block.SetFloat(name, value);
        renderer.SetValues(block);
    }
}
