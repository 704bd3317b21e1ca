namespace Brambletown.Game;

/// <summary>
/// Dryers under a cover. The first tap slides that aside and raises them, the second turns their nozzles and lets them blow, and the
/// third packs all of it away again. The first child of each of the "Dryers" is its nozzle.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragEffect), Needs("Model/Dryers", "Model/Cover")]
public class CarDryerItem : BaseItem
{
    public enum Anim { Static, Up, Launch, Down }

    public enum State { Down, UpStatic, UpLaunch }

    const float DOWN_Y = -0.3f, UP_Y = 0.4f, COVER_OPEN_X = -0.42f, COVER_CLOSE_X = 0.6f, NORMAL_ANGLE = 0, LAUNCH_ANGLE = -20;

    /// <summary>Units and degrees a second.</summary>
    const float MoveSpeed = 1, TurnSpeed = 100;

    const double WindZ = -0.00025;

    Node dryersTrans = null!, cover = null!;
    Node[] nozzles = [];
    Node? efcTrans, windEfc;
    float curCoverX, curY, dryerAngle;

    public Anim animState { get; private set; }

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (dryersTrans, cover) = (Child("Dryers"), Child("Cover"));
        cover.SetLocalZ(ZAxisConst.ITEM_INSIDE_GAP);
        var gaps = 0;
        foreach (var dryer in dryersTrans.Children) dryer.SetLocalZ((gaps += 2) * ZAxisConst.ITEM_INSIDE_GAP);
        nozzles = [.. dryersTrans.Children.SelectMany(dryer => dryer.Children.Take(1))];
        foreach (var nozzle in nozzles) nozzle.SetLocalZ(ZAxisConst.ITEM_INSIDE_GAP);
        efcTrans = nozzles.FirstOrDefault()?.Find("Efc");
        efcTrans.SetLocalZ(WindZ);
        SetState((State)CheckedIndex(data.state, 3));
    }

    public void SetState(State val)
    {
        state = val;
        (curCoverX, curY) = val == State.Down ? (COVER_CLOSE_X, DOWN_Y) : (COVER_OPEN_X, UP_Y);
        dryerAngle = val == State.UpLaunch ? LAUNCH_ANGLE : NORMAL_ANGLE;
        ShowPose();
        ShowWind();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (animState != Anim.Static) return;
        (state, animState, var sound) = state switch
        {
            State.Down => (State.UpStatic, Anim.Up, AudioConst.DRYER_OPEN),
            State.UpStatic => (State.UpLaunch, Anim.Launch, AudioConst.CAR_DRYER),
            _ => (State.Down, Anim.Down, AudioConst.DRYER_CLOSE),
        };
        PlayAudio(sound, isLoop: state == State.UpLaunch);
        ShowWind();
    }

    /// <summary>The gantry is never dragged and never falls, so the base has nothing to do.</summary>
    public override void LateTick()
    {
        if (animState == Anim.Static) return;
        var isThere = animState switch
        {
            Anim.Up => Reach(ref curCoverX, COVER_OPEN_X, MoveSpeed) && Reach(ref curY, UP_Y, MoveSpeed),
            Anim.Launch => Reach(ref dryerAngle, LAUNCH_ANGLE, TurnSpeed),
            _ => Reach(ref dryerAngle, NORMAL_ANGLE, TurnSpeed) && Reach(ref curY, DOWN_Y, MoveSpeed) && Reach(ref curCoverX, COVER_CLOSE_X, MoveSpeed),
        };
        ShowPose();
        if (isThere) animState = Anim.Static;
    }

    /// <summary>Takes this frame's step, and is true once the value is at its goal: so each motion waits for the one before it.</summary>
    static bool Reach(ref float value, float goal, float speed) => (value = MathUtil.Toward(value, goal, speed * Clock.FrameTime)) == goal;

    void ShowPose()
    {
        cover.SetLocalX(curCoverX);
        dryersTrans.SetLocalY(curY);
        foreach (var nozzle in nozzles) nozzle.Rotation = dryerAngle;
    }

    void ShowWind()
    {
        windEfc = LoopEffect(itemData.dragEfc, efcTrans, on: state == State.UpLaunch);
        PlaceWind();
    }

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        PlaceWind();
    }

    /// <summary>It blows behind the brushes, if the place has any.</summary>
    void PlaceWind()
    {
        if (windEfc == null) return;
        if (Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.CAR_BRUSH) is { } brush) windEfc.SetZ(brush.Node.Depth + ZAxisConst.ITEM_INSIDE_EFC);
        else windEfc.SetLocalZ(-ZAxisConst.ITEM_INSIDE_EFC);
    }
}

/// <summary>The same dryers under a second name.</summary>
public class DryerItem : CarDryerItem;
