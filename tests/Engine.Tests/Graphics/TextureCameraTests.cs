/*
 * Tests cameras that paint into a texture which a mesh or sprite then shows in the window. SetUp
 * builds the scene for most tests, and each then changes the camera, the plane or the red square
 * and checks colours in the window. Places at 0.2 from the middle lie well inside the quarters of
 * the plane: red is upper left, blue lower right, and the green ground shows through where the
 * camera sees nothing. TakePicture on a camera gives a separate photo instead, which is read by
 * pixel.
 */
namespace Brambletown.Engine.Tests;

/// <summary>A camera looks at a red and a blue square far outside the window; a plane in the middle shows its picture.</summary>
public sealed class TextureCameraTests
{
    static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1), green = new(0, 1, 0);

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Its_picture_is_upright_and_can_be_mirrored_turned_and_masked(bool isGles, bool isSoftware)
    {
        using var studio = new Studio(isGles, isSoftware);
        var (camera, plane, _) = SetUp(studio);
        studio.Shows((-0.2f, 0.2f, red), (0.2f, -0.2f, blue), (0.2f, 0.2f, green));
        camera.IsMirrored = true;
        studio.Shows((0.2f, 0.2f, red), (-0.2f, -0.2f, blue));
        camera.IsMirrored = false;
        camera.Node.Rotation = 90;
        // A picture turns against its camera: at 90 degrees the upper left goes to the upper
        // right. These two places look the same as when mirrored, so the mirroring had to be taken
        // back first.
        studio.Shows((0.2f, 0.2f, red), (-0.2f, -0.2f, blue));

        var upperHalf = new Texture(8, 8);
        for (var i = 32; i < 64; i++) upperHalf.SetPixel(i % 8, i / 8, Color.White);
        plane.Material = new(Shader.Find("Sprites/MaskUnlit")!, camera.Target);
        plane.Material.SetTexture("_MaskTex", upperHalf);
        // The camera is still turned, so the lower left would be blue, but the mask has only its
        // rows 4 to 7 filled and cuts it away.
        studio.Shows((0.2f, 0.2f, red), (-0.2f, -0.2f, green));
    }

    [Fact]
    public void In_a_mirrored_hand_it_looks_as_it_is_seen()
    {
        using var studio = new Studio();
        var (camera, _, _) = SetUp(studio);
        // A turn inside a mirrored parent runs the other way, so the two turns of 90 degrees
        // cancel out and only the mirroring is left. The picture must come out as in SetUp all the
        // same. The camera stays where it was, as the hand takes over its position.
        camera.Node.SetParent(new("hand") { Position = camera.Node.Position, LocalScale = new(-1, 1, 1), Rotation = 90 }, keepWorld: false);
        (camera.Node.LocalPosition, camera.Node.LocalRotation) = (default, 90);
        studio.Shows((-0.2f, 0.2f, red), (0.2f, -0.2f, blue));
    }

    [Fact]
    public void It_paints_only_what_is_new_and_in_view_even_if_it_looks_at_its_own_picture()
    {
        using var studio = new Studio();
        var (camera, plane, square) = SetUp(studio);
        var drawing = studio.Stage.Host.Drawing;
        Assert.True(drawing.Draw());
        Assert.False(drawing.Draw());
        square.Color = blue;
        studio.Shows((-0.2f, 0.2f, blue));
        Assert.Equal(2, drawing.TargetsPainted);

        plane.Node.Position = new(5, 0, 0);
        square.Color = red;
        drawing.Draw();
        // The plane is out of view at x 5, so the red square's change isn't painted yet, and the
        // count stays. It must be caught up with when the plane returns.
        Assert.Equal(2, drawing.TargetsPainted);
        plane.Node.Position = default;
        studio.Shows((-0.2f, 0.2f, red));

        // From here the camera sees the plane that shows its own picture. That mustn't count as
        // news in every frame.
        camera.Node.Position = new(0, 0, -100);
        drawing.Draw();
        Assert.False(drawing.Draw());
    }

    [Fact]
    public void Its_picture_is_new_behind_a_pane_too()
    {
        using var studio = new Studio();
        var (_, _, square) = SetUp(studio);
        new Node("pane") { Position = new(0, 0, -100) }.AddComponent<Pane>();
        studio.Add(green, z: -101, size: 0.1f);
        studio.Shows((-0.2f, 0.2f, red), (0, 0, green));
        square.Color = blue;
        studio.Shows((-0.2f, 0.2f, blue), (0, 0, green));
    }

    [Fact]
    public void It_leaves_out_layers_what_is_for_the_screen_and_what_lies_behind()
    {
        using var studio = new Studio();
        var (camera, _, square) = SetUp(studio);
        (square.Node.Layer, camera.LeftOut) = (16, 16);
        studio.Shows((-0.2f, 0.2f, green), (0.2f, -0.2f, blue));
        // Each of the three ways to leave something out is undone before the next, so that none
        // hides the failure of another.
        square.Node.Layer = 0;
        // Red lies at z 2 and blue at z 1, nearer to the camera. Only what is nearer than the
        // given node stays, so that node itself goes too.
        camera.Before = square.Node;
        studio.Shows((-0.2f, 0.2f, green), (0.2f, -0.2f, blue));
        camera.Before = null;
        studio.Shows((-0.2f, 0.2f, red));
        square.Node.AddComponent<ScreenOnly>();
        studio.Shows((-0.2f, 0.2f, green), (0.2f, -0.2f, blue));
    }

    [Fact]
    public void A_hidden_camera_takes_a_picture_that_stays_as_it_is()
    {
        using var studio = new Studio();
        var (camera, _, square) = SetUp(studio);
        camera.Node.Active = false;
        var photo = camera.TakePicture()!;
        square.Color = green;
        Assert.Equal(green, camera.TakePicture()!.GetPixel(10, 30));
        Assert.Equal((red, blue), (photo.GetPixel(10, 30), photo.GetPixel(30, 10)));

        // Three bytes a pixel, with rows counted as in GetPixel: row 10, column 30 is the blue one
        // from above.
        Assert.Equal([0, 0, 255], photo.ToRgb().AsSpan((10 * 40 + 30) * 3, 3).ToArray());
    }

    [Fact]
    public void A_picture_has_the_mirrors_that_it_sees_but_a_live_one_has_not()
    {
        using var studio = new Studio();
        var (mirror, plane, _) = SetUp(studio);
        var camera = new Node("photographer") { Position = new(0, 0, -100) }.AddComponent<TextureCamera>();
        camera.Target = new(40, 40, mipmaps: false);
        // The view is 0.8 units high on 40 pixels, just the plane, so pixel 10 lies near -0.2 and
        // pixel 30 near 0.2.
        camera.HalfHeight = 0.4f;
        var photo = camera.TakePicture()!;
        Assert.Equal((red, blue, green), (photo.GetPixel(10, 30), photo.GetPixel(30, 10), photo.GetPixel(30, 30)));

        // What shows its own picture would lie within itself.
        plane.Material!.MainTexture = camera.Target;
        Assert.Equal(green, camera.TakePicture()!.GetPixel(10, 30));
        plane.Material.MainTexture = mirror.Target;
        var screen = new Node("screen") { Position = new(5, 0, 0) }.AddComponent<MeshRenderer>();
        screen.Mesh = plane.Mesh;
        screen.Material = new(Shader.Unlit, camera.Target);
        studio.Shows((-0.2f, 0.2f, red));
        plane.Node.Position = new(0, 0, 1);
        screen.Node.Position = default;
        // The screen now covers the plane and shows the photographer's live picture. The plane
        // with the mirror's picture is left out of that, so green is seen where the photo had red.
        studio.Shows((-0.2f, 0.2f, green));
    }

    [Fact]
    public void A_photo_is_blank_without_a_window_and_white_where_nothing_is()
    {
        using var stage = new TestStage();
        var camera = new Node("eye").AddComponent<TextureCamera>();
        camera.Target = new(5, 3);
        var rgb = camera.TakePicture()!.ToRgb();
        // A row of 5 pixels has 15 bytes; padded to a multiple of four, the rows would make 48 in
        // all and not 45.
        Assert.Equal(5 * 3 * 3, rgb.Length);
        Assert.All(rgb, part => Assert.Equal(255, part));
    }

    [Fact]
    public void A_sprite_shows_it_in_the_shape_of_a_mask_and_keeps_the_last_picture()
    {
        using var studio = new Studio();
        var (camera, plane, square) = SetUp(studio);
        plane.Node.Active = false;
        var lowerHalf = new Texture(8, 8);
        for (var i = 0; i < 32; i++) lowerHalf.SetPixel(i % 8, i / 8, Color.White);
        var screen = studio.Add(Color.White, z: 0, page: camera.Target, size: 0.8f);
        screen.Material = new(Shader.Find("Custom/DisplayerMask")!);
        screen.Material.SetTexture("_Mask", lowerHalf);
        studio.Shows((-0.2f, 0.2f, green), (0.2f, -0.2f, blue));
        screen.Material.SetTexture("_Mask", null);
        studio.Shows((-0.2f, 0.2f, red));

        camera.Node.Destroy();
        // Destroy takes effect with the frame, and only then does the change of colour find no
        // camera to paint it.
        studio.Stage.Run(1);
        square.Color = blue;
        studio.Shows((-0.2f, 0.2f, red));
    }

    /// <summary>
    /// Puts red around 19.5, 0.5 and blue around 20.5, -0.5, so the camera at x 20 sees them meet
    /// at its middle while the window, which ends at x 1, sees neither directly.
    /// </summary>
    static (TextureCamera, MeshRenderer Plane, SpriteRenderer RedSquare) SetUp(Studio studio)
    {
        studio.Add(green, z: 9);
        var square = studio.Add(red, z: 0);
        square.Node.Position = new(19.5f, 0.5f, 2);
        studio.Add(blue, z: 0).Node.Position = new(20.5f, -0.5f, 1);
        var camera = new Node("eye") { Position = new(20, 0, -100) }.AddComponent<TextureCamera>();
        camera.Target = new(40, 40, mipmaps: false);
        var plane = new Node("plane").AddComponent<MeshRenderer>();
        plane.Mesh = Mesh.Rectangle(Rect.Around(default, new(0.8f)));
        plane.Material = new(Shader.Unlit, camera.Target);
        return (camera, plane, square);
    }
}
