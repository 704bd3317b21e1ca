/*
 * Runs a machine that turns one placed item into a random product, driven by a stage clock that
 * LateTick steps. Attaching an item of the right place type starts the run: the bottle pours into
 * the tube, the item fades while the tube drains, then the item is removed and a product is
 * dropped. A settling stage refills the bottle before the next item is accepted. The current stage
 * gates placing, starting and recolouring, so these can't disturb a run in progress.
 */
namespace Brambletown.Game;

/// <summary>
/// A machine that cooks medicine. While what is put on it fades away, the bottle runs through the tube, the needles swing and the
/// counter flickers; then one of the row's <c>createIds</c> jumps out. A tap on the bottle gives the liquid its next colour.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragEffect | Hook.DragSound)]
[Needs("Model/Bottle/WaterFill", "Model/Tube/WaterFill", "Model/RedBar/WaterFill", "Model/BlueBar/WaterFill",
    "Model/ClockA/Pointer", "Model/ClockB/Pointer", "Model/Front/Num", "Model/CreatePoint", "Model/CheckPoint")]
public class MedicineMachineItem : BaseItem
{
    public enum Anim { Static, Filling, Cooking, Settling }

    const float FillTime = 1, CookTime = 3, SettleTime = 1;
    const float Tremble = 0.02f, FlickerTime = 0.2f;
    const int MostNum = 999, Flicker = 10;

    /// <summary>The place type of what it cooks, which children's clothes have, too.</summary>
    const int Ingredient = PlaceTypeConst.CHILD_CLOTHING;

    /// <summary>So much of the tube is seen as full even when it is empty.</summary>
    const float TubeBottom = 0.45f;

    static readonly Color[] colors =
    [
        Color.FromBytes(227, 81, 82), Color.FromBytes(255, 151, 57), Color.FromBytes(197, 176, 255),
        Color.FromBytes(45, 170, 173), Color.FromBytes(255, 223, 87), Color.FromBytes(82, 220, 180),
    ];

    FillLevel bottle = null!, tube = null!;
    MedicineGauge blueGauge = null!, redGauge = null!;
    Reading counter = null!;
    Jitter tremor;
    Metronome flicker;
    Stages<Anim> work;
    /// <summary>
    /// Set by StartRunning and cleared by Finish, so it is null outside a run. It may die during
    /// one, hence the IsAlive checks.
    /// </summary>
    BaseItem? targetItem;

    public Anim anim => work.Now;

    /// <summary>
    /// Kept in archiveData, unlike the stage of a run. Setting it recolours nothing; SetColor does
    /// both.
    /// </summary>
    public int colorIndex { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (bottle, tube) = (new(Liquid("Bottle")) { Value = 1 }, new(Liquid("Tube")));
        (blueGauge, redGauge) = (new(Child("ClockA/Pointer"), Liquid("BlueBar")), new(Child("ClockB/Pointer"), Liquid("RedBar")));
        counter = new(DigitsOn("Front/Num"), 0, MostNum);
        tremor = new(Child(""));
        SetTubeFill(0);
        // Needs bottle and tube to exist already. The saved number is checked against the palette
        // because SetColor indexes with it directly.
        SetColor(CheckedIndex(data.state, colors.Length));
        OnPress("Bottle", () =>
        {
            Sound(AudioConst.BTN_1);
            // The press clicks in any stage, but the colour changes only at rest. The last index
            // wraps round: (5 + 1) % 6 is 0.
            if (anim == Anim.Static) SetColor((colorIndex + 1) % colors.Length);
        });
    }

    public override bool CanPlaceItem(BaseItem? item) => anim == Anim.Static && base.CanPlaceItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        // Other items the base accepts stay attached without starting anything.
        if (item!.itemData.placeType == Ingredient) StartRunning(item);
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (work.Step())
        {
            case Anim.Filling:
                Shake();
                Pour(work.Progress(FillTime));
                if (work.Time >= FillTime) work.Go(Anim.Cooking);
                break;
            case Anim.Cooking:
                Shake();
                Cook(work.Progress(CookTime));
                if (work.Time >= CookTime) Finish();
                break;
            case Anim.Settling:
                // Refills from 0, where Pour left it at the end of Filling.
                bottle.Value = work.Progress(SettleTime);
                blueGauge.Return();
                redGauge.Return();
                if (work.Time >= SettleTime) work.Go(Anim.Static);
                break;
        }
    }

    SpriteRenderer Liquid(string vessel) => Child<SpriteRenderer>($"{vessel}/WaterFill");

    /// <summary>
    /// Maps 0..1 onto the visible part of the tube: 0 gives 0.45, 0.5 gives 0.725 and 1 gives 1.
    /// </summary>
    void SetTubeFill(float val) => tube.Value = TubeBottom + val * (1 - TubeBottom);

    void SetColor(int index)
    {
        colorIndex = index;
        bottle.Color = tube.Color = colors[index];
    }

    void StartRunning(BaseItem ingredient)
    {
        if (anim != Anim.Static) return;
        targetItem = ingredient;
        ingredient.SetAllCollidersEnabled(false);
        blueGauge.Begin(rises: false);
        redGauge.Begin(rises: true);
        counter.Begin(0, MostNum - 1);
        flicker.Reset();
        Run(true);
        work.Go(Anim.Filling);
    }

    void Shake()
    {
        tremor.Jump(Tremble);
        if (flicker.Every(FlickerTime)) counter.Wander(Flicker);
    }

    void Pour(float share)
    {
        bottle.Value = 1 - share;
        SetTubeFill(share);
    }

    void Cook(float share)
    {
        // If the item has vanished, the stage still runs to its end, so the machine can't get
        // stuck.
        if (targetItem.IsAlive()) targetItem.SetAlpha(1 - share);
        SetTubeFill(1 - share);
        blueGauge.Swing();
        redGauge.Swing();
    }

    void Finish()
    {
        // Without a living ingredient there is no product, but the resets below run regardless.
        if (targetItem.IsAlive())
        {
            targetItem.RemoveSelf();
            CreateMedicine();
        }
        targetItem = null;
        counter.Show(0);
        tremor.Rest();
        Run(false);
        work.Go(Anim.Settling);
    }

    void CreateMedicine()
    {
        // These ids belong to the machine's row, not the ingredient's. With none, the ingredient
        // is used up for nothing.
        if (itemData.createIds is not { Length: > 0 } ids) return;
        var start = Child("CreatePoint").Position;
        if (Scene.Instance.CreateItem(Chance.Pick(ids), start.X, start.Y) is not { } medicine) return;
        medicine.DropDown(Child("CheckPoint").Position.XY, isChosen: false);
        Sound(AudioConst.EXPLODE);
        // Takes the spot of CreatePoint but the machine's own depth, from which both effects are
        // offset.
        var at = start with { Z = GetPosition().Z };
        Effect(EffectConst.EXPLODE_1, at, seconds: 1, up: -0.2f, nearer: 0.001);
        Effect(EffectConst.BLINK_1, at, seconds: 3, up: -0.5f, nearer: 0.001);
    }

    /// <summary>
    /// StartRunning switches this on and Finish off, so Settling passes without hum or drag effect.
    /// </summary>
    void Run(bool on)
    {
        RunDragEffect(on);
        Hum(AudioConst.MEDICINE_MACHINE_1, on);
    }
}
