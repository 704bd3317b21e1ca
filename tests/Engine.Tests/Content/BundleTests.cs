/*
 * Writes bundles with BundleWriter into a temporary folder and reads them back with Bundle,
 * comparing what was stored with what returns. The usual path is to build nodes, sprites or
 * materials, Add them, Save, and go through OpenAnew, which replaces the stage so that nothing
 * already loaded can answer. The stage is a field that changes during a test, so its log holds
 * only what happened since the last OpenAnew. Several tests watch memory instead: when texture
 * pages are unpacked, how openers share them and when they are freed.
 */
namespace Brambletown.Engine.Tests;

public sealed class BundleTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("bundles").FullName;
    TestStage stage;

    public BundleTests() => stage = NewStage();

    /// <summary>
    /// The stage goes before the folder, since it was given that folder as its content. Some tests
    /// have disposed of the stage themselves by now, so TestStage has to bear a second Dispose.
    /// </summary>
    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    TestStage NewStage() => new(new() { ContentFolder = folder });

    /// <summary>Forgets all that is in memory, so that only the file can answer.</summary>
    Bundle? OpenAnew(string name)
    {
        // The old stage is gone before the new one begins, and the static Bundle.Open then works
        // with the new one. A bundle opened before this call doesn't count as open afterwards.
        stage.Dispose();
        stage = NewStage();
        return Bundle.Open(name).Result;
    }

    /// <summary>
    /// Four bytes a pixel: 4 × 2 × 4 = 32, each set to the shade.
    /// </summary>
    static Texture NewPage(byte shade = 9) => new(4, 2, [.. Enumerable.Repeat(shade, 32)]);

    [Fact]
    public void A_template_comes_back_as_it_was()
    {
        var root = Node.NewTemplate("Lamp");
        root.Layer = 9;
        // The literal is a double; a float would round it to about -105.0000076.
        root.LocalPosition = new(1, 2, -105.00001);
        // Both children are called "Up", so a path can't tell them apart and only their order and
        // the references themselves can.
        var first = new Node("Up", root) { LocalRotation = 30, LocalScale = new(-1, 2, 1) };
        var second = new Node("Up", root) { Active = false };
        var page = NewPage();
        var sprite = new Sprite("glow", page, new(1, 0, 2, 2), new(0.5f, 0), 200);
        var lantern = second.AddComponent<Lantern>();
        var other = first.AddComponent<Lantern>();
        other.speed = 3;
        other.Enabled = false;
        // This is the second Lantern on the first node. The reference must come back to that one
        // and not to the disabled Lantern before it.
        lantern.neighbour = first.AddComponent<Lantern>();
        lantern.post = root;
        lantern.picture = sprite;
        lantern.album = new() { Name = "glows", sprites = [sprite, null] };
        // The album refers to itself, so writer and reader must remember what they have already
        // met or they would never finish.
        lantern.album.next = lantern.album;

        var writer = new BundleWriter("prefabs/model/lamp");
        writer.Add("lamp.prefab", root);
        writer.Save(folder);

        // The bundle was saved as "lamp" and the asset as "lamp.prefab": letter case doesn't
        // matter in either name, and the asset's extension may be left out.
        var read = Assert.IsType<Node>(OpenAnew("prefabs/model/Lamp")!.Load("LAMP").Result);
        Assert.True(read.IsTemplate);
        Assert.Equal(("Lamp", 9, root.LocalPosition), (read.Name, read.Layer, read.LocalPosition));
        Assert.Equal(["Up", "Up"], read.Children.Select(c => c.Name));
        var (up, hidden) = (read.Children[0], read.Children[1]);
        Assert.Equal((30, first.LocalScale, true), (up.LocalRotation, up.LocalScale, up.Active));
        Assert.False(hidden.Active);
        var lanterns = up.GetComponents<Lantern>();
        Assert.Equal((3, false, true), (lanterns[0].speed, lanterns[0].Enabled, lanterns[1].Enabled));
        var back = hidden.GetComponent<Lantern>()!;
        Assert.Same(lanterns[1], back.neighbour);
        Assert.Same(read, back.post);
        // The sprite was reached twice, through the picture and through the album, and must still
        // be one object.
        Assert.Same(back.picture, back.album!.sprites[0]);
        Assert.Null(back.album.sprites[1]);
        Assert.Same(back.album, back.album.next);
        Assert.Equal("glows", back.album.Name);
        Assert.Equal(("glow", sprite.Rect, sprite.Pivot, 200), (back.picture!.Name, back.picture.Rect, back.picture.Pivot, back.picture.TexelsPerUnit));
        Assert.Equal(page.Pixels, back.picture.Texture.Pixels);
        Assert.Empty(stage.Logged);
    }

    [Fact]
    public void What_another_bundle_has_is_taken_from_there()
    {
        var sprites = new BundleWriter("assets/sprite/toys");
        var bear = new Sprite("bear", NewPage(), new(0, 0, 4, 2), Vector2.Zero);
        sprites.Add(bear);
        sprites.Save(folder);
        var template = Node.NewTemplate("Bear");
        template.AddComponent<Lantern>().picture = bear;
        var writer = new BundleWriter("prefabs/model/bear");
        // Tells the writer what the other bundle holds before the template is added, so that the
        // bear's sprite becomes a reference to "assets/sprite/toys" and isn't stored again.
        writer.Uses(sprites);
        writer.Add("bear.prefab", template);
        writer.Save(folder);
        Assert.Equal(["assets/sprite/toys"], writer.Needs);

        // Toys is opened first and stays open on the same stage, which lets the second bundle find
        // its sprite there.
        var toys = OpenAnew("assets/sprite/toys")!;
        var bundle = Bundle.Open("prefabs/model/bear").Result!;
        var read = (Node)bundle.Load("bear.prefab").Result!;
        Assert.Same(Assert.Single(toys.GetAll<Sprite>()), read.GetComponent<Lantern>()!.picture);
        Assert.Empty(bundle.GetAll<Sprite>());

        // Opening anew forgets toys. The template still loads, but without its picture and with
        // one line in the log.
        read = (Node)OpenAnew("prefabs/model/bear")!.Load("bear.prefab").Result!;
        Assert.Null(read.GetComponent<Lantern>()!.picture);
        Assert.Contains("isn't open", Assert.Single(stage.Logged).Message);
    }

    [Fact]
    public void A_damaged_cut_or_missing_file_is_no_result_and_no_crash()
    {
        var writer = new BundleWriter("a");
        // The squares are cut to a byte, so 16 × 16 = 256 is stored as 0.
        writer.Add("table.bytes", new BytesAsset([.. Enumerable.Range(0, 300).Select(i => (byte)(i * i))]));
        writer.Save(folder);
        var path = Path.Combine(folder, "a.bundle");
        var sound = File.ReadAllBytes(path);
        // The sound file has to open first, or the failures below would prove nothing.
        Assert.Equal(300, ((BytesAsset)OpenAnew("a")!.Load("table").Result!).Bytes.Length);

        // Goes through every position of the file. At an even one that byte is changed, at an odd
        // one the file is cut just before it: at 4 flips bits in the fifth byte, at 5 keeps five
        // bytes.
        for (var at = 0; at < sound.Length; at++)
        {
            var damaged = sound.ToArray();
            damaged[at] ^= 0x41;
            File.WriteAllBytes(path, at % 2 == 0 ? damaged : sound[..at]);
            Assert.Null(OpenAnew("a"));
            // OpenAnew made a new stage, so exactly one error belongs to this round.
            Assert.Equal(LogLevel.Error, Assert.Single(stage.Logged).Level);
        }
        File.WriteAllBytes(path, sound);
        // The file is sound again, so these fail by name alone: one that doesn't exist, an empty
        // one, one that leaves the folder and a full path.
        foreach (var name in new[] { "b", "", "../a", Path.Combine(folder, "a") }) Assert.Null(OpenAnew(name));
    }

    [Fact]
    public void A_closed_bundle_leaves_what_was_loaded()
    {
        var writer = new BundleWriter("a");
        writer.Add(new Sprite("bear", NewPage(), new(0, 0, 4, 2), Vector2.Zero));
        writer.Save(folder);
        var bundle = OpenAnew("a")!;
        var sprite = Assert.Single(bundle.GetAll<Sprite>());
        // Closing empties the bundle for later questions, yet the sprite already handed out keeps
        // its texture and can still unpack it.
        bundle.Close();
        Assert.Empty(bundle.GetAll<Sprite>());
        Assert.Null(bundle.Load("bear").Result);
        Assert.Equal(9, sprite.Texture.Pixels[0]);
    }

    [Fact]
    public void A_page_is_unpacked_when_it_is_first_needed()
    {
        const int Side = 1024;
        // The two pages take 4 MiB each when unpacked, 1024 × 1024 × 4 bytes. Their pixels are all
        // zero, so they can be packed very small.
        var template = Node.NewTemplate("Bear");
        var writer = new BundleWriter("a");
        foreach (var name in (string[])["shown", "hidden"])
        {
            var page = new Texture(Side, Side, new byte[Side * Side * 4]) { Name = name };
            new Node(name, template) { Active = name == "shown" }.AddComponent<SpriteRenderer>().Sprite = new(name, page, new(0, 0, 4, 2), Vector2.Zero);
        }
        writer.Add("bear", template);
        writer.Save(folder);
        var before = GC.GetTotalAllocatedBytes(precise: true);
        var bear = ((Node)OpenAnew("a")!.Load("bear").Result!).Copy();
        // Opening, loading and copying together must allocate no more than one unpacked page would
        // take, which leaves no room for unpacking both.
        Assert.InRange(GC.GetTotalAllocatedBytes(precise: true) - before, 0, Side * Side * 4);

        using var screen = new HiddenScreen(64, 64);
        stage.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        Bundle.PrepareToShow(bear);
        // In tree order, "shown" has been unpacked and "hidden", whose node isn't active, still
        // waits.
        Assert.Equal([false, true], bear.GetComponentsInTree<SpriteRenderer>().Select(renderer => renderer.Sprite!.Source.Texture.IsPacked));
        // Done here because the screen is disposed of when the method ends, and the stage's
        // drawing was opened on it.
        stage.Dispose();
    }

    [Fact]
    public void Only_small_pages_wait_until_they_come_into_view()
    {
        var template = Node.NewTemplate("Room");
        var writer = new BundleWriter("a");
        // The camera stays at the origin, so "near" is in view and the two at x = 50 are not.
        foreach (var (name, side, x) in new[] { ("near", 64, 0), ("far", 64, 50), ("large", 1024, 50) })
            new Node(name, template) { LocalPosition = new(x, 0, 0) }.AddComponent<SpriteRenderer>().Sprite = new(new Texture(side, side) { Name = name });
        writer.Add("room", template);
        writer.Save(folder);
        var room = ((Node)OpenAnew("a")!.Load("room").Result!).Copy();
        new Node("Camera").AddComponent<Camera>();
        using var screen = new HiddenScreen(64, 64);
        stage.Host.Drawing.Open(HiddenScreen.GetProcAddress, isGles: false);
        Bundle.PrepareToShow(room);
        // "near" is unpacked because it is in view and "large" because of its size; only "far",
        // small and out of view, stays packed.
        Assert.Equal([false, true, false], room.GetComponentsInTree<SpriteRenderer>().Select(renderer => renderer.Sprite!.Source.Texture.IsPacked));
        stage.Dispose();
    }

    [Fact]
    public void A_bundle_is_shared_while_it_is_open_and_begins_packed_again_afterwards()
    {
        var writer = new BundleWriter("a");
        writer.Add(new Sprite("bear", NewPage(), new(0, 0, 4, 2), Vector2.Zero));
        writer.Save(folder);
        // Both openers get the same content, which stays until each of them has closed.
        var (first, second) = (OpenAnew("a")!, Bundle.Open("a").Result!);
        var page = PageOf(first);
        page.GetPixel(0, 0);
        first.Close();
        // A second Close by the same opener must not count, or it would take away the share that
        // second still holds and third would get another page.
        first.Close();
        var third = Bundle.Open("a").Result!;
        Assert.Same(page, PageOf(third));
        second.Close();
        third.Close();
        // With second and third closed nobody has the bundle open, so the next opening reads it
        // afresh and its page is packed.
        Assert.True(PageOf(Bundle.Open("a").Result!).IsPacked);

        static Texture PageOf(Bundle bundle) => bundle.GetAll<Sprite>()[0].Texture;
    }

    [Fact]
    public void A_template_s_sprites_share_an_excerpt_and_the_rest_of_their_page_stays_packed()
    {
        var page = new Texture(512, 512, new byte[512 * 512 * 4]);
        var template = Node.NewTemplate("Bear");
        // Two small frames in opposite parts of a 512 × 512 page, so one rectangle around both
        // would cover most of it.
        Sprite[] frames = [new("0", page, new(2, 2, 20, 20), default), new("1", page, new(400, 400, 20, 20), default)];
        template.AddComponent<Lantern>().album = new() { Name = "frames", sprites = [.. frames] };
        var writer = new BundleWriter("a");
        writer.Add("bear", template);
        writer.Add(new Sprite("sofa", page, new(30, 2, 360, 500), default));
        writer.Save(folder);

        var bundle = OpenAnew("a")!;
        var sofa = bundle.GetAll<Sprite>().Single(sprite => sprite.Name == "sofa");
        var read = ((Node)bundle.Load("bear").Result!).GetComponent<Lantern>()!.album!.sprites;
        // An excerpt for two frames of 20 × 20 needs little room: at least one frame's width and
        // far less than the page's 512.
        Assert.InRange(read[0]!.Source.Texture.Width, 20, 100);
        Assert.Same(read[0]!.Source.Texture, read[1]!.Source.Texture);
        Assert.Same(sofa.Texture, sofa.Source.Texture);
        Assert.Same(sofa.Texture, read[0]!.Source.Texture);
    }

    [Fact]
    public void What_nobody_holds_any_more_is_freed()
    {
        var template = Node.NewTemplate("Bear");
        template.AddComponent<SpriteRenderer>().Sprite = new("bear", NewPage(), new(0, 0, 4, 2), Vector2.Zero);
        var writer = new BundleWriter("a");
        writer.Add("bear", template);
        writer.Save(folder);
        // The bundle, the copy and the sprite are held only by Visit's own variables. They are
        // gone once it returns, whereas variables of this method could keep them alive during the
        // collection.
        var page = Visit();
        // On a busy machine the thread that has read it may not have let go yet.
        Assert.True(SpinWait.SpinUntil(() => { GC.Collect(); return !page.IsAlive; }, TimeSpan.FromSeconds(10)));

        WeakReference Visit()
        {
            var bundle = OpenAnew("a")!;
            var bear = ((Node)bundle.Load("bear").Result!).Copy();
            // Frames run before and after Destroy so that the stage takes the bear in and then
            // lets go of it.
            stage.Run(frames: 2);
            bundle.Close();
            bear.Destroy();
            stage.Run(frames: 2);
            // A weak reference lets the test ask about the texture without keeping it alive.
            return new(bear.GetComponent<SpriteRenderer>()!.Sprite!.Texture);
        }
    }

    [Fact]
    public void Pictures_and_materials_keep_their_looks()
    {
        var page = NewPage();
        page.Name = "page";
        var material = new Material(Shader.Find("Sprites/FillLit")!, page) { Name = "juice" };
        material.SetFloat("_Fill", 0.3f);
        // The page now serves as the sprite's texture, the material's main texture and its mask,
        // and must come back as one object in all three places.
        material.SetTexture("_Mask", page);
        var template = Node.NewTemplate("Cup");
        var renderer = template.AddComponent<SpriteRenderer>();
        renderer.Sprite = new("cup", page, new(0, 0, 4, 2), Vector2.Zero) { Border = new(1, 0, 2, 1) };
        renderer.Material = material;
        // Parts above 1 and below 0 must survive, so colours can't be stored as bytes.
        renderer.Color = new(2, 0.1f, 0, -0.81f);
        renderer.DrawMode = SpriteDrawMode.Sliced;
        var writer = new BundleWriter("a");
        writer.Add("cup", template);
        writer.Save(folder);

        var read = ((Node)OpenAnew("a")!.Load("cup").Result!).GetComponent<SpriteRenderer>()!;
        Assert.Equal((renderer.Color, SpriteDrawMode.Sliced), (read.Color, read.DrawMode));
        Assert.Equal(new(1, 0, 2, 1), read.Sprite!.Border);
        Assert.Equal(("juice", "Sprites/FillLit", 0.3f), (read.Material!.Name, read.Material.Shader.Name, read.Material.GetFloat("_Fill")));
        Assert.Equal("page", read.Material.MainTexture!.Name);
        Assert.Same(read.Sprite.Texture, read.Material.MainTexture);
        Assert.Same(read.Sprite.Texture, read.Material.GetTexture("_Mask"));
    }

    [Fact]
    public void Every_component_of_the_engine_can_be_stored()
    {
        var template = Node.NewTemplate("All");
        // Takes each concrete component of the engine's assembly that has a public constructor
        // without parameters, so a new component is tested as soon as it exists.
        foreach (var type in typeof(Component).Assembly.GetTypes())
            if (type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && type.GetConstructor([]) != null) template.AddComponent(type);
        var writer = new BundleWriter("a");
        writer.Add("all", template);
        writer.Save(folder);
        var read = (Node)OpenAnew("a")!.Load("all").Result!;
        Assert.Equal(template.Components.Select(c => c.GetType()), read.Components.Select(c => c.GetType()));
        // Components are compared by the text of their settings, which covers whatever settings
        // each type has without naming them here.
        foreach (var (one, other) in template.Components.Zip(read.Components)) Assert.Equal(Settings.Write(one), Settings.Write(other));
        Assert.Empty(stage.Logged);
    }
}
