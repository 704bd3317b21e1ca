namespace Brambletown.Game;

/// <summary>
/// One piece of a sushi belt: it moves plates along its course and hands them to the next piece. Its <c>scriptParams</c> are the
/// number of the course and that piece's id.
/// </summary>
[ScriptType(ItemScriptTypeConst.SUSHI_ORBIT)]
public class SushiOrbitItem : BaseItem
{
    const float Speed = 0.5f;

    /// <summary>In a longer frame the belt lags. A plate would shoot past a bend, ride beside the lane and run into the next one.</summary>
    const float LongestStep = 0.05f;

    /// <summary>Course 3 leads through the kitchen, behind a wall: there plates skip from one hatch to the other.</summary>
    const float KitchenRight = -2.5f, KitchenLeft = -15;

    int orbitIndex;
    string nextOrbitId = "";
    SushiOrbitDisplayerItem? displayer;

    public bool isRun { get; private set; } = true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count == 2) (orbitIndex, nextOrbitId) = (Params.Int(0), Params.Text(1));
        if (orbitIndex is >= 1 and <= 9) return;
        LogBadData("scriptParams should be a course from 1 to 9 and the id of the next piece");
        orbitIndex = 0;
    }

    public void IsRun(bool val) => isRun = val;

    public void SetDisplayer(SushiOrbitDisplayerItem panel) => displayer = panel;

    public override void LateTick()
    {
        base.LateTick();
        if (!isRun || orbitIndex == 0) return;
        foreach (var item in childItems)
            if (item.IsStatic()) Carry(item);
    }

    void Carry(BaseItem item)
    {
        var position = item.GetLocalPosition().XY;
        if (WayAt(position) is not { } way)
        {
            GoToNextOrbit(item);
            return;
        }
        position += way * Speed * MathF.Min(Clock.FrameTime, LongestStep);
        if (orbitIndex == 3 && position.X is > KitchenLeft and < KitchenRight) position.X = KitchenLeft;
        item.SetLocalPosition(position.X, position.Y);
        item.ResetArchiveDataPosition();
    }

    /// <summary>Where the course leads from that point, seen from the platform; null at its end.</summary>
    Vector2? WayAt(Vector2 at) => orbitIndex switch
    {
        1 when at.X < 6.5f => new(1, 0),
        2 when at.Y < 1.238f => new(-1 / 1.885f, 1),
        3 when at.X > -19.56f => new(-1, 0),
        4 when at.Y > -0.172f => new Vector2(-1.5f, -1) * 0.6f,
        5 when at.Y > -0.21f => new Vector2(-0.1f, -1) * 0.8f,
        6 when at.Y > -0.193f => new Vector2(1.29f, -1) * 0.5f,
        7 when at.X < 3.06f => new(1, 0),
        8 or 9 when at.Y > 0 => new(-1 / 2.618f, -1),
        _ => null,
    };

    /// <summary>Without a next piece the plate waits at the end of this one.</summary>
    void GoToNextOrbit(BaseItem item)
    {
        if (Partner<BaseItem>(nextOrbitId) is not { itemData: var row } next) return;
        ReleaseAttachItem(item);
        next.AttachItem(item, row.placeSortType, GetAttachTypeByPlaceAttachType(row.placeAttachType), updatePosition: true, attachTypeIndex: -1);
        next.depthSystem.SortBaseNode();
    }

    protected override void OnChildrenChange() => UpdateDisplayer();

    void UpdateDisplayer()
    {
        if (displayer.IsAlive()) displayer.UpdateNum();
    }
}
