namespace Brambletown.Game;

/// <summary>
/// A spring that flings its load through the air, in an arc by chance. It is the seat that flies, with the load on it; whoever
/// flies raises their arms, and is happy, sad or neither.
/// </summary>
public abstract class LauncherItem : SprungItem
{
    public enum AnimStage { Static, Squeeze, Hold, Release, Flight }

    const float SqueezeTime = 2, HoldTime = 1, ReleaseTime = 0.1f, Gravity = 3;

    /// <summary>The flight passes before everything else.</summary>
    const double FlightZ = -0.8;

    static readonly (Face.State Flying, Face.State? Landed)[] Moods =
        [(Face.State.KeepHappy, Face.State.Happy), (Face.State.KeepSad, Face.State.Sad), (Face.State.Default, null)];

    /// <summary>The ranges from which chance picks a flight's speeds, and the seat's local y at its end.</summary>
    protected (float Min, float Max) speedsX = (-2.5f, 2.5f), speedsY = (3, 5), targetsY = (-1.8f, -0.8f);

    Stages<AnimStage> launch;
    BaseItem? targetItem;
    (Face.State Flying, Face.State? Landed) mood;
    Vector2 speed;
    float targetY;

    public AnimStage animStage => launch.Now;

    protected bool IsBusy => animStage != AnimStage.Static || IsWobbling;

    protected virtual float WobbleSize => 0.4f;

    /// <summary>The row may give eight numbers: the two of the spring, then the least and most of each of the three ranges.</summary>
    protected void ReadParams()
    {
        if (!HasNumbers(8)) return;
        var n = Params.Numbers();
        (springAddScale, liftUpY, speedsX, speedsY, targetsY) = (n[0], n[1], (n[2], n[3]), (n[4], n[5]), (n[6], n[7]));
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (!IsBusy && Load(item!)) (targetItem, mood) = (item, Chance.Pick(Moods));
        return true;
    }

    /// <summary>Begins the launch of what has just come, or says false: in the base only a person is launched, after a slow squeeze.</summary>
    protected virtual bool Load(BaseItem item)
    {
        if (!item.IsScriptType(ItemScriptTypeConst.CHARACTER)) return false;
        launch.Go(AnimStage.Squeeze);
        PlayAudio(AudioConst.SPRING_CHAIR_1, isLoop: false);
        return true;
    }

    protected void LetFly()
    {
        launch.Go(AnimStage.Release);
        PlayAudio(AudioConst.SPRING_CHAIR_2, isLoop: false);
    }

    /// <summary>At the landing, or when a finger catches the load: the empty seat then flies on.</summary>
    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item != targetItem) return;
        targetItem = null;
        item.IsForceLocalZ(false, 0);
        if (animStage != AnimStage.Flight || item is not CharacterItem person) return;
        person.ChangeHandState(Hand.State.Default);
        person.ChangeAnimation(CharacterAnimator.AnimName.Idle);
        if (mood.Landed is { } face) person.ChangeFaceAnimation(face, isForceChange: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (launch.Step())
        {
            case AnimStage.Squeeze:
                SetSpringVal(-launch.Progress(SqueezeTime), changeSitPoint: true);
                if (launch.Time >= SqueezeTime) launch.Go(AnimStage.Hold);
                break;
            case AnimStage.Hold when launch.Time >= HoldTime:
                LetFly();
                break;
            case AnimStage.Release:
                SetSpringVal(launch.Progress(ReleaseTime) - 1, changeSitPoint: true);
                if (launch.Time >= ReleaseTime) TakeOff();
                break;
            case AnimStage.Flight:
                Fly(launch.Time);
                break;
        }
    }

    void TakeOff()
    {
        launch.Go(AnimStage.Flight);
        StartWobble(WobbleSize, swings: 4, speed: 10);
        speed = new(Chance.Range(speedsX.Min, speedsX.Max), Chance.Range(speedsY.Min, speedsY.Max));
        targetY = Chance.Range(targetsY.Min, targetsY.Max);
        targetItem?.IsForceLocalZ(true, 0);
        if (targetItem is not CharacterItem person) return;
        person.ChangeFaceAnimation(mood.Flying, isForceChange: true);
        person.ChangeHandState(Hand.State.LiftUp);
    }

    void Fly(float time)
    {
        var at = SeatAtRest.XY + speed * time - new Vector2(0, Gravity * time * time);
        Seat.SetLocalXYZ(at.X, MathF.Max(at.Y, targetY), FlightZ);
        if (at.Y > targetY) return;
        if (targetItem is { } landed)
        {
            ReleaseAttachItem(landed);
            landed.DropDown(landed.GetPosition().XY);
        }
        launch.Go(AnimStage.Static);
        Seat.SetLocalPosition(SeatAtRest);
    }
}
