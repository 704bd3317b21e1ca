/*
 * Checks the parts of a fire engine: the engine and its door, the arm with its basket, the
 * basket's buttons, and the hose with its valve. Add gives a bare item the class and script type
 * under test, and the room is entered again once the parts are there, so that they are built
 * together. Find then fetches each part by class. Record collects what a game event carries, which
 * shows when touches are blocked and freed and which scene is asked for.
 */
namespace Brambletown.Game.Tests;

public sealed class FireEngineTests : IDisposable
{
    /// <summary>
    /// Bare items that stand in for whichever parts a test needs; Add decides what each of them
    /// becomes.
    /// </summary>
    const string Machine = "barefireengine", Control = "barefirecontrol", Basket = "barefirebasket";

    readonly TestPlace place = new();

    /// <summary>
    /// xUnit makes a new instance for each test case and disposes it afterwards, so each case has
    /// its own place.
    /// </summary>
    public void Dispose() => place.Dispose();

    /// <summary>The parts find one another by script types that select no class.</summary>
    void Add<T>(string id, float x, ushort scriptType = 0, string scriptParams = "") where T : BaseItem
    {
        // The class and the row are set before the item is added, because it is built from them.
        place.Scene.SetBehaviour<T>(id);
        var row = SceneModel.Instance.GetItemData(id)!;
        (row.scriptType, row.scriptParams) = (scriptType, scriptParams);
        place.Add(id, x);
    }

    /// <summary>
    /// Single throws when there is no such part or more than one, so a test cannot go on with the
    /// wrong one.
    /// </summary>
    T Find<T>() => place.Scene.GetAllItem().OfType<T>().Single();

    /// <summary>
    /// The returned list goes on growing as the event fires. The tests call this after entering the
    /// room, so events of the entry itself are not counted.
    /// </summary>
    static List<object?> Record(string gameEvent)
    {
        List<object?> fired = [];
        GlobalEventSystem.Bind(gameEvent, evt => fired.Add(evt.Parameters));
        return fired;
    }

    [Fact]
    public void The_door_sends_the_engine_out_and_touches_are_free_again_when_it_has_left()
    {
        Add<FireEngineItem>(Machine, x: 12, ItemScriptTypeConst.FIRE_ENGINE, "fireengine");
        Add<FireEngineDoorItem>(Control, x: 15);
        place.Add("fireengine", x: 2);
        place.Enter(TestPlace.BareRoom);
        var (engine, door, lamp) = (Find<FireEngineItem>(), Find<FireEngineDoorItem>(), Find<ClickChangerGItem>());
        var (touches, changes) = (Record(GameEvent.CAN_TOUCH_SCENE), Record(GameEvent.CHANGE_SCENE_BY_FIRE_ENGINE_1));

        place.Tap(door);
        place.Run(seconds: 1.9f);
        // For almost two seconds only the lamp has changed; the engine waits for the door.
        Assert.Equal((12, ClickChangerGItem.State.B), (engine.GetPosition().X, lamp.GetState()));
        place.Run(seconds: 2.1f);
        Assert.Equal(FireEngineDoorItem.CLOSE_Y + 10.3f, door.model!.Find("Door")!.LocalPosition.Y, 0.05f);
        Assert.Equal(6, engine.GetPosition().X, 0.2f);
        // Halfway out, at about 6, the saved position is still 12, so a save during the drive does
        // not move the engine for good.
        Assert.Equal(12, engine.GetSavedData().x);
        Assert.Equal([false], touches);

        place.Run(seconds: 2);
        // A second tap while the engine is out must start nothing: the lists below still hold one
        // block, one release and one request.
        place.Tap(door);
        place.Run(seconds: 6);
        Assert.Equal([false, true], touches);
        Assert.Equal([3], changes);

        place.Enter(TestPlace.BareRoom);
        engine = Find<FireEngineItem>();
        // The way back: the engine comes in from the right, is at 18 after one second and at 12
        // after three, where the lamp goes back to A.
        engine.PlayMoveAnimB();
        place.Run(seconds: 1);
        Assert.Equal(18, engine.GetPosition().X, 0.1f);
        place.Run(seconds: 2.1f);
        Assert.Equal((12, false, ClickChangerGItem.State.A), (engine.GetPosition().X, engine.isPlayAnim, Find<ClickChangerGItem>().GetState()));
    }

