namespace Brambletown.Game;

/// <summary>An alcohol burner: a tap lights its flame or puts it out. While it burns, the test tubes in a rack over it smoke.</summary>
[Saves(AttributeName.STATE), Needs("Model/Fire", "Model/CheckColl")]
public class AlcoholBurnerItem : BaseItem
{
    public enum State { Close, Open }

    readonly List<TestTubeItem> heated = [];
    Metronome check;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetState(state);
    }

    public void SetState(State val)
    {
        state = val;
        Child("Fire").Active = val == State.Open;
        check.Reset();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetState(state == State.Open ? State.Close : State.Open);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state != State.Open || !check.Every(1)) return;
        foreach (var tube in ItemsIn(Area.Of(Child<BoxCollider>("CheckColl")), heated, IsOverFlame)) tube.PlaySmokeEffect();
    }

    static bool IsOverFlame(TestTubeItem tube) => tube is not TestTubeBItem && tube.parentItem?.itemData.type == ItemTypeConst.TEST_TUBE_PLATFORM;
}
