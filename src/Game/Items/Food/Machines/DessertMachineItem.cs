/*
 * Serves as both halves of a pair, told apart by compType, which Init sets from the parameters.
 * The lever takes the tap, looks up its machine by id, makes the dessert itself and hands it over
 * to the machine's PlaceDessert. LateTick then moves the lever's pole down and up; a machine's
 * stroke never leaves None.
 */
namespace Brambletown.Game;

/// <summary>
/// A machine and its lever, which has <c>"B,MACHINE"</c> as its <c>scriptParams</c>. A tap pushes the lever's "Pole" down, and one
/// of the lever's <c>createIds</c> falls through the machine, from two units above its "CreatePoint".
/// </summary>
[ScriptType(ItemScriptTypeConst.DESSERT_MACHINE)]
public class DessertMachineItem : BaseItem
{
    /// <summary>The machine, and the lever.</summary>
    public enum ComponentType { A, B }

    public enum AnimStage { None, Down, Up }

    const float DOWN_Y = 0.2f, DownTime = 1 / 14f, UpTime = 0.5f, FallHeight = 2;
    const double EffectGap = 0.0025;

    ComponentType compType;
    string machineId = "";
    /// <summary>
    /// Only one of the two is set: the pole on a lever, the createPoint on a machine.
    /// </summary>
    Node pole = null!, createPoint = null!;
    float originalPoleY;
    Stages<AnimStage> stroke;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        compType = Params.Text(0, or: "") == "B" ? ComponentType.B : ComponentType.A;
        if (compType == ComponentType.A)
        {
            createPoint = Child("CreatePoint");
            return;
        }
        if (Params.Count == 2) machineId = Params.Text(1);
        pole = Child("Pole");
        originalPoleY = pole.LocalPosition.Y;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (compType != ComponentType.B || stroke.Now != AnimStage.None) return;
        if (!IsBelowLimit)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        // The stroke starts before the machine is looked up, so the pole moves even if no dessert
        // comes.
        stroke.Go(AnimStage.Down);
        var machineItem = Partner<DessertMachineItem>(machineId);
        if (machineItem?.compType == ComponentType.B) LogBadData($"{machineId} is a lever, not a machine");
        else if (machineItem != null && Make(GetPosition().XY) is { } dessert) machineItem.PlaceDessert(dessert);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>
    /// Has to run on the machine, since a lever has no createPoint.
    /// </summary>
    void PlaceDessert(BaseItem dessert)
    {
        var point = createPoint.Position;
        dessert.SetPosition(point.X, point.Y + FallHeight);
        dessert.DropDown(point.XY);
        Bang(point with { Z = (frontMask ?? Node).Position.Z }, up: 0.3f, EffectGap);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (stroke.Step())
        {
            case AnimStage.Down:
                // The height is worked out from the resting height each time, so errors don't add
                // up over many strokes. At half progress the pole is 0.1 below its rest, on the
                // way down as on the way up.
                pole.SetLocalY(originalPoleY - DOWN_Y * stroke.Progress(DownTime));
                if (stroke.Time >= DownTime) stroke.Go(AnimStage.Up);
                break;
            case AnimStage.Up:
                pole.SetLocalY(originalPoleY - DOWN_Y * (1 - stroke.Progress(UpTime)));
                if (stroke.Time >= UpTime) stroke.Go(AnimStage.None);
                break;
        }
    }
}
