using Brambletown.Game;

namespace Brambletown.TestKit;

/// <summary>
/// A place to play in, without a window: the real scene with real things and fingers. It opens as a bare room, 30 units wide,
/// whose floor reaches 2 units up. Things that only tests need are drawn in <c>tests/Content</c>.
/// </summary>
public sealed class TestPlace : TestStage
{
    public const int BareRoom = 9999;

    /// <summary>A room that can be furnished. What its areas and borders are is in its drawing.</summary>
    public const int BareHouse = 9998;

    /// <summary>No place takes longer to enter, in frames; most of them go by while files are being read.</summary>
    const int Longest = 1000;

    /// <summary>A thing that is carried has come to the finger by then, in seconds.</summary>
    const float CatchUpTime = 0.7f;

    /// <param name="mapId">Which place.</param>
    /// <param name="services">What the game asks the outside for; left out, nothing answers.</param>
    /// <param name="playerFolder">Where saves go; left out, they last as long as the place.</param>
    public TestPlace(int mapId = BareRoom, Engine.Services? services = null, string? playerFolder = null)
        : base(WithContent with { KeepsBundles = true, Services = services ?? new(), PlayerFolder = playerFolder })
    {
        new Node("Main Camera").AddComponent<Camera>();
        Canvas.SetUp();
        var shell = new Node("Client").AddComponent<Shell>();
        RunUntil(() => shell.AreTablesRead);
        if (mapId is BareRoom or BareHouse) TestKit.BareHouse.LeaveOutTown(SceneModel.Instance);
        TestKit.BareHouse.Open(SceneModel.Instance);
        // Nobody needs to be shown how the box opens.
        SaveManager.Instance.SaveBool(SaveManager.IS_CLICK_SCENE_DIY_BTN, true);
        Enter(mapId);
    }

    /// <summary>The game's content and that of the tests. Playtests in the bare room start with it too.</summary>
    public static HostOptions WithContent => new() { ContentFolder = Path.GetFullPath("../testcontent", BuiltContent.Folder!) };

    public Scene Scene => Scene.Instance;

    /// <summary>Leaves the place, which saves it, and enters this one.</summary>
    public void Enter(int mapId)
    {
        Scene.ReleaseAllTouch();
        Scene.SaveMapArchive();
        Scene.StopGame();
        Scene.ClearScene();
        BundleManager.Instance.ClearAssets(isDisposeResources: true);
        Scene.InitMap(SceneModel.Instance.mapConfig[mapId]);
        RunUntil(Scene.IsGameStart);
        Scene.canTouch = true;
    }

    /// <summary>Saves and loads the bare room, and gives the new object that stands for the item.</summary>
    public T Reload<T>(T item) where T : BaseItem
    {
        var index = item.archiveData.index;
        Enter(BareRoom);
        return (T)Scene.GetItem(index)!;
    }

    /// <summary>The same for the first item with that id.</summary>
    public BaseItem Reload(string id)
    {
        Enter(BareRoom);
        return Scene.GetItemById(id)!;
    }

    /// <summary>What people are drawn with, for things that show faces, hair or tattoos.</summary>
    public void LoadPartsOfPeople()
    {
        var parts = BundleManager.Instance.LoadCharacterResources();
        RunUntil(() => parts.IsDone);
    }

    /// <summary>A new thing, standing there.</summary>
    /// <param name="id">Its name in the tables.</param>
    /// <param name="x">From the left end of the place; the first 18 units are in view.</param>
    /// <param name="y">From the bottom of the screen.</param>
    public BaseItem Add(string id, float x, float y = 1)
    {
        Scene.AddModelLoader(id);
        LoadModels();
        var item = Scene.CreateItem(id, x, y) ?? throw new InvalidOperationException($"There is no {id}.");
        item.depthSystem.SortBaseNode();
        // Only its record says what a person wears, and a garment that is taken off needs its model.
        Scene.AddModelLoader(item.itemData, item.archiveData);
        LoadModels();
        return item;
    }

    /// <inheritdoc cref="Add(string, float, float)"/>
    public T Add<T>(string id, float x, float y = 1) where T : BaseItem => (T)Add(id, x, y);

    /// <summary>Takes a thing to a point, waits there until it has caught up with the finger, and lets it go.</summary>
    public void Drop(BaseItem item, float x, float y, int finger = 0)
    {
        Hold(item, x, y, finger);
        Release(finger);
        Run(1);
    }

    /// <summary>Takes it to a part of somebody, lets it go there, and waits until it has its place.</summary>
    public void Give(BaseItem item, Node part)
    {
        var goal = part.PointToWorld(part.GetComponent<BoxCollider>()!.Offset);
        Drop(item, goal.X, goal.Y);
        Run(1f);
    }

    /// <summary>Takes a thing to a point, and doesn't let go.</summary>
    public void Hold(BaseItem item, float x, float y, int finger = 0)
    {
        Press(item.Node, finger);
        Run(1);
        Move(new Vector2(x, y), finger);
        Run(CatchUpTime);
    }

    /// <summary>
    /// Looks for a thing in a drawn place, takes it along and lets it go, until it rests. The point is one of the drawing, in
    /// pixels from its top left.
    /// </summary>
    public BaseItem Take(string id, float x, float y)
    {
        var thing = Scene.GetItemById(id) ?? throw new InvalidOperationException($"There is no {id}.");
        CameraManager.Instance.SetPositionX(thing.GetPosition().X);
        Run(1);
        Press(thing.model!);
        Run(1);
        CameraManager.Instance.SetPositionX(x / 100);
        Move(new Vector2(x, 1024 - y) / 100);
        Run(CatchUpTime);
        Release();
        Run(1.5f);
        return thing;
    }

    /// <summary>What a display shows, with a space for each hidden place.</summary>
    public static string ReadDigits(Node places) =>
        string.Concat(places.GetChildren().Select(place => place.Active ? place.GetComponent<SpriteRenderer>()?.Sprite?.Name : " "));

    void LoadModels()
    {
        var (models, effects) = (Scene.LoadAllModel(), Scene.LoadEffects());
        RunUntil(() => models.IsDone && effects.IsDone);
    }

    void RunUntil(Func<bool> isDone)
    {
        for (var frames = 0; !isDone(); frames++)
        {
            if (frames == Longest) throw new TimeoutException($"It takes too long. The log says: {string.Join('\n', Logged)}");
            Run(1);
        }
    }

    /// <summary>The game without its title: only a place.</summary>
    sealed class Shell : Client
    {
        /// <summary>The tables are parsed once a process.</summary>
        static Action<SceneModel>? giveTables;

        public bool AreTablesRead { get; private set; }

        public override void OnBegin()
        {
            // The font is left out: it takes longer than all the rest together.
            BundleManager.Instance.ReadManifest(Bundle.Open(Manifest.BundleName).Result);
            giveTables?.Invoke(SceneModel.Instance);
            AreTablesRead = giveTables != null;
            if (AreTablesRead) return;
            ConfigManager.Instance.Bind(GameEvent.PARSE_CONFIG, _ => (giveTables, AreTablesRead) = (SceneModel.Instance.KeepTables(), true));
            ConfigManager.Instance.Init();
        }

        public override void Tick()
        {
            base.Tick();
            Scene.Instance.Tick();
        }

        public override void LateTick()
        {
            base.LateTick();
            Scene.Instance.LateTick();
        }
    }
}
