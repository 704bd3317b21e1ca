namespace Brambletown.Game;

/// <summary>
/// The vault at the right end of a place. When every dial that its scriptParams name is right, its door opens, and the view can go
/// on to the right. It never shuts again.
/// </summary>
[ScriptType(ItemScriptTypeConst.TREASURE_D), Silent(Hook.DragSound), Needs("Model/Front/Door")]
public class TreasureDItem : VaultItem
{
    /// <summary>The right edge of what can be seen.</summary>
    const float ShutBorder = 42, OpenBorder = 60;

    FrameAnimation door = null!;
    List<TreasureDKeyItem> keyBoxList = [];

    bool IsSolved => keyBoxList.Count > 0 && keyBoxList.TrueForAll(dial => dial.IsCorrect());

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        door = Child<FrameAnimation>("Front/Door");
        PlaceDoors();
    }

    /// <summary>A dial is saved at its new position while it still turns, and so before it has told the vault.</summary>
    public override void ResetState()
    {
        keyBoxList = FindLocks<TreasureDKeyItem>();
        foreach (var dial in keyBoxList) dial.SetTreasure(this);
        if (IsSolved) state = State.Open;
        base.ResetState();
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        if (!IsOnlyShown) CameraManager.Instance.SetBorderRight(IsShut ? ShutBorder : OpenBorder);
    }

    public void CheckIsOpen()
    {
        if (IsSolved) OpenDoor();
    }

    public void OpenDoor()
    {
        if (!IsShut) return;
        door.Play(isLoop: false);
        SetState(State.Open, update: false);
        PlayClickSound();
    }

    protected override void PlaceDoors() => PlaceDoor(door);
}
