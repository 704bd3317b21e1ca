using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A cabinet with two doors on one track. A tap on a door slides it to the other end, and the cabinet is open while both stand
/// at the same end. What the doors cover stays out of reach. In town it is a fixture, which doesn't follow a finger.
/// </summary>
[Silent(Hook.PlayClickSound)]
public abstract class TrackCabinetItem : GatedItem
{
    /// <summary>Units a second.</summary>
    const float Speed = 3;

    /// <summary>Each of the three has an entry for end 0 and for end 1. A door is at home at the end of its own number.</summary>
    readonly Node[] doors = new Node[2], openShapes = new Node[2];
    readonly Vector2[] ends = new Vector2[2];

    Vector2 closeCollOffset, closeCollSize;
    Node? slidingDoor;
    float goal;

    /// <summary>What the ends are called in the drawing: "Left" has "Front/LeftDoor" and "LeftColl".</summary>
    protected abstract (string First, string Second) EndNames { get; }

    protected abstract bool IsVertical { get; }

    protected override bool IsShut => EndOf(0) != EndOf(1);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (coll != null) (closeCollOffset, closeCollSize) = (coll.Offset, coll.Size);
        (data.intParam1, data.intParam2) = (CheckedIndex(data.intParam1, count: 2), CheckedIndex(data.intParam2, count: 2));
        AddDoor(0, EndNames.First);
        AddDoor(1, EndNames.Second);
        for (var door = 0; door < doors.Length; door++) Put(doors[door], Along(ends[EndOf(door)]));
        UpdatePlatformState();
    }

    public override void ResetState()
    {
        base.ResetState();
        UpdatePlatformState();
    }

    public override void LateTick()
    {
        if (IsDIY) base.LateTick();
        if (slidingDoor == null) return;
        var at = MathUtil.Toward(Along(slidingDoor.LocalPosition.XY), goal, Speed * Clock.FrameTime);
        Put(slidingDoor, at);
        if (at == goal) slidingDoor = null;
    }

    /// <summary>Both ends are written, also as 0.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        (json[AttributeName.INT_PARAM_1], json[AttributeName.INT_PARAM_2]) = (EndOf(0), EndOf(1));
    }

    public void UpdatePlatformState()
    {
        if (platforms == null) return;
        SwitchContents();
        var shape = IsShut ? null : openShapes[EndOf(0)].GetComponent<BoxCollider>();
        SetModelCollOffset(shape?.Offset ?? closeCollOffset);
        SetModelCollSize(shape?.Size ?? closeCollSize);
    }

    protected override bool CoversChildren(Vector2 point) => doors.Contains(ButtonAt(point));

    /// <summary>The end at which a door stands, or to which it slides.</summary>
    protected ref int EndOf(int door) => ref door == 0 ? ref archiveData.intParam1 : ref archiveData.intParam2;

    void AddDoor(int door, string name)
    {
        doors[door] = Child($"Front/{name}Door");
        ends[door] = doors[door].LocalPosition.XY;
        if (platforms != null) openShapes[door] = Child<BoxCollider>(name + "Coll").Node;
        OnTap(doors[door], () => Slide(door));
    }

    void Slide(int door)
    {
        if (slidingDoor != null) return;
        EndOf(door) = 1 - EndOf(door);
        (slidingDoor, goal) = (doors[door], Along(ends[EndOf(door)]));
        UpdatePlatformState();
        Sound(itemData.clickSound, at: 0);
    }

    float Along(Vector2 point) => IsVertical ? point.Y : point.X;

    void Put(Node door, float at)
    {
        if (IsVertical) door.SetLocalY(at);
        else door.SetLocalX(at);
    }
}
