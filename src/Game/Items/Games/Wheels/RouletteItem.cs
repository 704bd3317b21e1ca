namespace Brambletown.Game;

/// <summary>
/// A press sends a light round a ring of lamps, and the prize at which it stops drops out. Each child of "Points" is a lamp, and
/// is named by the id of its prize; the last three are rare.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROULETTE), Needs("Model/Btns", "Model/Points", "Model/Lamp", "Model/CreatePoint")]
public class RouletteItem : BaseItem
{
    public enum AnimStage { None, Stage1, Stage2, Stage3, Stage4 }

    /// <summary>Seconds from lamp to lamp.</summary>
    const float START_MOVE_SPEED = 0.3f, POINT_MOVE_SPEED = 0.1f, SlowestStep = 1, StepChange = 0.05f;
    const float FullSpeedTime = 2, SlowingTime = 1, WinTime = 2, BlinkTime = 0.1f, GlimmerTime = 2;
    const int RarePoints = 3;
    const string StepSound = "sound_roulette_1";

    Stages<AnimStage> spin;
    Countdown step;
    Metronome blink, glimmer;
    RoulettePointData[] pointSprites = [];
    FrameAnimation lampAnim = null!;
    Node btns = null!;
    int curPointIndex;
    float pointMoveSpeed;

    public AnimStage animStage => spin.Now;

    /// <summary>The point at which the light will stop, picked by chance at the press.</summary>
    public int targetPointIndex { get; private set; }

    /// <summary>Each of the last three points has one chance in a hundred; the others share the rest.</summary>
    public static int DrawPoint(int count)
    {
        if (count <= RarePoints) return Chance.Range(0, count);
        var lot = Chance.Range(1, 101);
        return lot <= RarePoints ? count - lot : Chance.Range(0, count - RarePoints);
    }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (btns, lampAnim) = (Child("Btns"), Child<FrameAnimation>("Lamp"));
        pointSprites = [.. Child("Points").Children.Select(point => new RoulettePointData(0, point))];
        if (pointSprites.Length == 0) LogBadData("\"Points\" has no lamps");
        foreach (var point in pointSprites) point.SetAlpha(0, reset: true);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (animStage != AnimStage.None || pointSprites.Length == 0) return;
        btns.SetBtnState(true);
        Sound(IsBelowLimit ? AudioConst.BTN_1 : AudioConst.ERROR);
        if (!IsBelowLimit) return;
        (curPointIndex, targetPointIndex, pointMoveSpeed) = (0, DrawPoint(pointSprites.Length), START_MOVE_SPEED);
        spin.Go(AnimStage.Stage1);
        step.Start(0);
        lampAnim.Play(isLoop: true);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        btns.SetBtnState(false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (pointSprites.Length == 0) return;
        switch (spin.Step())
        {
            case AnimStage.None when glimmer.Every(GlimmerTime): Chance.Pick(pointSprites).Appear(); break;
            case AnimStage.Stage4: Celebrate(); break;
            case not AnimStage.None when step.Ends(): Run(); break;
        }
        foreach (var point in pointSprites) point.Update();
    }

    public void CreateGiftBox(string id)
    {
        if (!IsBelowLimit) return;
        if (itemData.createIds?.Contains(id) != true) Log.Error($"礼物不存在{id} (the prize isn't among the createIds of {itemData.id})");
        else if (Make(id: id) is { } prize)
        {
            prize.DropDown(prize.GetPosition().XY);
            prize.ShowChange(smokeHeight: 0.4f, blinkHeight: 0.2f);
        }
    }

    /// <summary>The light speeds up, runs until it passes the target point, and slows down until it is there again.</summary>
    void Run()
    {
        switch (animStage)
        {
            case AnimStage.Stage1:
                MoveOn(-StepChange);
                if (pointMoveSpeed <= POINT_MOVE_SPEED) spin.Go(AnimStage.Stage2);
                break;
            case AnimStage.Stage2:
                MoveOn(0);
                if (spin.Time >= FullSpeedTime && curPointIndex == targetPointIndex) spin.Go(AnimStage.Stage3);
                break;
            case AnimStage.Stage3 when spin.Time > SlowingTime && curPointIndex == targetPointIndex: Win(); break;
            default: MoveOn(StepChange); break;
        }
    }

    void MoveOn(float slowerBy)
    {
        step.Start(pointMoveSpeed = Math.Clamp(pointMoveSpeed + slowerBy, POINT_MOVE_SPEED, SlowestStep));
        pointSprites[curPointIndex].SetAlpha(1, reset: true);
        curPointIndex = (curPointIndex + 1) % pointSprites.Length;
        Sound(StepSound);
    }

    void Win()
    {
        spin.Go(AnimStage.Stage4);
        blink.Reset();
        pointSprites[targetPointIndex].SetAlpha(RoulettePointData.Held, reset: true);
        CreateGiftBox(pointSprites[targetPointIndex].trans.Name);
        Sound(AudioConst.ROULETTE_SUCCESS);
    }

    void Celebrate()
    {
        var winner = pointSprites[targetPointIndex];
        if (blink.Every(BlinkTime)) winner.SetAlpha(winner.alpha > 0 ? 0 : RoulettePointData.Held, reset: true);
        if (spin.Time < WinTime) return;
        spin.Go(AnimStage.None);
        lampAnim.Rewind();
    }
}
