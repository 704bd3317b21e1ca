/*
 * Runs the claw as a chain of timed stages, stepped by StepClaw once a tick while the stage isn't
 * Static. StartDescent picks a prize and a depth; from there the claw goes down, grips, rises and,
 * if it still holds something, travels to the chute, where PayOut releases it. The stages share
 * clampItem: once it is null, Carry stops and the end of a lift ends the round. Stages here change
 * through SetAnimStage or Go, which also keep the motor's hum in step.
 */
namespace Brambletown.Game;

// The claw's round: down, grip, up, and with luck over to the chute.
public partial class GameMachine2Item
{
    /// <summary>
    /// The order matters: StepClaw carries the prize in ClampStay2 and every stage after it, so a
    /// stage in which the claw holds nothing yet belongs before that.
    /// </summary>
    public enum AnimStage
    {
        Static, ClampMoveLeft, ClampMoveRight, ClampDown, ClampStay1, ClampStay2, ClampStay3, ClampUp, MoveToDropPoint, WaitDrop, CloseClamp,
        WaitCloseClamp,
    }

    const float CLAMP_MOVE_SPEED = 0.6f, TravelTime = 1, GripTime = 1, Pause = 0.5f, PauseOverChute = 0.6f, OpenOverChute = 1;

    /// <summary>A prize must be nearer than this, sideways; the claw stops so far above it.</summary>
    const float Reach = 0.3f, Clearance = 0.1f;

    /// <summary>It keeps one prize in so many.</summary>
    const int UsualOdds = 5;

    Stages<AnimStage> stages;
    /// <summary>
    /// clampDownY is where the descent ends and the lift starts; dropTimer is how many seconds into
    /// the lift a prize slips out.
    /// </summary>
    float clampDownY, dropTimer;
    bool isWaitShake, needDrop;

    public AnimStage animStage => stages.Now;

    bool AreFingersStill => clampAnim.clampAnim == GameMachine2ClampAnim.ClampAnim.Static;

    void StartDescent()
    {
        SelectClampItem();
        clampDownY = clampItem == null ? CLAMP_MIN_Y : DepthFor(clampItem);
        SetAnimStage(AnimStage.ClampDown);
        clampAnim.OpenClamp();
    }

    void SelectClampItem()
    {
        clampItem = null;
        var nearest = Reach;
        foreach (var child in childItems)
        {
            var distance = MathF.Abs(child.GetPosition().X - clamp.Position.X);
            // nearest starts at Reach and shrinks with each find, so a prize exactly that far away
            // is left, and the first of two equals wins.
            if (child.itemData.canDrag && distance < nearest) (clampItem, nearest) = (child, distance);
        }
    }

    float GripHeight(BaseItem prize) => isClampTop ? prize.GetHeight() : 0;

    float DepthFor(BaseItem prize)
    {
        // gap is how far the claw's point is above the spot it grips. With the pole's body at
        // -0.15 and a gap of 0.5 the result is -0.15 - 0.5 + 0.1 = -0.55, which stops the point
        // 0.1 above the prize; the limits then keep it between the reach and the top.
        var gap = clampPoint.Position.Y - prize.GetPosition().Y - GripHeight(prize);
        return MathF.Min(MathF.Max(poleBody.LocalPosition.Y - gap + Clearance, CLAMP_DOWN_MIN_Y), CLAMP_MAX_Y);
    }

    void StepClaw()
    {
        switch (stages.Step())
        {
            case AnimStage.ClampMoveLeft or AnimStage.ClampMoveRight:
                SetClampX(pole.LocalPosition.X + (animStage == AnimStage.ClampMoveLeft ? -1 : 1) * CLAMP_MOVE_SPEED * Clock.FrameTime);
                break;
            case AnimStage.ClampDown:
                poleBody.SetLocalY(float.Lerp(CLAMP_MAX_Y, clampDownY, stages.Progress(TravelTime)));
                if (stages.Time >= TravelTime) Go(AnimStage.ClampStay1);
                break;
            case AnimStage.ClampStay1 when stages.Time >= Pause:
                Go(AnimStage.ClampStay2);
                clampAnim.CloseClamp();
                isWaitShake = true;
                if (clampItem != null) Sound(AudioConst.GAME_MACHINE_2_3);
                break;
            case AnimStage.ClampStay2:
                // The jolt waits for the fingers to close, and isWaitShake makes it happen once
                // instead of every tick until GripTime is over.
                if (isWaitShake && AreFingersStill) clampAnim.Shake();
                isWaitShake &= !AreFingersStill;
                if (stages.Time >= GripTime) Go(AnimStage.ClampStay3);
                break;
            case AnimStage.ClampStay3 when stages.Time >= Pause:
                Go(AnimStage.ClampUp);
                // A draw of 0 keeps the prize: with odds of 5 that is one in five, and with odds
                // of 1 nothing else can be drawn.
                needDrop = clampItem != null && Chance.Range(0, odds) != 0;
                dropTimer = Chance.Range(0f, TravelTime);
                break;
            case AnimStage.ClampUp:
                Lift();
                break;
            case AnimStage.MoveToDropPoint:
                // The comparison is exact, so the chute's x has to lie within the limits of
                // SetClampX, as Init checks; outside them the claw would never arrive.
                if (pole.LocalPosition.X == CLAMP_DROP_X) SetAnimStage(AnimStage.WaitDrop);
                else SetClampX(MathUtil.Toward(pole.LocalPosition.X, CLAMP_DROP_X, 2 * CLAMP_MOVE_SPEED * Clock.FrameTime));
                break;
            case AnimStage.WaitDrop when stages.Time >= PauseOverChute:
                SetAnimStage(AnimStage.CloseClamp);
                clampAnim.QuicklyOpenClamp();
                PayOut();
                break;
            case AnimStage.CloseClamp when stages.Time >= OpenOverChute:
                SetAnimStage(AnimStage.WaitCloseClamp);
                clampAnim.CloseClamp();
                break;
            case AnimStage.WaitCloseClamp when AreFingersStill:
                SetAnimStage(AnimStage.Static);
                break;
        }
        // The switch may just have changed the stage, so animStage is read again. While gripping,
        // the share grows from 0 to 1 and eases the prize in; later the prize sticks to the claw.
        if (clampItem != null && animStage >= AnimStage.ClampStay2) Carry(clampItem, animStage == AnimStage.ClampStay2 ? stages.Progress(GripTime) : 1);
    }

