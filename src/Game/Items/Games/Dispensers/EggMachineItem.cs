namespace Brambletown.Game;

/// <summary>
/// A press spins its wheel, and the sector that it stops on chooses a group of prizes, of which one drops out in a gift box. In
/// <c>createIds</c> each group begins with its box, whose id begins with "giftbox".
/// </summary>
[Silent(Hook.DragSound), Needs("Model/Wheel", "Model/BtnDown", "Model/Mask", "Model/CreatePoint")]
public class EggMachineItem : BaseItem
{
    public enum Anim { Static, SpeedUp, Rotate, SlowDown }

    const string BoxPrefix = "giftbox";
    const float TopSpeed = 360, SpeedUpTime = 2, LeastRotateTime = 3, MostRotateTime = 4, SlowDownTime = 4;
    const double BeforeMask = 0.0005;

    readonly List<List<string>> giftIds = [];
    Stages<Anim> spin;
    Node wheel = null!, btnDown = null!;
    float curAnimVal, rotateTime;

    /// <summary>The number of the group, from 1, that the wheel shows at an angle above 0 and up to 360.</summary>
    public static int GetGiftIndex(float angle) =>
        angle switch { > 349 or < 38 => 4, < 91 => 5, < 180 => 6, < 201 => 1, < 291 => 7, < 322 => 3, _ => 2 };

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (wheel, btnDown) = (Child("Wheel"), Child("BtnDown"));
        foreach (var id in itemData.createIds ?? [])
        {
            if (id.StartsWith(BoxPrefix, StringComparison.Ordinal)) giftIds.Add([]);
            if (giftIds.Count > 0) giftIds[^1].Add(id);
            else LogBadData("createIds should begin with a gift box");
        }
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (spin.Now != Anim.Static) return;
        Sound(IsBelowLimit ? AudioConst.BTN_1 : AudioConst.ERROR);
        if (!IsBelowLimit) return;
        spin.Go(Anim.SpeedUp);
        rotateTime = Chance.Range(LeastRotateTime, MostRotateTime);
        btnDown.Active = true;
        Hum(itemData.dragSound, on: true);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        btnDown.Active = false;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (spin.Now == Anim.Static) return;
        var pace = spin.Step() switch
        {
            Anim.SpeedUp => spin.Progress(SpeedUpTime),
            Anim.SlowDown => 1 - spin.Progress(SlowDownTime),
            _ => 1,
        };
        wheel.SetLocalRotationZ(curAnimVal -= TopSpeed * pace * Clock.FrameTime);
        if (spin.Now == Anim.SpeedUp && pace >= 1) spin.Go(Anim.Rotate);
        else if (spin.Now == Anim.Rotate && spin.Time >= rotateTime) spin.Go(Anim.SlowDown);
        else if (spin.Now == Anim.SlowDown && pace <= 0) EndSpin();
    }

    /// <param name="ids">A gift box, and the prizes that it may hold.</param>
    public void CreateGiftBox(List<string> ids)
    {
        if (ids.Count < 2 || Make(id: ids[Chance.Range(1, ids.Count)]) is not { } prize) return;
        var at = Child("CreatePoint").Position;
        PackingBoxItem.Around(prize, ids[0]).DropDown(at.XY, isChosen: false);
        Bang(at with { Z = Child("Mask").Depth }, up: 0, BeforeMask);
    }

    void EndSpin()
    {
        spin.Go(Anim.Static);
        curAnimVal = curAnimVal % 360 + 360;
        if (giftIds.ElementAtOrDefault(GetGiftIndex(curAnimVal) - 1) is { } group) CreateGiftBox(group);
        Hum(itemData.dragSound, on: false);
    }
}
