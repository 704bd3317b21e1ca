namespace Brambletown.Game.Tests;

/// <summary>Nobody waits for a good moment to leave, nor lifts all fingers first.</summary>
public sealed class WildTripTests : OpenGame
{
    /// <summary>The longest show or ride, in seconds.</summary>
    const float Patience = 60;

    const int House = 10001;

    readonly Census town = new();
    Random chance = new();

    public WildTripTests() : base(hasBareRoom: true) => Begin();

    static Scene Place => Scene.Instance;

    WildHands Hands => new(Stage, chance);

    static bool CanPlay => Place.IsGameStart() && Place.canTouch && !Node.FindAnywhere("GameView")!.Find("Mask")!.IsShown;

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Wherever_a_trip_leads_nobody_is_lost_and_all_fingers_can_play_on(int mapId)
    {
        chance = new(mapId);
        Enter(mapId);
        Play(steps: chance.Next(50, 150));
        if (chance.Next(2) == 0) EndTheGame();
        else GoElsewhere();
        Enter(mapId);
        LiftThings();
        Play(steps: chance.Next(50, 150));
        // A finger may have pressed the way out.
        Enter(mapId);
        var vehicles = Place.GetAllItem().OfType<TransferItem>().ToList();
        if (vehicles.Count == 0) GoToMap();
        else Ride(vehicles[chance.Next(vehicles.Count)]);
        Listen();
    }

    void Play(int steps)
    {
        for (; steps > 0; steps -= 10)
        {
            Hands.Play(steps: 10);
            Assert.Empty(town.FindLost());
        }
    }

    /// <summary>Waits for what blocks the touches.</summary>
    void Enter(int mapId)
    {
        for (var waited = 0f; Place.GetMapId() != mapId || !CanPlay; waited += Change)
        {
            Assert.True(waited < Patience, "nothing can be touched");
            if (Place.GetMapId() != mapId) ChangeTo(SceneType.SCENE, mapId);
            else Stage.Run(seconds: Change);
        }
        Assert.Empty(town.FindLost());
    }

    void GoElsewhere()
    {
        if (chance.Next(2) == 0) ChangeTo(SceneType.CHARACTER_CUSTOM);
        else ChangeTo(SceneType.SCENE, House);
        Play(steps: 50);
    }

    void GoToMap()
    {
        // Opened, the box of decorations hides the way out.
        Place.ExitDIYModel(isForce: true);
        Stage.Run(seconds: 1f);
        Tap("BtnBack");
        Assert.True(Shows("MapView") || Shows("MapAView"));
    }

    void EndTheGame()
    {
        Client.Instance.SaveSceneArchive(isLast: true);
        Assert.Empty(town.FindLost());
        AssertNothingIsLogged();
        StartAgain();
        Begin();
    }

    /// <summary>Somebody is let go over it, and fingers are everywhere while it leaves.</summary>
    void Ride(TransferItem vehicle)
    {
        // They may hold the view.
        Hands.LetGo();
        (vehicle as ElevatorItem)?.OpenDoor();
        (vehicle.parentItem as OpenableItem)?.SetState(OpenableItem.State.Open, update: true);
        Stage.Run(seconds: 2f);
        CameraManager.Instance.SetPositionX(vehicle.GetPosition().X);
        if (Place.GetAllItem().Find(static item => item is CharacterItem && !item.InStorageBox()) is { } rider)
        {
            var over = rider.GetPosition().XY + ItemTouchPoint.WayOnto(rider, vehicle);
            rider.ReleaseFromParent();
            rider.SetPosition(over.X, over.Y);
            rider.DropDown(over);
        }
        (vehicle as CraneItem)?.PlayTranserAnim();
        if (vehicle.frontMask?.Find("Btns")?.Children.FirstOrDefault(button => button.Name != $"{Place.GetMapId()}") is { } floor) Stage.Tap(floor);
        Play(steps: 120);
    }

    /// <summary>Each finger lifts something, all at once, and puts it down.</summary>
    void LiftThings()
    {
        const float beforeDrawer = 1100;
        Hands.LetGo();
        Stage.Run(seconds: 1f);
        // A box of supplies gives the finger one of them instead, and the arrow lies before whatever hangs in its corner.
        var things = Place.GetAllItem().Where(item => !item.InStorageBox() && item.CanDrag() && item is not GrabSupplyItem)
            .Select(item => (Item: item, Grip: ItemTouchPoint.Of(item)))
            .Where(thing => thing.Grip is { } grip && ((Spot)grip).OnScreen is var at && at.X < beforeDrawer && !UIManager.Instance.IsPointerOverUI(at))
            .Take(WildHands.Fingers).ToList();
        foreach (var (finger, thing) in things.Index()) Stage.Press(thing.Grip!.Value, finger);
        Stage.Run(seconds: 0.2f);
        foreach (var (finger, thing) in things.Index()) Stage.Move(thing.Grip!.Value + new Vector2(0, 0.4f), finger);
        Stage.Run(seconds: 0.2f);
        Assert.All(things, thing => Assert.True(thing.Item.isDrag, thing.Item.itemData.id));
        Hands.LetGo();
        Stage.Run(2);
        Assert.All(things, thing => Assert.False(thing.Item.isDrag, thing.Item.itemData.id));
    }

    /// <summary>In the bare room nobody makes a sound but in the shut drawer: what is heard there comes from an earlier place.</summary>
    void Listen()
    {
        Hands.LetGo();
        Enter(TestPlace.BareRoom);
        for (var i = 0; i < 10; i++)
        {
            Assert.Empty(Stage.Host.Roots.SelectMany(root => root.GetTree()).SelectMany(node => node.GetComponents<SoundSource>())
                .Where(source => source is { IsPlaying: true, Volume: > 0 } && source.Clip!.Name != AudioManager.Instance.musicName).Select(source => source.Clip!.Name));
            Stage.Run(seconds: 0.3f);
        }
        AssertNothingIsLogged();
    }

    void AssertNothingIsLogged() => Assert.DoesNotContain(Stage.Logged, line => line.Level >= LogLevel.Warning);

    /// <summary>As somebody who has read the news, and has opened the box of decorations before.</summary>
    void Begin()
    {
        town.Begin();
        Clr.AskForNews();
        SkipNews();
        SaveManager.Instance.SaveBool(SaveManager.IS_CLICK_SCENE_DIY_BTN, true);
    }
}
