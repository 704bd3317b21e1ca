/*
 * Turns a tap into a finished garment by way of a few timed stages. QuicklyTouch makes the product
 * chosen on the television, hangs it up grey and untouchable, and sends the machine to Move. From
 * then on LateTick carries it through Move and Pause by turns until the first nozzle has gone
 * round, then through LastSpray to Idle, where Reveal gives back colours and colliders. The first
 * nozzle decides for all four: its return ends the round, and its angle turns the single spray
 * effect that they share.
 */
namespace Brambletown.Game;

/// <summary>
/// A frame in which clothes are dyed. The television "displayer55" shows what comes next. At a tap it hangs there, still grey, while
/// four nozzles run round the frame and stop to spray; after one round it has its colours, and can be taken off.
/// </summary>
[ScriptType(ItemScriptTypeConst.DYEING_MACHINE), Silent(Hook.DragEffect)]
[Needs("Model/Front/Btn/On", "Model/Front/Btn/Off", "Model/Front/EffPoint", "Model/CenterPoint")]
[Needs("Model/Front/nozzle0/Node", "Model/Front/nozzle1/Node", "Model/Front/nozzle2/Node", "Model/Front/nozzle3/Node")]
public class DyeingMachineItem : BaseItem
{
    const string Displayer = "displayer55";

    /// <summary>The rails of the nozzles, seen from "Front".</summary>
    const float MAX_X = 0.797f, MIN_X = -0.789f, MAX_Y = 0.76f, MIN_Y = -0.705f;

    /// <summary>
    /// Once round the rails is 2 * (1.586 + 1.465) = 6.1 units, or 2.9 s at this speed. That gives
    /// two full bursts with a pause after each, and a third of 0.9 s that ends in the last spray:
    /// about 6.2 s in all.
    /// </summary>
    const float Speed = 2.1f, BurstTime = 1, PauseTime = 1, LastSprayTime = 1.3f;

    /// <summary>The spray is drawn for nozzles in the corners: the first one is at this angle then.</summary>
    const float OriginalAngle = 138;

    readonly Nozzle[] nozzles = new Nozzle[4];
    Node createPoint = null!, centerPoint = null!, effPoint = null!, btnOn = null!, btnOff = null!;
    Stages<Stage> work;
    BaseItem? createItem;

    /// <summary>
    /// Idle is the zero value, and Init sets no other stage.
    /// </summary>
    enum Stage { Idle, Move, Pause, LastSpray }

    public bool IsWorking => work.Now != Stage.Idle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // Without a CreatePoint the product is made at the machine's own place, and the bad data
        // is logged.
        createPoint = model?.Find("CreatePoint") ?? Node;
        if (createPoint == Node) LogBadData("the model has no CreatePoint");
        (centerPoint, effPoint) = (Child("CenterPoint"), Child("Front/EffPoint"));
        (btnOn, btnOff) = (Child("Front/Btn/On"), Child("Front/Btn/Off"));
        Button("Front/Btn");
        ShowEither(false, btnOn, btnOff);
        // Each starts in its own corner and heads clockwise for the next, so they keep one side
        // apart. The first must begin at the top left and run right, because MoveNozzles knows the
        // end of a round by that.
        nozzles[0] = new(Child("Front/nozzle0"), new(MIN_X, MAX_Y), DirEnum.Right, isUpsideDown: false);
        nozzles[1] = new(Child("Front/nozzle1"), new(MAX_X, MAX_Y), DirEnum.Down, isUpsideDown: false);
        nozzles[2] = new(Child("Front/nozzle2"), new(MIN_X, MIN_Y), DirEnum.Up, isUpsideDown: true);
        nozzles[3] = new(Child("Front/nozzle3"), new(MAX_X, MIN_Y), DirEnum.Left, isUpsideDown: true);
        foreach (var nozzle in nozzles) nozzle.PointAwayFrom(centerPoint);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (ButtonAt(touchEventData) != null) ShowEither(true, btnOn, btnOff);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        // The button springs back wherever the finger is lifted.
        ShowEither(false, btnOn, btnOff);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // Neither the place of the tap nor the stage is tested here. During a run it is the
        // product hanging in the frame that makes MakeChosen give null.
        if (MakeChosen() is not { } product)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        createItem = product;
        AttachItem(product, DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        (product as Garment)?.CheckState();
        product.ChangeShader(ShaderType.Grey, needChangeColor: false, Color.White);
        // The colliders stay off until Reveal, so that it can't be taken off half done.
        product.SetAllCollidersEnabled(false);
        depthSystem.SortBaseNode();
        Sound(AudioConst.BTN_1);
        work.Go(Stage.Move);
        Hum(AudioConst.DYEING_MACHINE_1, on: true);
    }

    /// <summary>None while something hangs here, at the limit, and for a picture without a product.</summary>
    BaseItem? MakeChosen() =>
        childItems.Count == 0 && Partner<TVItem>(Displayer)?.GetDisPlayIdx() is { } picture && itemData.createIds?.ElementAtOrDefault(picture) is { } id
            ? Make(createPoint.Position.XY, id) : null;

