/*
 * Takes a tap through the stages RotateBtn and Shake and back to Static. QuicklyTouch starts the
 * run if something can be made, LateTick carries it on, and CreateEgg makes the prize when the
 * shaking is over. The balls shown follow the count in archiveData.createIndexs, which
 * UpdateBallState reads after a reset and whenever OnProductsChange is called.
 */
namespace Brambletown.Game;

/// <summary>A glass full of balls. A tap gives its crank a quarter turn; it shakes, and drops a prize. A ball is missing for each.</summary>
[Needs("Model/Front/Button", "Model/Front/Ball", "Model/CreatePoint", "Model/EfcPoint")]
public class EggMachineBItem : BaseItem
{
    public enum AnimStage { Static, RotateBtn, Shake }

    const float TurnTime = 1 / 3f, TurnAngle = -90, ShakeTime = 1.5f, MostTilt = 1.5f, MostRattle = 0.03f;
    const double BeforeFront = 0.0005;

    Stages<AnimStage> work;
    Node btn = null!;
    (Node Node, Jitter Jitter)[] balls = [];
    float curBtnAngle;
    bool shakeLeft;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btn = Child("Front/Button");
        balls = [.. Child("Front/Ball").Children.Select(ball => (ball, new Jitter(ball)))];
    }

    public override void ResetState()
    {
        base.ResetState();
        UpdateBallState();
    }

    protected override void OnProductsChange() => UpdateBallState();

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // A tap while it works starts nothing, so one run gives at most one prize.
        if (work.Now != AnimStage.Static) return;
        Sound(CanMake ? AudioConst.BTN_1 : AudioConst.ERROR);
        if (!CanMake) return;
        work.Go(AnimStage.RotateBtn);
        PlayAudio(AudioConst.EGG_MACHINE_1, isLoop: false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (work.Now == AnimStage.Static) return;
        ShakeBall();
        switch (work.Step())
        {
            case AnimStage.RotateBtn:
                btn.SetLocalRotationZ(curBtnAngle + TurnAngle * work.Progress(TurnTime));
                if (work.Time < TurnTime) break;
                // Kept from tap to tap, so that the next turn starts where this one ended: after
                // -90 the crank goes on to -180.
                curBtnAngle += TurnAngle;
                work.Go(AnimStage.Shake);
                break;
            case AnimStage.Shake when work.Time >= ShakeTime:
                work.Go(AnimStage.Static);
                // The model has to be upright before CreateEgg, which reads the position of
                // EfcPoint under it.
                StopShakeBall();
                CreateEgg();
                RemoveAudioPlayer();
                break;
        }
    }

    public void UpdateBallState()
    {
        // With 2 in the list, balls 0 and 1 are hidden; with as many as there are balls, or more,
        // the glass is empty.
        for (var i = 0; i < balls.Length; i++) balls[i].Node.Active = i >= archiveData.createIndexs.Count;
    }

    public void ShakeBall()
    {
        model.SetLocalRotationZ(Chance.Range(0, shakeLeft ? MostTilt : -MostTilt));
        shakeLeft = !shakeLeft;
        foreach (var ball in balls) ball.Jitter.Jump(MostRattle);
    }

    public void StopShakeBall()
    {
        model.SetLocalRotationZ(0);
        foreach (var ball in balls) ball.Jitter.Rest();
    }

    public void CreateEgg()
    {
        if (Make() is not { } egg) return;
        egg.DropDown(egg.GetPosition().XY);
        Bang(Child("EfcPoint").Position with { Z = Child("Front").Depth }, up: 0, BeforeFront);
    }
}