    void Lift()
    {
        poleBody.SetLocalY(float.Lerp(clampDownY, CLAMP_MAX_Y, stages.Progress(TravelTime)));
        if (needDrop && stages.Time >= dropTimer)
        {
            needDrop = false;
            DropClampItem();
            clampAnim.Shake();
            Sound(AudioConst.GAME_MACHINE_2_2);
        }
        if (stages.Time < TravelTime) return;
        if (clampItem == null)
        {
            SetAnimStage(AnimStage.Static);
            return;
        }
        Go(AnimStage.MoveToDropPoint);
        if (pole.LocalPosition.X > CLAMP_DROP_X) clampAnim.MoveLeft();
        else if (pole.LocalPosition.X < CLAMP_DROP_X) clampAnim.MoveRight();
    }

    /// <summary>
    /// Pulls the prize by a share of its way to the claw. Its node stays below the cabinet's floor, as that is what its saved place is
    /// counted from.
    /// </summary>
    void Carry(BaseItem prize, float share)
    {
        var at = Vector2.Lerp(prize.GetPosition().XY, clampPoint.PointToWorld(new Vector2(0, -GripHeight(prize))), share);
        prize.StopMoveAnim();
        prize.SetPosition(at.X, at.Y, clampPoint.Depth);
        prize.SetRotationZ(clamp.Rotation * share);
        prize.IsHoisted = true;
    }

    void LetGo(BaseItem prize)
    {
        clampItem = null;
        prize.SetRotationZ(0);
        prize.IsHoisted = false;
    }

    /// <summary>The prize slips out, and lies in the cabinet again.</summary>
    void DropClampItem()
    {
        if (clampItem is not { } prize) return;
        var start = prize.GetPosition().XY;
        var floor = Chance.Range(Child("PlaceMinY").Position.Y, Child("PlaceMaxY").Position.Y);
        prize.FreeFallLocalPoint(start, start with { Y = floor }, rebound: true, needCalEndPoint: true);
        LetGo(prize);
        depthSystem.SortSelf(true);
    }

    /// <summary>The tray takes things only for this moment: nothing can be put into it by hand.</summary>
    void PayOut()
    {
        if (clampItem is not { } prize) return;
        // Releasing comes first: it empties clampItem through LetGo, so that Carry doesn't pull
        // the falling prize back.
        ReleaseAttachItem(prize);
        targetPlatform?.SetPlatformColliderEnable(true);
        prize.DropDown(DropPoint, isChosen: false);
        targetPlatform?.SetPlatformColliderEnable(false);
    }

    void SetClampX(float val) => pole.SetLocalX(Math.Clamp(val, CLAMP_MIN_X, CLAMP_MAX_X));

    /// <summary>Changes the stage. The claw's head trails while it is steered, and swings out otherwise.</summary>
    void SetAnimStage(AnimStage val)
    {
        Go(val);
        if (val == AnimStage.ClampMoveLeft) clampAnim.MoveLeft();
        else if (val == AnimStage.ClampMoveRight) clampAnim.MoveRight();
        else clampAnim.StopMove();
    }

    /// <summary>Changes the stage, and leaves the head alone. The motor is heard whenever the claw travels.</summary>
    void Go(AnimStage stage)
    {
        stages.Go(stage);
        // IsSteered reads the stage that was just set, so this has to follow stages.Go.
        Hum(AudioConst.GAME_MACHINE_2_1, on: IsSteered || stage is AnimStage.ClampDown or AnimStage.ClampUp or AnimStage.MoveToDropPoint);
    }
}
