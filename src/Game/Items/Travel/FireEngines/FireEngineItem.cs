using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A fire engine that drives off to the left, or comes home from the right. <c>scriptParams</c> is the id of its lamp. Wherever it
/// is, it is saved at home.
/// </summary>
public class FireEngineItem : BaseItem
{
    /// <summary>A drives out, B drives in.</summary>
    public enum AnimType { A, B }

    const float MoveSpeed = 3, TyreSpeed = 180, LeaveTime = 3, WayIn = 9;
    const int TargetSceneId = 3;

    Tyres tyres = null!;
    Countdown leaving;
    AnimType animType;
    float originalX, originalY, targetX, startX;
    bool isReset;

    public bool isPlayAnim { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tyres = new(Child(""));
    }

    public override void ResetState()
    {
        base.ResetState();
        (originalX, originalY, isReset) = (GetPosition().X, GetPosition().Y, true);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (!isReset) return;
        JsonUtil.SetFiveDecimals(json, AttributeName.X, originalX);
        JsonUtil.SetFiveDecimals(json, AttributeName.Y, originalY);
    }

    public void PlayMoveAnimA()
    {
        if (Begin(AnimType.A)) leaving.Start(LeaveTime);
    }

    public void PlayMoveAnimB()
    {
        if (Begin(AnimType.B)) (targetX, startX) = (GetPosition().X, GetPosition().X + WayIn);
    }

    public void SetLampEnabled(bool val) =>
        Partner<ClickChangerGItem>(itemData.scriptParams)?.SetState(val ? ClickChangerGItem.State.B : ClickChangerGItem.State.A, isInit: false);

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        tyres.Roll(TyreSpeed);
        if (animType == AnimType.A) DriveOut();
        else if (isReset) DriveIn();
    }

    bool Begin(AnimType type)
    {
        if (isPlayAnim) return false;
        (isPlayAnim, animType) = (true, type);
        tyres.TurnTo(0);
        return true;
    }

    void DriveOut()
    {
        SetPositionX(GetPosition().X - MoveSpeed * Clock.FrameTime);
        if (!leaving.Ends()) return;
        // Nothing is bound to the event, so the place stays.
        TouchLock.Set(false);
        GlobalEventSystem.Fire(new(GameEvent.CHANGE_SCENE_BY_FIRE_ENGINE_1, TargetSceneId));
    }

    void DriveIn()
    {
        SetPositionX(startX = MathUtil.Toward(startX, targetX, MoveSpeed * Clock.FrameTime));
        if (startX != targetX) return;
        isPlayAnim = false;
        SetLampEnabled(false);
    }
}
