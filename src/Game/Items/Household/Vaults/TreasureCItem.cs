namespace Brambletown.Game;

/// <summary>
/// A case whose door rises with its pole while all the switches that its scriptParams name are open, and comes down when one is
/// turned back. After loading, too, the switches decide.
/// </summary>
[ScriptType(ItemScriptTypeConst.TREASURE_C), Silent(Hook.PlayDragSound), Needs("Model/Front/Door", "Model/Pole")]
public class TreasureCItem : VaultItem
{
    /// <summary>Above where they are drawn, and units a second.</summary>
    const float CLOSE_Y = 0, OPEN_Y = 1, Speed = 0.5f;

    Node door = null!, pole = null!;
    float originalDoorY, originalPoleY, height;
    List<TreasureCKeyItem> keys = [];
    bool isMoving;

    float Goal => IsShut ? CLOSE_Y : OPEN_Y;

    State SwitchedState => IsClose() ? State.Close : State.Open;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (door, pole) = (Child("Front/Door"), Child("Pole"));
        (originalDoorY, originalPoleY) = (door.LocalPosition.Y, pole.LocalPosition.Y);
    }

    public override void ResetState()
    {
        keys = FindLocks<TreasureCKeyItem>();
        foreach (var key in keys) key.SetTreasure(this);
        state = SwitchedState;
        base.ResetState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isMoving) return;
        Lift(MathUtil.Toward(height, Goal, Speed * Clock.FrameTime));
        isMoving = height != Goal;
        if (!isMoving) StopDragSound();
    }

    /// <summary>What the switches say. One that has been removed counts as open.</summary>
    public override bool IsClose() => keys.Count == 0 || keys.Exists(key => key.IsAlive() && !key.isDestroy && key.state == State.Close);

    public void UpdateState()
    {
        if (SwitchedState == state) return;
        SetState(OtherState, update: false);
        isMoving = true;
        PlayDragSound();
    }

    protected override void PlaceDoors() => Lift(Goal);

    void Lift(float to)
    {
        height = to;
        door.SetLocalY(originalDoorY + height);
        pole.SetLocalY(originalPoleY + height);
    }
}
