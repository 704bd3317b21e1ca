namespace Brambletown.Game.Tests;

/// <summary>
/// Two bare rooms with a vehicle in each. They answer to the numbers of the vehicles' real places, drawn or not, and the events
/// that a controller would hear are kept until the test lets the place change.
/// </summary>
public abstract class TwoRooms : IDisposable
{
    protected const int Here = TestPlace.BareRoom, There = 99;

    protected readonly TestPlace place = new();
    protected readonly List<BaseEvent> changes = [];

    protected TwoRooms()
    {
        foreach (var change in (string[])[GameEvent.CHANGE_SCENE_BY_ELEVATOR, GameEvent.CHANGE_SCENE_BY_ESCALATOR, GameEvent.CHANGE_SCENE_BY_CRANE, GameEvent.CHANGE_SCENE_BY_SCENE_TRANSFER])
            GlobalEventSystem.Bind(change, changes.Add);
    }

    protected static SceneModel Model => SceneModel.Instance;

    public void Dispose()
    {
        place.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>From now on that number leads into the second room.</summary>
    protected static void Open(int mapId) => Model.mapConfig[mapId] = Model.mapConfig[There];

    /// <summary>From now on that place can't be entered, whether it is drawn or not.</summary>
    protected static void Bar(int mapId) => Model.mapConfig.Remove(mapId);

    /// <summary>Furnishes both rooms, and ends in the first, built from its records.</summary>
    protected T SetUp<T>(string here, string there, params string[] beside) where T : BaseItem
    {
        place.Enter(There);
        place.Add(there, x: 20, y: 2.1f);
        place.Enter(Here);
        place.Add(here, x: 9, y: 2.1f);
        foreach (var id in beside) place.Add(id, x: 9, y: 2.08f);
        place.Enter(Here);
        return Find<T>(here);
    }

    protected T Find<T>(string id) where T : BaseItem => (T)place.Scene.GetItemById(id)!;

    protected BaseItem Find(string id) => Find<BaseItem>(id);

    /// <summary>A new item is let go that high over the vehicle's 0,0.</summary>
    protected BaseItem PutOn(BaseItem vehicle, string id, float up = 0.5f)
    {
        var at = vehicle.GetPosition().XY + new Vector2(0, up);
        var item = place.Add(id, at.X, at.Y);
        item.DropDown(at);
        return item;
    }

    /// <summary>Runs until the vehicle asks for another place, and gives the seconds that it took.</summary>
    protected float RunUntilChange()
    {
        var frames = 0;
        for (; changes.Count == 0 && frames < 1000; frames++) place.Run(1);
        Assert.Single(changes);
        return frames * TestStage.Frame;
    }

    /// <summary>Does what the controller does for the event that was fired.</summary>
    protected void Arrive(int mapId = There)
    {
        var change = Assert.Single(changes);
        changes.Clear();
        Model.isElevatorTransfer = change.EventName == GameEvent.CHANGE_SCENE_BY_ELEVATOR;
        Model.isEscalatorTransfer = change.EventName == GameEvent.CHANGE_SCENE_BY_ESCALATOR;
        Model.isCraneTransfer = change.EventName == GameEvent.CHANGE_SCENE_BY_CRANE;
        if (change.Parameters is object[] and [.., int last]) Model.elevatorMoveDir = Model.escalatorNum = last;
        place.Enter(mapId);
    }

    protected void AssertNothingLogged() => Assert.DoesNotContain(place.Logged, line => line.Level >= LogLevel.Warning);
}