    public override void LateTick()
    {
        base.LateTick();
        switch (work.Step())
        {
            case Stage.Move:
                // The nozzles move before the time is looked at, so a round that ends just as a
                // burst does goes to the last spray and not to one more pause.
                if (MoveNozzles()) StartSpray(Stage.LastSpray);
                else if (work.Time >= BurstTime) StartSpray(Stage.Pause);
                break;
            case Stage.Pause when work.Time >= PauseTime:
                StopSpray();
                Hum(AudioConst.DYEING_MACHINE_1, on: true);
                work.Go(Stage.Move);
                break;
            case Stage.LastSpray when work.Time >= LastSprayTime:
                StopSpray();
                work.Go(Stage.Idle);
                Reveal();
                break;
        }
    }

    /// <summary>True when the first one is back in its corner. The others are there too then, however uneven the frames were.</summary>
    bool MoveNozzles()
    {
        // Move is true at every corner, but only at the top left does the first nozzle turn to the
        // right. Dir has to be read after Move, which changes it.
        var isRound = nozzles[0].Move(Speed * Clock.FrameTime) && nozzles[0].Dir == DirEnum.Right;
        for (var i = 1; i < nozzles.Length; i++)
        {
            if (isRound) nozzles[i].GoHome();
            else nozzles[i].Move(Speed * Clock.FrameTime);
        }
        foreach (var nozzle in nozzles) nozzle.PointAwayFrom(centerPoint);
        return isRound;
    }

    void StartSpray(Stage stage)
    {
        work.Go(stage);
        // One effect draws all four sprays, so it is turned as a whole. With the first nozzle at
        // 48 degrees it gets 48 - 138 = -90, a quarter turn clockwise.
        effPoint.Rotation = nozzles[0].AngleFrom(centerPoint) - OriginalAngle;
        LoopEffect(itemData.dragEfc, effPoint, on: true);
        Hum(AudioConst.SPRAY_3, on: true);
    }

    void StopSpray()
    {
        LoopEffect(itemData.dragEfc, effPoint, on: false);
        Hum(AudioConst.SPRAY_3, on: false);
    }

    void Reveal()
    {
        Bang(effPoint.Position, up: 0.2f, nearer: 0.001);
        // The garment may have been destroyed during the run; the bang comes all the same.
        if (createItem is { IsDestroy: false })
        {
            createItem.ChangeShader(ShaderType.Default, needChangeColor: false, Color.White);
            createItem.SetAllCollidersEnabled(true);
        }
        createItem = null;
    }

    /// <summary>One of the four, which runs clockwise. Its arm reaches out of the frame, and its tip looks inward.</summary>
    sealed class Nozzle
    {
        readonly Node node;
        readonly Node? arm, tip;
        readonly Vector2 corner;
        readonly DirEnum firstDir;
        readonly bool isUpsideDown;

        public Nozzle(Node node, Vector2 corner, DirEnum dir, bool isUpsideDown)
        {
            (this.node, arm, tip) = (node, node.Find("StickNode"), node.Find("Node"));
            (this.corner, firstDir, this.isUpsideDown) = (corner, dir, isUpsideDown);
            GoHome();
        }

        public DirEnum Dir { get; private set; }

        public void GoHome()
        {
            node.SetLocalXY(corner.X, corner.Y);
            Turn(firstDir);
        }

        /// <summary>True when it has come to a corner, and turned.</summary>
        public bool Move(float distance)
        {
            var place = node.LocalPosition.XY + distance * Dir switch
            {
                DirEnum.Up => Vector2.UnitY,
                DirEnum.Down => -Vector2.UnitY,
                DirEnum.Left => -Vector2.UnitX,
                _ => Vector2.UnitX,
            };
            // What goes beyond the corner is cut off, not carried round it. From X 0.78 a step of
            // 0.035 leads to 0.815: the nozzle stops at 0.797 and turns down. These losses differ
            // with the frames, which is why the others are sent home after a round.
            node.SetLocalXY(Math.Clamp(place.X, MIN_X, MAX_X), Math.Clamp(place.Y, MIN_Y, MAX_Y));
            // Only the end that it runs towards counts. Along the top Y is at MAX_Y all the time,
            // and must not turn it.
            DirEnum? next = Dir switch
            {
                DirEnum.Up when place.Y >= MAX_Y => DirEnum.Right,
                DirEnum.Right when place.X >= MAX_X => DirEnum.Down,
                DirEnum.Down when place.Y <= MIN_Y => DirEnum.Left,
                DirEnum.Left when place.X <= MIN_X => DirEnum.Up,
                _ => null,
            };
            if (next is { } dir) Turn(dir);
            return next != null;
        }

        void Turn(DirEnum dir)
        {
            Dir = dir;
            var side = dir switch { DirEnum.Up => 90, DirEnum.Down => -90, DirEnum.Left => 180, _ => 0 };
            // The lower two are built the other way up, so the last one, which starts to the left,
            // gets 180 + 180 = 360 and looks unturned.
            arm.SetLocalRotationZ(isUpsideDown ? side + 180 : side);
        }

        public void PointAwayFrom(Node center)
        {
            if (tip != null) tip.Rotation = AngleFrom(center);
        }

        /// <summary>
        /// Degrees from the centre to the tip, or to the nozzle itself if it has no tip: 0 is to
        /// the right, 90 straight above, -90 below.
        /// </summary>
        public float AngleFrom(Node center)
        {
            var way = (tip ?? node).Position.XY - center.Position.XY;
            return float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        }
    }
}
