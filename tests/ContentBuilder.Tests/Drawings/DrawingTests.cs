/*
 * Writes small SVG drawings, builds them with the four kinds of drawings and checks the nodes,
 * sprites, colliders and skeletons that come out, or the messages for mistakes. Draw adds a source
 * file, Build returns the messages, and Load builds without mistakes and then loads a template on
 * a test stage, so everything has to be drawn before it is called. Sizes follow one rule
 * throughout: 100 units of a drawing are 1 unit in the game, and y, which points down in SVG,
 * points up there.
 */
using Brambletown.Game;

namespace Brambletown.ContentBuilder.Tests;

/// <summary>Draws a thing, builds it, and asks the template that the game would load.</summary>
public sealed class DrawingTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("drawings").FullName;
    TestStage? stage;
    /// <summary>
    /// A field and not a local, so that the bundle stays referred to while the test looks at the
    /// sprites.
    /// </summary>
    Bundle? pictures;

    public void Dispose()
    {
        stage?.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Draw(string path, string shapes, string root = "", string view = "0 0 9 9")
    {
        path = Path.Combine(folder, "from", path);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, $"<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"{view}\" {root}>\n{shapes}\n</svg>");
    }

    /// <summary>
    /// Builds items, places, screens and effects together, as names have to differ across them too.
    /// The result is empty when there is no mistake.
    /// </summary>
    string[] Build(int texelsPerUnit = 100) => [.. Builder.Build(new(Path.Combine(folder, "from"), Path.Combine(folder, "to")) { TexelsPerUnit = texelsPerUnit }, [new ItemDrawings(), new PlaceDrawings(), new ScreenDrawings(), new EffectDrawings()])];

    /// <summary>
    /// A mistake in any drawing fails here, not just one in the drawing that is loaded.
    /// </summary>
    Node Load(string bundle, string name, int texelsPerUnit = 100)
    {
        Assert.Empty(Build(texelsPerUnit));
        stage = new(new() { ContentFolder = Path.Combine(folder, "to") });
        // Held open, as the template's pictures are in it.
        if (bundle.Contains("model")) pictures = Open("assets/sprite/toys");
        // Loading goes on while the stage runs frames, so waiting without running them would not
        // end.
        var asset = Open(bundle).Load(name);
        while (!asset.IsDone) stage.Run(frames: 1);
        return (Node)asset.Result!;
    }

    Bundle Open(string name)
    {
        var request = Bundle.Open(name);
        while (!request.IsDone) stage!.Run(frames: 1);
        return request.Result!;
    }

    /// <summary>The game paints on it and saves what was painted, so neither the ink nor the screen may decide about its size.</summary>
    [Fact]
    public void A_whole_picture_keeps_its_rectangle_on_large_screens_too()
    {
        // data-whole gives the left, the top, the width and the height of the picture, here 8 by
        // 6, far more than the 2 by 1 that is painted.
        Draw("items/toys/board.svg", """
            <g data-name="Model" data-whole="-4 -3 8 6"><rect x="-4" y="-3" width="2" height="1" fill="#FF8000" fill-opacity="0.4"/></g>
            <g data-name="Badge"><rect width="2" height="1"/></g>
            """);
        var board = Load("prefabs/model/board", "board.prefab", texelsPerUnit: 200);
        var sprite = board.Find("Model")!.GetComponent<SpriteRenderer>()!.Sprite!;
        // One texel for each unit of the drawing, although this build asks for 200 texels per
        // unit; the Badge below does follow the 200.
        Assert.Equal((8, 6, 100), (sprite.Rect.Width, sprite.Rect.Height, sprite.TexelsPerUnit));
        Assert.Equal(new(0.5f, 0.5f), sprite.Pivot);
        Assert.Equal(200, board.Find("Badge")!.GetComponent<SpriteRenderer>()!.Sprite!.TexelsPerUnit);
        var pixels = sprite.GetPlain();
        // Rows count from the bottom: the ink is in the top one, row 5 of 0 to 5, which starts at
        // byte 5 * 8 * 4 = 160. An opacity of 0.4 gives 0.4 * 255 = 102, and the colour is not
        // multiplied by it.
        Assert.Equal([255, 128, 0, 102], pixels[(5 * 8 * 4)..(5 * 8 * 4 + 4)]);
        // Just the 2 by 1 rectangle has ink; the rest of the 48 pixels must be there but clear.
        Assert.Equal(2, pixels.Chunk(4).Count(pixel => pixel[3] != 0));
    }

    [Fact]
    public void Named_groups_become_nodes_that_lie_as_they_are_drawn()
    {
        Draw("shared/shapes.svg", """<defs><g id="box"><rect width="10" height="10"/></g></defs>""");
        // Shapes outside a named group belong to the thing's own node, "Model". The white
        // rectangle comes after a named group, so it needs a node of its own, "Over", to be
        // painted on top.
        Draw("items/toys/kettle.svg", """
            <ellipse data-name="Shadow" rx="30" ry="5"/>
            <rect x="-20" y="-60" width="40" height="60" fill="red"/>
            <g transform="translate(0 -60)" fill="blue">
              <g data-name="Lid" transform="rotate(-30) scale(-1 1)" data-hidden="">
                <use href="shapes.svg#box" x="5"/>
                <g data-name="Knob" data-origin="0 -20" data-layer="ITEM_CHECK_AREA"><circle cy="-20" r="4"/></g>
              </g>
            </g>
            <rect x="-5" y="-30" width="10" height="10" fill="white"/>
            """);
        var model = Load("prefabs/model/kettle", "kettle").Find("Model")!;
        Assert.Equal(LayerConst.ITEM, model.Layer);
        Assert.Equal(new Vector2(0.4f, 0.6f), model.GetComponent<SpriteRenderer>()!.Sprite!.Size);
        // The rectangle reaches from y -60 to 0 in the drawing, which becomes 0 to 0.6.
        Assert.Equal(new Rect(new(-0.2f, 0), new(0.2f, 0.6f)), model.GetComponent<SpriteRenderer>()!.Sprite!.Bounds);

        var lid = model.Find("Lid")!;
        Assert.False(lid.Active);
        // The unnamed group's shift of -60 goes into the lid's position as 0.6. The turn changes
        // its sign with the y axis, from -30 to 30, and the mirroring stays in the scale.
        Assert.Equal((0.6f, 30, -1), (lid.LocalPosition.Y, lid.LocalRotation, lid.LocalScale.X));
        // Measured in the lid's own space: the x="5" of the use moves the box, and the turn and
        // mirroring of the node are not in the picture.
        Assert.Equal(0.05f, lid.GetComponent<SpriteRenderer>()!.Sprite!.Bounds.Min.X, 4);
        var knob = lid.Find("Knob")!;
        // data-origin puts the node 20 above the lid's origin. The circle is drawn around that
        // same point, so its picture is centred on the node.
        Assert.Equal((0.2f, 15), (knob.LocalPosition.Y, knob.Layer));
        Assert.Equal(0, knob.GetComponent<SpriteRenderer>()!.Sprite!.Bounds.Center.Y, 4);

        Assert.Equal(0, model.Depth);
        // Each step in drawing order takes 0.00001 off the depth, and what is drawn later is
        // nearer. Counting starts at the model's own picture, so the shadow drawn before it lies
        // above 0.
        Assert.Equal([0.00001, 0, -0.00001, -0.00002, -0.00003],
            new[] { model.Find("Shadow")!, model, lid, knob, model.Find("Over")! }.Select(n => Math.Round(n.Depth, 7)));
    }

    [Fact]
    public void Guides_become_colliders_and_points_and_a_thing_without_them_is_felt_where_it_is_seen()
    {
        Draw("items/toys/shelf.svg", """
            <rect width="100" height="50"/>
            <rect data-guide="" x="10" y="-20" width="60" height="40"/>
            <circle data-guide="trigger" cx="50" cy="-100" r="20"/>
            <rect data-name="Platform" data-guide="trigger" data-layer="10" x="0" y="-10" width="100" height="10"/>
            <circle data-name="SitPoint" data-guide="point" cx="30" cy="-40" r="3"/>
            """);
        Draw("items/toys/ball.svg", """<circle cy="-30" r="30"/>""");
        var shelf = Load("prefabs/model/shelf", "shelf").Find("Model")!;
        var box = shelf.GetComponent<BoxCollider>()!;
        // The guide spans x 10 to 70 and y -20 to 20, so its middle is (40, 0). An empty
        // data-guide makes a solid collider, "trigger" one that only reports.
        Assert.Equal((new Vector2(0.4f, 0), new Vector2(0.6f, 0.4f), false), (box.Offset, box.Size, box.IsTrigger));
        Assert.Equal(0.2f, shelf.GetComponent<CircleCollider>()!.Radius);
        var platform = shelf.Find("Platform")!;
        // A named guide becomes a node at the middle of its shape: x 0 to 100 and y -10 to 0 give
        // (0.5, 0.05).
        Assert.Equal((new Vector2(0.5f, 0.05f), 10), (platform.LocalPosition.XY, platform.Layer));
        Assert.Equal(new Vector2(1, 0.1f), platform.GetComponent<BoxCollider>()!.Size);
        Assert.Empty(shelf.Find("SitPoint")!.Components);
        // The ball has no guide, so its box is taken from the picture: a circle of radius 30
        // around y -30 gives an offset of 0.3 and sides of 0.6.
        var ball = Load("prefabs/model/ball", "ball").Find("Model")!.GetComponent<BoxCollider>()!;
        Assert.Equal((new Vector2(0, 0.3f), new Vector2(0.6f, 0.6f)), (ball.Offset, ball.Size));
    }

    [Fact]
    public void Frames_share_their_bounds_and_reach_whoever_shows_them()
    {
        Draw("items/toys/lamp.svg", """
            <g data-name="Blink" data-add='FrameAnimation {"interval": 0.5, "isPlaying": true}'>
              <g data-frame="off"><rect width="10" height="10"/></g>
              <g data-frame="on"><rect width="10" height="30"/></g>
            </g>
            """);
        var blink = Load("prefabs/model/lamp", "lamp").FindInTree("Blink")!;
        var book = blink.GetComponent<FrameAnimation>()!;
        Assert.Equal((0.5f, true), (book.interval, book.isPlaying));
        Assert.Equal(["off", "on"], book.assets!.sprites.Select(s => s!.Name));
        // The frames are 10 and 30 high but share one rectangle, so the picture doesn't shift when
        // the frame changes.
        Assert.Single(book.assets.sprites.Select(s => s!.Bounds).Distinct());
        Assert.Same(book.assets.sprites[0], blink.GetComponent<SpriteRenderer>()!.Sprite);
    }

    /// <summary>Its colliders, its shadow and what it shows only later are no part of the picture.</summary>
    [Fact]
    public void A_frame_shows_a_whole_thing_as_it_looks_at_first()
    {
        Draw("items/toys/duck.svg", """
            <ellipse data-name="Shadow" rx="40" ry="5"/>
            <g data-name="Model"><g data-name="Body"><rect width="10" height="20"/></g><g data-name="Crown" data-hidden=""><rect y="-50" width="10" height="20"/></g></g>
            <rect data-guide="solid" x="-30" width="60" height="60"/>
            """);
        Draw("items/toys/menu.svg", """<g data-name="Icons" data-add="SpriteAssets"><g data-frame="duck"><use href="duck.svg" transform="scale(2)"/></g></g>""");
        var icon = Load("prefabs/model/menu", "menu").FindInTree("Icons")!.GetComponent<SpriteAssets>()!.GetSprite("duck")!;
        // The body of 10 by 20 at twice its size gives 0.2 by 0.4. The shadow alone would have
        // made the icon 1.6 wide, and the hidden crown would have made it higher.
        Assert.Equal(new(0.2f, 0.4f), icon.Size);
    }

    [Fact]
    public void Of_an_effect_only_the_particles_are_seen()
    {
        Draw("effects/efc_snow.svg", """
            <g data-name="Flakes" data-add='ParticleEmitter {"Burst": 5}'><circle data-frame="small" r="3"/><circle data-frame="large" r="6"/></g>
            """);
        var flakes = Load("assets/effect/efc_snow", "efc_snow").Find("Flakes")!;
        // Frames of an emitter are the pictures of its particles. Without this they would also
        // stand still in the middle of the effect.
        Assert.Equal(2, flakes.GetComponent<ParticleEmitter>()!.Sprites.Count);
        Assert.Null(flakes.GetComponent<SpriteRenderer>());
    }

    [Fact]
    public void A_thing_drawn_wholly_in_named_groups_is_felt_where_it_is_shown()
    {
        const string box = """
            <ellipse data-name="Shadow" rx="90" ry="9"/>
            <g data-name="Close" HIDDEN transform="translate(10 0)"><rect x="-30" y="-40" width="60" height="40"/>
              <g data-name="Lid" transform="translate(0 -40) scale(2)"><rect x="-5" y="-10" width="10" height="10"/></g></g>
            <g data-name="Open" data-hidden=""><rect x="-30" y="-200" width="60" height="200"/></g>
            """;
        Draw("items/toys/box.svg", box.Replace("HIDDEN", "data-hidden=''"));
        // With both groups hidden nothing is left to take the box from, and a thing that can't be
        // felt must be told.
        Assert.StartsWith("items/toys/box.svg: all of it is hidden at first", Assert.Single(Build()));
        Draw("items/toys/box.svg", box.Replace("HIDDEN", ""));
        var felt = Load("prefabs/model/box", "box").Find("Model")!.GetComponent<BoxCollider>()!;
        // The closed box spans x -20 to 40 and y -40 to 0; its lid, at twice its size, reaches up
        // to y -60. Together that is 0.6 by 0.6 around (0.1, 0.3). The wide shadow and the hidden
        // open box would have made it larger.
        Assert.Equal([0.1, 0.3, 0.6, 0.6], new[] { felt.Offset.X, felt.Offset.Y, felt.Size.X, felt.Size.Y }.Select(number => Math.Round(number, 4)));
    }

    [Fact]
    public void A_board_is_told_that_would_drop_what_is_put_back_onto_it()
    {
        const string shelf = """
            <rect y="-20" width="90" height="20"/>
            <g data-name="Platform"><rect data-guide="solid" y="-100" width="90" height="HEIGHT"/><rect data-name="Board" data-guide="solid" y="-20" width="90" height="1"/></g>
            """;
        // The area starts at y -100, so a height of 86 ends it at -14, just 6 below the board's
        // line at -20, which is told. With 90 it ends 10 below the line, which is enough.
        Draw("items/toys/shelf.svg", shelf.Replace("HEIGHT", "86"));
        Assert.StartsWith("items/toys/shelf.svg: the area of 'Platform' ends too close below a board's line", Assert.Single(Build()));
        Draw("items/toys/shelf.svg", shelf.Replace("HEIGHT", "90"));
        Assert.Empty(Build());
    }

    /// <summary>
    /// The last value is the sprite seen at first. A loose shape beside the frames is the thing's
    /// own picture, named after the file. A named group shows itself, so the model shows no sprite.
    /// A shadow alone is no such picture, so the first frame appears, and data-shown asks for that
    /// frame in spite of the named group.
    /// </summary>
    [Theory]
    [InlineData("", "<rect width='50' height='50'/>", "till")]
    [InlineData("", "<g data-name='Case'><rect width='50' height='50'/></g>", null)]
    [InlineData("", "<g data-name='Shadow'><rect width='50' height='5'/></g>", "0")]
    [InlineData("data-shown=''", "<g data-name='Front'><rect width='50' height='50'/></g>", "0")]
    public void A_sprite_set_on_the_model_is_shown_only_where_it_is_the_thing_itself(string setting, string besides, string? shown)
    {
        Draw("items/toys/till.svg", $"""<g data-name="Model" data-add="SpriteAssets" {setting}><rect data-frame="0" width="9" height="9"/>{besides}</g>""");
        var model = Load("prefabs/model/till", "till").Find("Model")!;
        Assert.Equal(shown, model.GetComponent<SpriteRenderer>()?.Sprite?.Name);
        Assert.NotNull(model.GetComponent<SpriteAssets>()!.GetSprite("0"));
        Assert.Null(model.Find("Over"));
    }

    [Theory]
    [InlineData("round")]
    [InlineData("bars")]
    [InlineData("cards")]
    public void A_display_of_shared_digits_shows_its_places_and_nothing_behind_them(string style)
    {
        Draw("items/toys/till.svg", $"""<g data-name="Num" data-add="SpriteAssets"><use href="digits.svg#{style}"/><use href="digits.svg#{style}-x3"/></g>""");
        // The project's real digits, so a change to that drawing is tested here as well.
        File.Copy(Path.Combine(ProjectContent.Folder, "shared", "digits.svg"), Path.Combine(folder, "from", "digits.svg"));
        var num = Load("prefabs/model/till", "till").FindInTree("Num")!;
        // If the node showed one of its digits itself, that digit would stand behind the three
        // places.
        Assert.Null(num.GetComponent<SpriteRenderer>());
        GameUtil.SetNum(num, num.GetComponent<SpriteAssets>()!, -97);
        // The sign takes up a place of its own, so -97 fills all three.
        Assert.Equal(["-", "9", "7"], num.Children.Select(place => place.GetComponent<SpriteRenderer>()!.Sprite!.Name));
    }

    [Fact]
    public void A_wide_backdrop_is_cut_into_strips_that_meet_and_know_their_neighbours()
    {
        // The gradient repeats about every 37 units (0.0031 of 12003), so a strip that was shifted
        // or stretched would show different colours at the cut.
        Draw("places/map7.svg", """
            <linearGradient id="sky" x2="0.0031" spreadMethod="repeat"><stop stop-color="red"/><stop offset="1" stop-color="blue"/></linearGradient>
            <g data-name="Texture"><rect x="5" width="12003" height="20" fill="url(#sky)"/><g data-name="Front"><circle r="9"/></g></g>
            """);
        var texture = Load("prefabs/map/map7", "Map7").Find("Texture")!;
        // The first strip stays on the node itself, and the others hang below it as "Over".
        var strips = texture.Children.Where(node => node.Name == "Over").Prepend(texture).ToList();
        // The strips are later nodes but belong to a picture that is drawn before "Front", so
        // every one of them must stay behind it.
        Assert.All(strips, strip => Assert.True(strip.Depth > texture.Find("Front")!.Depth));
        var sprites = strips.ConvertAll(strip => strip.GetComponent<SpriteRenderer>()!.Sprite!);
        // 12003 texels don't fit into two textures of 4096, but do fit into three.
        Assert.Equal(3, sprites.Count);
        Assert.All(sprites, sprite => Assert.InRange(sprite.Texture.Width, 1, 4096));
        Assert.Equal((0.05, 120.08), (Math.Round(sprites[0].Bounds.Min.X, 3), Math.Round(sprites[^1].Bounds.Max.X, 3)));
        foreach (var (left, right) in sprites.Zip(sprites.Skip(1)))
        {
            // Neighbours overlap by about 0.0001 units, a hundredth of a texel: enough to leave no
            // gap between them, too little to be seen.
            Assert.InRange(left.Bounds.Max.X - right.Bounds.Min.X, 0.00005f, 0.0002f);
            // Both textures hold the same texels on either side of the cut.
            var (cutAtLeft, cutAtRight) = ((int)(left.Rect.X + left.Rect.Width), (int)right.Rect.X);
            // Compares 16 texels on either side, since filtering at the edge of a strip reads
            // beyond it. Different texels there would show as a seam.
            for (var x = -16; x < 16; x++) Assert.Equal(left.Texture.GetPixel(cutAtLeft + x, 9), right.Texture.GetPixel(cutAtRight + x, 9));
        }
    }

    /// <summary>A small machine shows a black bar in the place of a wider texture.</summary>
    [Fact]
    public void A_thing_as_wide_as_a_place_is_cut_into_strips_too()
    {
        Draw("items/toys/rails.svg", """<rect width="4500" height="20" fill="red"/>""");
        var sprites = Load("prefabs/model/rails", "rails").GetComponentsInTree<SpriteRenderer>().Select(part => part.Sprite!).ToList();
        // 4500 units of the drawing are 45 in the game. The tolerance leaves room for the tiny
        // overlaps of the strips.
        Assert.Equal(45, sprites.Sum(sprite => sprite.Bounds.Size.X), 0.01f);
        Assert.All(sprites, sprite => Assert.InRange(sprite.Texture.Width, 1, 4096));
    }

    [Fact]
    public void A_place_names_the_items_that_stand_in_it()
    {
        Draw("places/map7.svg", """
            <g data-name="SceneLayer"><g data-name="Item">
              <g data-item="shelf" transform="translate(300 900)"><g data-item="ball,front,2" transform="translate(10 -50)"/></g>
            </g></g>
            """, "data-origin=\"0 1024\"");
        // The whole value of data-item becomes the name of the node, place and number included.
        var items = Load("prefabs/map/map7", "Map7").Find("SceneLayer/Item")!;
        var ball = items.Find("shelf/ball,front,2")!.Position;
        // The shifts add up to (310, 850). With the origin at y 1024, the height is 1024 - 850 =
        // 174, so 1.74.
        Assert.Equal((3.1f, 1.74f), (ball.X, MathF.Round(ball.Y, 4)));
    }

    [Fact]
    public void Things_are_as_bright_as_their_place_but_for_what_shines_itself()
    {
        Draw("items/toys/candle.svg", """
            <rect width="9" height="40"/>
            <g data-name="Light" data-shader="Sprites/Default"><circle r="9"/><g data-name="Spark"><circle r="3"/></g></g>
            <g data-name="Foot"><rect width="20" height="5"/></g>
            <g data-name="Sticker" data-add="SpriteRenderer"/>
            """);
        var model = Load("prefabs/model/candle", "candle").Find("Model")!;
        // The spark takes the shader over from the group around it, while the foot beside that
        // group is lit again. The sticker has no shape at all, just a renderer that was added, and
        // it must be lit like the rest.
        Assert.Equal(["Sprites/Lit", "Sprites/Default", "Sprites/Default", "Sprites/Lit", "Sprites/Lit"],
            new[] { "", "Light", "Light/Spark", "Foot", "Sticker" }.Select(path => (path == "" ? model : model.Find(path)!).GetComponent<SpriteRenderer>()!.Material!.Shader.Name));
    }

    [Fact]
    public void A_screen_is_seen_from_its_middle_and_its_widgets_keep_to_their_corners()
    {
        Draw("screens/AskView.svg", """
            <rect data-name="Shade" width="200" height="100"/>
            <g data-name="BtnClose" data-anchor="right top" data-touch="" transform="translate(180 20)">
              <g data-name="Glow"><circle r="9"/></g>
              <circle r="8"/>
            </g>
            <g data-name="List" data-size="50 40" data-add='ScrollView {"Content": "Content"}'><g data-name="Content" data-size="50 90"/></g>
            """, view: "0 0 200 100");
        var screen = Load("prefabs/ui/askview", "AskView");
        var button = screen.Find("BtnClose")!;
        // The view's middle is (100, 50), so (180, 20) lies 80 to the right of it and 30 above.
        // The anchored position counts from the right top corner, (200, 0), which gives (-20,
        // -20).
        Assert.Equal((new Vector2(80, 30), new Vector2(-20, -20)), (button.LocalPosition.XY, button.GetComponent<WidgetBox>()!.AnchoredPosition));
        // What lies behind its own picture needs that picture to be drawn after it.
        Assert.Equal(["Glow", "Over"], button.Children.Select(c => c.Name));
        // The button's own picture has moved to "Over", so data-touch has to follow it there. The
        // shade didn't ask for touches and must let them through.
        Assert.True(button.Find("Over")!.GetComponent<Image>()!.TakesTouches);
        Assert.False(screen.Find("Shade")!.GetComponent<Image>()!.TakesTouches);
        // The text "Content" in data-add is resolved to the node of that name below the list.
        Assert.Equal(new Vector2(50, 90), screen.Find("List")!.GetComponent<ScrollView>()!.Content!.Size);
    }

    [Fact]
    public void Groups_are_bones_where_key_frames_move_them()
    {
        Draw("items/toys/cat.svg", """
            <g data-name="Cat" data-skeleton="">
              <g data-name="Tail" transform="translate(40 -20)"><rect width="60" height="10"/></g>
              <circle cy="-30" r="30"/>
            </g>
            """);
        // A line at the margin starts an animation with its length in seconds. The lines below it
        // name a bone, what moves and pairs of time:value, or an event with its time.
        File.WriteAllText(Path.Combine(folder, "from/items/toys/cat.keys"), """
            sleep 2   # it only breathes
              Cat height 0:1 1:1.1 2:1
            wag 1
              Tail turn linear 0:0 1:90
              Tail y 0:0 1:50
              event 0.5 swish 3
            """);
        var cat = Load("prefabs/model/cat", "cat").FindInTree("Cat")!.GetComponent<SkeletalAnimation>()!;
        Assert.Equal(["sleep", "wag"], cat.Data!.animations.Select(a => a.name));
        // Bone 0 is the cat itself, so 1 is the tail, which lies where its group was shifted to.
        Assert.Equal((0.4f, 0.2f), (cat.Data.bones[1].x, cat.Data.bones[1].y));
        // Halfway between 0 and 90 degrees is 45. The shift of 50 units is 0.5 in the game, so
        // half of it is 0.25; this track doesn't say "linear", but its curve passes through the
        // middle as well.
        Assert.Equal((45, 0.25f), (cat.Data.animations[1].tracks[0].At(0.5f), cat.Data.animations[1].tracks[1].At(0.5f)));
        // The circle and the tail's rectangle are one part each.
        Assert.Equal(2, cat.Data.parts.Count(p => p.sprite != null));

        File.WriteAllText(Path.Combine(folder, "from/items/toys/cat.keys"), "wag 1\n  Ear turn 0:1\n  Tail spin 0:1\n  Tail turn 0:1 0:2");
        // One message each for the bone Ear, which doesn't exist, the unknown movement "spin" and
        // the two keys at time 0.
        Assert.Equal(3, Build().Length);
    }

    [Fact]
    public void A_skeleton_in_a_thing_is_lit_wears_skins_and_leads_its_followers()
    {
        Draw("items/toys/owl.svg", """
            <g data-name="Spine" data-skeleton="" data-look='{"StartAnimation": "nod"}'>
              <g data-name="Head" data-origin="0 -50">
                <circle cy="-50" r="50"/>
                <g data-skin="awake" data-shader="Sprites/Default"><circle cy="-50" r="9"/></g>
                <g data-skin="asleep" data-hidden=""><g data-name="Cap"><rect y="-300" width="9" height="9"/></g></g>
              </g>
            </g>
            <circle data-name="HatPoint" data-guide="point" cy="-100" r="4" data-add='BoneFollower {"Bone": "Head"}'/>
            <g data-name="Spare" data-skeleton="" data-hidden=""><g data-name="Head"/><rect data-guide="" width="9" height="9"/></g>
            """);
        File.WriteAllText(Path.Combine(folder, "from/items/toys/owl.keys"), "nod 1\n  Head turn 0:90");
        var owl = Load("prefabs/model/owl", "owl").Copy();
        var figure = owl.Find("Model/Spine")!.GetComponent<SkeletalAnimation>()!;
        // The awake skin's shader differs from that of the rest, so the figure needs two
        // materials, in drawing order.
        Assert.Equal([ShaderConst.LIT, ShaderConst.UNLIT], figure.Materials.Select(material => material!.Shader.Name));
        // The point lies 50 above the head's origin. The head turns by 90 degrees to the left,
        // which carries the point to 0.5 left of the middle.
        Assert.Equal(-0.5f, owl.Find("Model/HatPoint")!.Position.X, 3);
        // The circle is as wide after the turn as before. The cap is hidden at first and must not
        // count.
        Assert.Equal(1, figure.Bounds.Size.X, 0.1f);
        Assert.Equal(1, owl.Find("Model")!.GetComponent<BoxCollider>()!.Size.Y, 0.1f);
        // A hidden skeleton keeps its guide as a collider, on a node that is switched off.
        Assert.True(owl.Find("Model/Spare") is { Active: false } spare && spare.GetComponent<BoxCollider>() != null);
        figure.SetSkin("asleep");
        // Poses the figure again with the new skin without letting time pass, before its bounds
        // are read.
        figure.Update(0);
        // The cap's far edge is 250 above the head's origin, so the turn puts it at -2.5. With the
        // circle's right edge at 0.5 that makes 3.
        Assert.Equal(3, figure.Bounds.Size.X, 0.1f);
    }

    /// <summary>
    /// The key frames hold the one animation "nod", so "fly" can't be found. Each drawing has one
    /// mistake, and a second message that merely followed from it would fail the test.
    /// </summary>
    [Theory]
    [InlineData("""<g data-name="S" data-skeleton=""><circle data-name="Tip" data-guide="point" r="4"/></g>""", "'Tip' is a bone and no node")]
    [InlineData("""<g data-name="S" data-skeleton=""/><g data-name="Hat" data-add='BoneFollower {"Bone": "Ear"}'/>""", "'Hat' follows 'Ear'")]
    [InlineData("""<g data-name="S" data-skeleton="" data-look='{"StartAnimation": "fly"}'/>""", "starts with 'fly', but its key frames have only nod")]
    [InlineData("""<g data-name="S" data-skeleton=""><g data-name="Jaw" data-section="front"/></g>""", "the section 'front' is no whole number")]
    [InlineData("""<g data-name="Front" data-add='SkeletonPartsRenderer {"Section": 2}'/>""", "'Front' draws section 2")]
    [InlineData("""<g data-skin="on"><circle r="9"/></g>""", "the skin 'on' lies in no skeleton")]
    public void What_a_skeleton_cant_do_is_told(string drawn, string told)
    {
        Draw("items/toys/owl.svg", drawn);
        File.WriteAllText(Path.Combine(folder, "from/items/toys/owl.keys"), "nod 1");
        Assert.Contains(told, Assert.Single(Build()));
    }

    [Theory]
    [InlineData("items/house/lamp.svg")]
    [InlineData("places/lamp.svg")]
    public void A_name_is_given_once_over_all_folders(string twin)
    {
        Draw("items/toys/lamp.svg", """<circle r="9"/>""");
        Draw(twin, """<circle r="5"/>""");
        var error = Assert.Single(Build());
        // The message has to name both files, in whichever order.
        Assert.Contains("items/toys/lamp.svg", error);
        Assert.Contains(twin, error);
    }

    [Fact]
    public void Pictures_of_a_folder_have_names_of_their_own_but_every_set_may_have_the_same()
    {
        const string digits = """<g data-name="Digits" data-add="FrameAnimation"><rect data-frame="0" width="{0}" height="9"/></g>""";
        Draw("items/toys/clock.svg", string.Format(digits, 10));
        Draw("items/toys/scales.svg", string.Format(digits, 20));
        // Both things have a frame "0" in a set called Digits. 0.2 shows that the scales got their
        // own of width 20 and not the clock's of width 10.
        Assert.Equal(0.2f, Load("prefabs/model/scales", "scales").FindInTree("Digits")!.GetComponent<FrameAnimation>()!.assets!.sprites[0]!.Size.X);

        // A group's picture is named after its file and itself, so the Lid in kettle.svg becomes
        // 'kettle_lid' and clashes with the drawing of that name.
        Draw("items/toys/kettle.svg", """<g data-name="Lid"><circle r="9"/></g>""");
        Draw("items/toys/kettle_lid.svg", """<circle r="5"/>""");
        Assert.Equal("items/toys/kettle_lid.svg: a picture is named 'kettle_lid' like one in items/toys/kettle.svg; "
            + "give one of the two another name with data-sprite", Assert.Single(Build()));
    }

    [Theory]
    [InlineData("items/bakery/oven.svg")]
    [InlineData("shared/oven.svg")]
    public void Two_drawings_with_one_name_are_told_also_when_the_first_is_built_already(string second)
    {
        Draw("items/toys/oven.svg", """<circle r="9"/>""");
        // Builds the first drawing on its own, so the next build could pass it over as unchanged.
        // The clash has to be noticed even then.
        Assert.Empty(Build());
        Draw(second, """<circle r="5"/>""");
        Assert.Contains(Build(), error => error.Contains("items/toys") && error.Contains(Path.GetDirectoryName(second)!.Replace('\\', '/')) && error.Contains("another name"));
    }

    [Fact]
    public void Mistakes_are_told_with_their_line_all_in_one_run()
    {
        Draw("items/toys/a.svg", """
            <use href="#nowhere"/>
            <g data-name="Slanted" transform="skewX(20)"><rect width="9" height="9"/></g>
            <g data-name="Odd" data-layer="CELLAR" data-add='Unheard {"x":1} FrameAnimation {"speed":2}'><rect width="9" height="9"/></g>
            <g data-name="Door" data-add="Knocker"><g data-name="Bell"/></g>
            <g data-name="Icons" data-add="SpriteAssets"><g data-frame="bag"><use href="c.svg#bag"/></g><use data-frame="hat" href="#hat"/></g>
            """);
        Draw("items/toys/b.svg", "<rect");
        var errors = Build();
        // The count is made up of the missing '#nowhere', the slanted group, three for "Odd" (its
        // layer, the component Unheard and the field speed), the Knocker without its rope, the two
        // missing pictures of "Icons" and the broken b.svg. One mistake must not hide the next.
        Assert.Equal(9, errors.Length);
        Assert.Contains("items/toys/a.svg:2: '#nowhere' is used but drawn nowhere", errors);
        Assert.Contains("items/toys/a.svg:6: 'c.svg#bag' is used but drawn nowhere", errors);
        Assert.Contains("items/toys/a.svg:6: '#hat' is used but drawn nowhere", errors);
        Assert.Contains(errors, e => e.StartsWith("items/toys/a.svg:4: there is no layer 'CELLAR'"));
        Assert.Contains("items/toys/a.svg: the Knocker of 'Door' needs 'Bell/Rope' below it; name a group so", errors);
        Assert.Contains(errors, e => e.StartsWith("items/toys/b.svg: "));
    }
}

/// <summary>
/// A component for the test alone, which a drawing asks for by name in data-add. The drawing has a
/// Bell but no Rope in it, so just the second path is told.
/// </summary>
[Needs("Bell", "Bell/Rope")]
public class Knocker : Component;
