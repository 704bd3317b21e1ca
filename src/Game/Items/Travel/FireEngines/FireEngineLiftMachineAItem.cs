/*
 * Takes the pole through a short run of stages and carries the basket along. LiftUp and LiftDown
 * only enter a stage and block touches; LateTick then does the work, turning the pole for
 * LiftTime, holding it for WaitTime, and at last unblocking touches and firing the scene event.
 * The basket is placed after the stage's step, so it follows the angle set in the same frame.
 */
namespace Brambletown.Game;

/// <summary>
/// The arm of a fire engine: "Pole" turns, and the basket follows its "Point". With <c>scriptParams</c> "2" it is raised at
/// first. Touches are blocked while it moves.
/// </summary>
[Needs("Model/Pole/Point")]
public class FireEngineLiftMachineAItem : BaseItem
{
    public enum AnimStage { Static, LiftUp, LiftDown, Wait }

    public enum LiftMachineType { A, B }

    const float LiftTime = 2, WaitTime = 0.5f;
    const float LiftedAngle = -15, TopAngle = -45, LoweredAngle = -20;
    /// <summary>
    /// Compared with a squared distance, so it stands for a move of 0.00001 units.
    /// </summary>
    const float LeastMoveSquared = 1e-10f;
    const int SceneAbove = 2, SceneBelow = 3;

    static readonly Vector2 basketOffset = new(-3.444f, -0.865f);

    Node pole = null!, containerPoint = null!;
    FireEngineContainerBItem? container;
    Stages<AnimStage> animStage;
    Vector2 lastUpdatePoint;
    LiftMachineType type;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (pole, containerPoint) = (Child("Pole"), Child("Pole/Point"));
        // Any text but "2" gives A. The type also picks the place id sent with the event.
        type = Params.Whole == "2" ? LiftMachineType.B : LiftMachineType.A;
    }

    public override void ResetState()
    {
        base.ResetState();
        if (type != LiftMachineType.B) return;
        pole.SetLocalRotationZ(TopAngle);
        UpdateContainerPosition();
    }

    /// <returns>False if it is moving already.</returns>
    public bool LiftUp() => Begin(AnimStage.LiftUp);

    /// <inheritdoc cref="LiftUp"/>
    public bool LiftDown() => Begin(AnimStage.LiftDown);

    public override void LateTick()
    {
        base.LateTick();
        switch (animStage.Step())
        {
            case AnimStage.LiftUp: Turn(0, LiftedAngle); break;
            case AnimStage.LiftDown: Turn(TopAngle, LoweredAngle); break;
            case AnimStage.Wait when animStage.Time >= WaitTime:
                animStage.Go(AnimStage.Static);
                // Nothing is bound to the event, so the place stays.
                TouchLock.Set(false);
                GlobalEventSystem.Fire(new(GameEvent.CHANGE_SCENE_BY_FIRE_ENGINE_2, type == LiftMachineType.B ? SceneBelow : SceneAbove));
                break;
        }
        UpdateContainerPosition();
    }

    public void InitContainer() =>
        container ??= Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.FIRE_ENGINE_CONTAINER_B) as FireEngineContainerBItem;

    public void UpdateContainerPosition()
    {
        var point = containerPoint.Position.XY;
        if (Vector2.DistanceSquared(point, lastUpdatePoint) < LeastMoveSquared) return;
        InitContainer();
        if (container is not { isDestroy: false }) return;
        // Remembered only when a basket is there to be moved, so that a point reached without one
        // isn't skipped as done on later frames.
        lastUpdatePoint = point;
        // With the point at (10, 5) the basket goes to (6.556, 4.135).
        container.SetPosition(point.X + basketOffset.X, point.Y + basketOffset.Y);
    }

    bool Begin(AnimStage stage)
    {
        // The wait counts as moving too, so a second call can't restart the turn before touches
        // are unblocked.
        if (animStage.Now != AnimStage.Static) return false;
        animStage.Go(stage);
        TouchLock.Set(true);
        return true;
    }

    void Turn(float from, float to)
    {
        pole.SetLocalRotationZ(float.Lerp(from, to, animStage.Progress(LiftTime)));
        if (animStage.Time >= LiftTime) animStage.Go(AnimStage.Wait);
    }
}
