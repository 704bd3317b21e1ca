namespace Brambletown.Game;

/// <summary>An alcohol burner: a tap lights its flame or puts it out. While it burns, the test tubes in a rack over it smoke.</summary>
[Needs("Model/Fire", "Model/CheckColl")]
public class AlcoholBurnerItem : TapSwitchItem
{
    readonly List<TestTubeItem> heated = [];
    Metronome check;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Switch(IsOn);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsOn || !check.Every(1)) return;
        foreach (var tube in ItemsIn(Area.Of(Child<BoxCollider>("CheckColl")), heated, IsOverFlame)) tube.PlaySmokeEffect();
    }

    protected override void Switch(bool on)
    {
        Child("Fire").Active = IsOn = on;
        check.Reset();
    }

    static bool IsOverFlame(TestTubeItem tube) => tube is not TestTubeBItem && tube.parentItem?.itemData.type == ItemTypeConst.TEST_TUBE_PLATFORM;
}
