namespace Brambletown.Game;

/// <summary>
/// Roller brushes that come out of the floor. The first tap raises them, the second lets them roll in foam, and after the third they
/// run out and sink, and every car that stands there sparkles.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragEffect)]
public class CarBrushItem : BaseItem
{
    public enum Anim { Static, Up, Down }

    public enum State { Down, UpStatic, UpRoll }

    const float DOWN_Y = -4, UP_Y = 0.2f, LiftSpeed = 4;

    /// <summary>Degrees a second, and how much of that the rollers gain or lose in a second.</summary>
    const float MAX_SPEED = 180, ACCELERATION = 90;

    const float MiddleX = -0.34f, Width = 5.89f;
    const double FoamZ = -0.00025;

    Node[] brushes = [], balls = [];
    Node? efcTrans;
    float curY, ballAngle, speed;

    public Anim animState { get; private set; }

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        brushes = [.. Child("").Children.Where(child => child.Name == "Brush")];
        balls = [.. brushes.SelectMany(brush => brush.Children)];
        foreach (var brush in brushes) InitBrushZ(brush);
        efcTrans = model?.Find("Efc");
        efcTrans.SetLocalZ(FoamZ);
        SetState((State)CheckedIndex(data.state, 3));
    }

    /// <summary>Each ball lies before the last one, and all of them behind the gantry.</summary>
    static void InitBrushZ(Node brush)
    {
        var count = 0;
        foreach (var ball in brush.Children) ball.SetLocalZ(-++count * ZAxisConst.ITEM_INSIDE_GAP);
        brush.SetLocalZ((count + 1) * ZAxisConst.ITEM_INSIDE_GAP);
    }

    public void SetState(State val)
    {
        state = val;
        ShowFoam();
        SetBrushesY(val == State.Down ? DOWN_Y : UP_Y);
        SetModelCollSize(isLarge: val != State.Down);
    }

    void SetModelCollSize(bool isLarge)
    {
        SetModelCollOffset(MiddleX, isLarge ? 2.57f : 0.57f);
        SetModelCollSize(Width, isLarge ? 4.8f : 0.81f);
    }

    void SetBrushesY(float y)
    {
        curY = y;
        foreach (var brush in brushes) brush.SetLocalY(y);
    }

    void ShowFoam() => LoopEffect(itemData.dragEfc, efcTrans, on: state == State.UpRoll);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (animState != Anim.Static) return;
        switch (state)
        {
            case State.Down:
                (state, animState) = (State.UpStatic, Anim.Up);
                SetModelCollSize(isLarge: true);
                PlayAudio(AudioConst.CAR_BRUSH_1, isLoop: false);
                break;
            case State.UpStatic:
                state = State.UpRoll;
                PlayAudio(AudioConst.CAR_BRUSH_2, isLoop: true);
                break;
            default:
                (state, animState) = (State.Down, Anim.Down);
                break;
        }
        ShowFoam();
    }

    /// <summary>The gantry is never dragged and never falls, so the base has nothing to do.</summary>
    public override void LateTick()
    {
        if (state == State.UpRoll) Roll(toward: MAX_SPEED);
        else if (animState == Anim.Up && Lift(UP_Y)) animState = Anim.Static;
        else if (animState == Anim.Down) RunOutAndSink();
    }

    void RunOutAndSink()
    {
        Roll(toward: 0);
        if (speed > 0) return;
        RemoveAudioPlayer();
        if (!Lift(DOWN_Y)) return;
        animState = Anim.Static;
        SetModelCollSize(isLarge: false);
        CheckCarIsClean();
    }

    void Roll(float toward)
    {
        speed = MathUtil.Toward(speed, toward, ACCELERATION * Clock.FrameTime);
        ballAngle = (ballAngle + speed * Clock.FrameTime) % 360;
        foreach (var ball in balls) ball.Rotation = ballAngle;
    }

    /// <summary>True when the brushes are there.</summary>
    bool Lift(float toY)
    {
        SetBrushesY(MathUtil.Toward(curY, toY, LiftSpeed * Clock.FrameTime));
        return curY == toY;
    }

    void CheckCarIsClean()
    {
        var between = new Area(GetPosition().XY + new Vector2(MiddleX, 2.65f), new(5.325f, 4.29f));
        foreach (var car in ItemsIn(between, new List<CarItem>()))
        {
            Sound(AudioConst.BLINK);
            Effect(EffectConst.BLINK_1, car.GetPosition(), seconds: 3, up: 1.5f);
        }
    }
}
