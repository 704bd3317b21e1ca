/// <summary>A few toys to try the engine with, apart from the game.</summary>
sealed class DemoScene : Component
{
    /// <summary>
    /// The order here is the order in the row: toys are copied under this node one after another,
    /// and PlaceOf goes by their sibling index.
    /// </summary>
    static readonly string[] toys = ["robot", "teddy", "drum", "dinosaur", "duck", "ball", "penguin"];
    const string Chest = "toychest";

    public static DemoScene Open()
    {
        new Node("Camera") { Position = new(0, 0, -170) }.AddComponent<Camera>();
        var room = new Node("Room");
        // Must sit on the node that holds the toys: Hands climbs from what was hit to the child of
        // its own node, and drags that.
        room.AddComponent<Hands>();
        return room.AddComponent<DemoScene>();
    }

    /// <summary>What a playtest asks for.</summary>
    public IEnumerable<Thing> Things() =>
        Node.Children.Select(static toy => new Thing(toy.Name, $"{toy.SiblingIndex}", "demo", null, null, toy));

    public override void OnBegin() => StartRoutine(SetUp());

    IEnumerator<Wait> SetUp()
    {
        var manifest = Bundle.Open(Manifest.BundleName);
        yield return Wait.Until(manifest);
        // Without a manifest an empty one stands in, so the toys are still tried.
        var needs = manifest.Result?.Load(Manifest.AssetName).Result as Manifest ?? new Manifest();

        var font = Bundle.Open("assets/font/myfont");
        yield return Wait.Until(font);
        Font.Default = font.Result?.GetAll<Font>().FirstOrDefault();
        var layer = Canvas.SetUp().Node.Find("UILayer")!;
        Write(layer, "Hello!  Привет!  你好！  こんにちは！  안녕!", y: 400, size: 56);

        foreach (var toy in (string[])[.. toys, Chest])
        {
            var name = $"prefabs/model/{toy}";
            // What a toy depends on is opened first, one bundle after another, before its own.
            foreach (var need in needs.GetDependencies(name)) yield return Wait.Until(Bundle.Open(need));
            var bundle = Bundle.Open(name);
            yield return Wait.Until(bundle);
            // A toy that can't be loaded is skipped and leaves no gap, as the next one gets its
            // sibling index.
            if (bundle.Result?.Load(toy + ".prefab").Result is not Node template) continue;
            if (toy == Chest) AddButton(layer, template.GetComponentInTree<SpriteRenderer>()?.Sprite);
            else PutDown(template.Copy(Node));
        }
    }

    void PutDown(Node toy)
    {
        toy.Position = PlaceOf(toy);
        // A toy with a collider of its own keeps it; otherwise a box is made from the bounds of
        // its renderer, if it has one.
        if (toy.GetComponentInTree<Collider>() != null || toy.GetComponentInTree<Renderer>() is not { } look) return;
        var felt = toy.AddComponent<BoxCollider>();
        (felt.Offset, felt.Size) = (toy.PointToLocal(look.Bounds.Center), look.Bounds.Size);
    }

    /// <summary>
    /// The division is whole, 7 / 2 = 3, so index 0 stands at x = -6.6, index 3 at 0 and index 6 at
    /// 6.6.
    /// </summary>
    static Vector3 PlaceOf(Node toy) => new((toy.SiblingIndex - toys.Length / 2) * 2.2f, -3.5f, 0);

    /// <summary>Rings, and calls the toys back into their row.</summary>
    void AddButton(Node layer, Sprite? chest)
    {
        var button = new Node("BtnTidy", layer) { LocalPosition = new(0, 150, 0) }.AddComponent<Image>();
        button.Sprite = chest;
        button.UseNativeSize();
        Write(button.Node, "Tidy up!", y: 100, size: 40);
        var bell = button.Node.AddComponent<SoundSource>();
        bell.Clip = SoundClip.Load("sound_wind_bell");
        PointerEvents.Of(button.Node).Add(PointerKind.Click, _ =>
        {
            bell.Play();
            // Dragging changes only positions, not sibling indices, so each toy finds its old
            // place; its depth also goes back to 0 from where Hands had put it.
            foreach (var toy in Node.Children) toy.Position = PlaceOf(toy);
        });
    }

    static void Write(Node on, string text, float y, float size)
    {
        var label = new Node("Text", on) { LocalPosition = new(0, y, 0) }.AddComponent<Label>();
        (label.Text, label.FontSize, label.Align, label.Wraps) = (text, size, TextAlign.MiddleCenter, false);
        label.Color = Color.FromBytes(90, 70, 60);
    }
}
