using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// An estate car that the buttons of its <see cref="EstateCarContainerItem"/> send off. It drives only at home, the place stays, and
/// it is saved where it stood at first.
/// </summary>
public class EstateCarItem : BaseItem
{
    const float SPEED = 2;
    const int Home = 1;

    /// <summary>For how many seconds nothing can be touched after a button, at home and elsewhere.</summary>
    const float DriveWait = 2, StandWait = 0.4f;

    /// <summary>Where a drive ends: in place 2, and in any other.</summary>
    const float SecondEndX = 0, EndX = 62;

    int curSceneId;
    float targetMoveX;
    Vector2? original;
    Countdown waitChangeSceneTimer;
    EstateCarContainerItem? container;

    public bool isPlayAnim { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        saveChildNodesData = false;
    }

    public override void ResetState()
    {
        base.ResetState();
        (original, curSceneId) = (GetPosition().XY, Scene.Instance.GetMapId());
    }

    /// <param name="sceneId">The button's place. The car drives the same way for all of them.</param>
    public void StartMove(int sceneId)
    {
        if (isPlayAnim) return;
        TouchLock.Set(true);
        if (curSceneId == Home) PlayMoveAnim(isMoveBack: false);
        waitChangeSceneTimer.Start(curSceneId == Home ? DriveWait : StandWait);
    }

    /// <param name="isMoveBack">It comes from x 0 to where it stands now, which it never does at home.</param>
    public void PlayMoveAnim(bool isMoveBack)
    {
        if (isPlayAnim || isMoveBack && curSceneId == Home) return;
        targetMoveX = isMoveBack ? GetPosition().X : curSceneId == 2 ? SecondEndX : EndX;
        if (isMoveBack) SetPositionX(0);
        container = childItems.OfType<EstateCarContainerItem>().FirstOrDefault();
        Drive(true);
    }

    void Drive(bool on)
    {
        isPlayAnim = on;
        container?.SetState(on ? EstateCarContainerItem.State.Close : EstateCarContainerItem.State.Open);
        container?.IsMove(on);
        Hum(itemData.dragSound, on);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (waitChangeSceneTimer.Ends()) TouchLock.Set(false);
        if (!isPlayAnim) return;
        var x = MathUtil.Toward(GetPosition().X, targetMoveX, SPEED * Clock.FrameTime);
        SetPositionX(x);
        if (x == targetMoveX) Drive(false);
    }

    public override void DestroySelf()
    {
        if (waitChangeSceneTimer.IsRunning) TouchLock.Set(false);
        base.DestroySelf();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (original is not { } at) return;
        JsonUtil.SetFiveDecimals(json, AttributeName.X, at.X);
        JsonUtil.SetFiveDecimals(json, AttributeName.Y, at.Y);
    }
}