    [Theory]
    [InlineData(FireEngineLiftMachineBItem.ContainerType.A, "", -15, 2)]
    [InlineData(FireEngineLiftMachineBItem.ContainerType.B, "2", -20, 3)]
    public void The_arm_takes_its_basket_along_and_frees_the_touches(FireEngineLiftMachineBItem.ContainerType kind, string armKind, float angle, int sceneId)
    {
        Add<FireEngineLiftMachineAItem>(Machine, x: 12, ItemScriptTypeConst.FIRE_ENGINE_LIFT_MACHINE_A, armKind);
        Add<FireEngineContainerBItem>(Basket, x: 2, ItemScriptTypeConst.FIRE_ENGINE_CONTAINER_B);
        Add<FireEngineLiftMachineBItem>(Control, x: 15);
        place.Enter(TestPlace.BareRoom);
        var (pole, box) = (Find<FireEngineLiftMachineAItem>().model!.Find("Pole")!, Find<FireEngineLiftMachineBItem>());
        var (touches, changes) = (Record(GameEvent.CAN_TOUCH_SCENE), Record(GameEvent.CHANGE_SCENE_BY_FIRE_ENGINE_2));

        // With type C a tap does not even block touches. The type is then set to the one under
        // test on the same box.
        box.type = FireEngineLiftMachineBItem.ContainerType.C;
        place.Tap(box);
        Assert.Empty(touches);

        box.type = kind;
        place.Tap(box);
        place.Run(seconds: 2.2f);
        Assert.Equal(0, Angles.Between(angle, pole.Rotation), 0.01f);
        // The basket hangs 0.865 below the tip of the pole, so its height follows from the angle.
        // The change of scene is asked for only after the arm has got there.
        Assert.Equal(pole.Find("Point")!.Position.Y - 0.865f, Find<FireEngineContainerBItem>().GetPosition().Y, 0.001f);
        Assert.Empty(changes);
        place.Run(seconds: 2);
        Assert.Equal([false, true], touches);
        Assert.Equal([sceneId], changes);
    }

    [Fact]
    public void The_basket_moves_until_the_same_button_is_pressed_again_or_its_way_ends()
    {
        Add<FireEngineContainerAItem>(Basket, x: 8);
        Add<FireEngineMoveSwitchItem>(Control, x: 15, scriptParams: Basket);
        place.Enter(TestPlace.BareRoom);
        var (buttons, basket) = (Find<FireEngineMoveSwitchItem>(), Find<FireEngineContainerAItem>());
        float XAfter(string button, float seconds)
        {
            place.Tap(buttons.model!.Find(button)!);
            place.Run(seconds);
            return basket.GetPosition().X;
        }

        // The buttons do nothing until canOperate is set, so the basket is still at 8.
        Assert.Equal(8, XAfter("BtnRight", 1));
        buttons.canOperate = true;
        Assert.Equal(9, XAfter("BtnRight", 1), 0.15f);
        // The second tap on the same button stops the basket, which stays near 9. To the left,
        // four seconds at about one unit a second would lead to 5, but its way ends at 6. The
        // tuple is evaluated from left to right, so the state is read after that run.
        Assert.Equal(9, XAfter("BtnRight", 1), 0.15f);
        Assert.Equal((6, FireEngineMoveSwitchItem.State.Static), (XAfter("BtnLeft", 4), buttons.state));
    }

    [Fact]
    public void The_open_hose_puts_out_the_fire_that_it_stays_on_for_two_seconds()
    {
        Add<FireEnginePipeItem>(Machine, x: 5, ItemScriptTypeConst.FIRE_ENGINE_PIPE);
        Add<FireEnginePipeSwitchItem>(Control, x: 15);
        place.Add("firestationbrazier", x: 9.9f, y: 2);
        place.Enter(TestPlace.BareRoom);
        var (pipe, valve, fire) = (Find<FireEnginePipeItem>(), Find<FireEnginePipeSwitchItem>(), Find<FireItem>());

        place.Drag(pipe, new Vector2(12, 2));
        // The finger goes seven units to the right, but the pipe stops at 2.4.
        Assert.Equal(2.4f, pipe.model!.LocalPosition.X);
        // The valve needs three taps to open fully. After the third, 1.5 seconds are not enough to
        // put out the fire; the 0.6 that follow bring it to 2.1, past the two seconds.
        for (var taps = 0; taps < 3; taps++)
        {
            place.Tap(valve);
            place.Run(seconds: 1.5f);
            Assert.True(fire.IsBurning);
        }
        Assert.Equal(FireEnginePipeSwitchItem.OPEN_ANGLE, valve.model!.Find("Switch")!.Rotation, 0.01f);
        place.Run(seconds: 0.6f);
        Assert.False(fire.IsBurning);
    }
}
