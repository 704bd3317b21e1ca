namespace Brambletown.Game;

/// <summary>A target of a <see cref="PopUpGameItem"/>: it rises, stays for a second and sinks. One that is hit ducks first.</summary>
public abstract class PopUpTarget
{
    public enum AnimStage { Static, Up, UpStay, HitShake, WaitDown, Down }

    const float StayTime = 1, DazedTime = 0.5f, ShakeSpeed = 15, ShakeDepth = 0.1f;

    readonly Node figure;
    readonly Node? hited;
    readonly float minY, maxY, canTouchY, moveSpeed;
    Stages<AnimStage> motion;
    float hitY;

    /// <param name="figure">What moves. Its child "Hited" is the look after a hit.</param>
    /// <param name="minY">Its local y when it is down.</param>
    /// <param name="maxY">The same when it is up.</param>
    protected PopUpTarget(Node figure, float minY, float maxY)
    {
        (this.figure, this.minY, this.maxY) = (figure, minY, maxY);
        canTouchY = (minY + maxY) / 2;
        moveSpeed = (MathF.Abs(minY) + MathF.Abs(maxY)) * 4;
        hited = figure.Find("Hited");
        hited.SetObjectActive(false);
        Y = minY;
    }

    public AnimStage animStage => motion.Now;

    float Y { get => figure.LocalPosition.Y; set => figure.SetLocalY(value); }

    bool IsRisingOrUp => animStage is AnimStage.Up or AnimStage.UpStay;

    public bool CanTouch() => IsRisingOrUp && Y > canTouchY;

    public virtual void PlayUpAnim() => motion.Go(AnimStage.Up);

    public void PlayDownAnim()
    {
        if (!IsRisingOrUp) return;
        motion.Go(AnimStage.HitShake);
        hitY = Y;
        IsHited(true);
        AudioManager.Instance.PlaySound(AudioConst.GAME_MACHINE_1_2);
    }

    public void Step()
    {
        switch (motion.Step())
        {
            case AnimStage.Up:
                if (MoveTo(maxY)) motion.Go(AnimStage.UpStay);
                break;
            case AnimStage.UpStay when motion.Time >= StayTime:
                motion.Go(AnimStage.Down);
                break;
            case AnimStage.HitShake when motion.Time * ShakeSpeed < MathF.PI:
                Y = hitY - ShakeDepth * MathF.Sin(motion.Time * ShakeSpeed);
                break;
            case AnimStage.HitShake:
                Y = hitY;
                motion.Go(AnimStage.WaitDown);
                break;
            case AnimStage.WaitDown when motion.Time >= DazedTime:
                IsHited(false);
                motion.Go(AnimStage.Down);
                break;
            case AnimStage.Down:
                if (MoveTo(minY)) OnSunk();
                break;
        }
    }

    protected virtual void IsHited(bool val) => hited.SetObjectActive(val);

    protected virtual void OnSunk() => motion.Go(AnimStage.Static);

    /// <summary>This frame's step. True when it is there.</summary>
    bool MoveTo(float goal) => (Y = MathUtil.Toward(Y, goal, moveSpeed * Clock.FrameTime)) == goal;
}
