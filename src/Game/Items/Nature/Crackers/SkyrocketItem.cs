namespace Brambletown.Game;

/// <summary>
/// A rocket. A tap lights its fuse with the row's <c>dragEfc</c>; then "Body" flies off with the <c>dragSound</c>, bursts into
/// the <c>effect</c>, and is back a second later. "Fuse" has the fill shader, so it burns from its top downward.
/// </summary>
[ScriptType(ItemScriptTypeConst.SKYROCKET), Silent(Hook.DragEffect | Hook.DragSound), Needs("Model/Body")]
public class SkyrocketItem : BaseItem
{
    /// <summary>Ready; the fuse burns; it flies; it has burst.</summary>
    public enum AnimStage { Default, A, B, C }

    const float FuseTime = 1, TiltTime = 0.5f, PauseTime = 1, BurstTime = 5, RegrowTime = 0.25f;

    Node body = null!;
    SpriteRenderer? fuse;
    Node? fuseStartPoint, fuseEndPoint, fuseEfc;
    Vector3 bodyOriginalPos;
    Stages<AnimStage> show;
    float moveSpeed, targetAngle, lifeTime;

    public AnimStage animStage => show.Now;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        body = Child("Body");
        bodyOriginalPos = body.LocalPosition;
        fuse = body.Find("Fuse")?.GetComponent<SpriteRenderer>();
        (fuseStartPoint, fuseEndPoint) = (body.Find("Fuse/StartPoint"), body.Find("Fuse/EndPoint"));
        GameUtil.InitFill(fuse);
        SetFillAmount(1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (animStage != AnimStage.Default) return;
        show.Go(AnimStage.A);
        Sound(AudioConst.BTN_1);
        if (fuseStartPoint != null) fuseEfc = EffectManager.Instance.ShowEffect(itemData.dragEfc, fuseStartPoint.Position, FuseTime);
        if (fuseEfc == null) return;
        fuseEfc.SetParent(fuseStartPoint!.Parent);
        SetAllCollidersEnabled(false);
        PlayAudio(AudioConst.FIREWORKS_8, isLoop: false);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (show.Step())
        {
            case AnimStage.A:
                BurnFuse(show.Progress(FuseTime));
                if (show.Time >= FuseTime) Launch();
                break;
            case AnimStage.B:
                Fly();
                if (show.Time >= lifeTime) Burst();
                break;
            case AnimStage.C when show.Time >= PauseTime:
                StandAgain();
                break;
        }
    }

    /// <summary>A hidden item takes no steps, so its body would hang in the sky.</summary>
    public override void OnDeactivated()
    {
        base.OnDeactivated();
        if (animStage == AnimStage.B) body.SetObjectActive(false);
    }

    /// <summary>The body may be flying outside the model.</summary>
    public override void OnScriptDestroy()
    {
        base.OnScriptDestroy();
        body.Destroy();
    }

    public void SetFillAmount(float val) => GameUtil.SetFill(fuse, val);

    void BurnFuse(float burnt)
    {
        SetFillAmount(1 - burnt);
        // When the fuse is burnt, the spark is the pool's again.
        if (burnt >= 1) fuseEfc = null;
        if (fuseStartPoint != null && fuseEndPoint != null) fuseEfc.SetXY(Vector2.Lerp(fuseStartPoint.Position.XY, fuseEndPoint.Position.XY, burnt));
    }

    void Launch()
    {
        show.Go(AnimStage.B);
        body.SetParent(null);
        (moveSpeed, targetAngle, lifeTime) = (Chance.Range(10f, 12f), Chance.Range(-40f, 40f), Chance.Range(0.4f, 0.8f));
        StopAudio();
        PlayDragSound();
    }

    void Fly()
    {
        var angle = MathUtil.Toward(MathF.IEEERemainder(body.Rotation, 360), targetAngle, MathF.Abs(targetAngle) / TiltTime * Clock.FrameTime);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        body.Rotation = angle;
        body.Position = new(body.Position.XY + new Vector2(-sin, cos) * moveSpeed * Clock.FrameTime, (model ?? Node).Depth);
    }

    void Burst()
    {
        show.Go(AnimStage.C);
        Effect(itemData.effect, body.Position, BurstTime);
        body.Active = false;
        ResetBody();
        PlayAudio(AudioConst.EXPLODE_2, isLoop: false);
    }

    void ResetBody()
    {
        body.SetParent(model, keepWorld: false);
        (body.LocalPosition, body.LocalRotation, body.LocalScale) = (bodyOriginalPos, 0, Vector3.One);
    }

    void StandAgain()
    {
        show.Go(AnimStage.Default);
        body.Active = true;
        body.SetLocalScaleXY(0.2f);
        Tween.Scale(body, Vector3.One, RegrowTime);
        // In a cupboard that has been shut meanwhile it stays out of reach.
        SetAllCollidersEnabled(!IsShutIn);
        SetFillAmount(1);
    }
}
