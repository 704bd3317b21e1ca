namespace Brambletown.Game;

// The list of the chosen tab. Its entries hang from above, each in the column that is shortest.
public sealed partial class HouseDIYBox
{
    /// <summary>Where the first entries hang, and the margin below the last ones.</summary>
    const float START_Y = -0.5f, DIF_Y = 0.4f;

    /// <summary>Where the list is when it isn't scrolled.</summary>
    const float CONTENT_START_Y = 3.826f;

    /// <summary>So far a finger can pull it beyond its ends.</summary>
    const float ExtendHeight = 1;

    /// <summary>What can be seen of it below its start, with the margin.</summary>
    const float WindowHeight = 0.5f;

    /// <summary>All other tabs have one column.</summary>
    static readonly string[] twoColTabNames =
        ["A2", "A3", "A4", "A5", "B2", "B3", "B4", "B5", "C1", "C2", "C5", "D1", "D2", "D3", "D4", "E2", "E3", "E5", "F1", "F2", "F4", "G1", "G2"];

    /// <inheritdoc cref="twoColTabNames"/>
    static readonly string[] threeColTabNames = ["C3", "C4", "D5", "F3", "F5"], fiveColTabNames = ["G3"];

    static readonly Columns
        oneColumn = new([0], 4.2f, 0.4f), twoColumns = new([-1.34f, 1.34f], 2.4f, 0.4f),
        threeColumns = new([-1.8f, 0, 1.8f], 1.66f, 0.4f), fiveColumns = new([-2.1f, -1.05f, 0, 1.05f, 2.1f], 1, 0.2f);

    readonly List<BaseItem> diyItems = [];
    string curTabName = "";

    /// <summary>The packs that were chosen for this house.</summary>
    public List<int> chosenPackIds = [];

    /// <summary>Its children are the entries. The scene knows them by it.</summary>
    public Node content { get; }

    private protected override Node Scrolled => content;

    /// <summary>To its left or right, however high.</summary>
    public bool IsBesideList(Vector2 point) =>
        content.Parent?.Find("DragArea")?.GetComponent<Collider>()?.Bounds is { } list && (point.X < list.Min.X || point.X > list.Max.X);

    /// <summary>Fills the list anew, and shows its beginning.</summary>
    public void InitItemList(string tabName)
    {
        curTabName = tabName;
        foreach (var item in diyItems) item.Node.Destroy();
        diyItems.Clear();
        var bottom = HangUp(SceneModel.Instance.GetHouseDIYBoxData(tabName, chosenPackIds) ?? [], ColumnsOf(tabName)) - DIF_Y;
        (staticMinY, moveMinY) = (CONTENT_START_Y, CONTENT_START_Y - ExtendHeight);
        staticMaxY = MathF.Max(WindowHeight - CONTENT_START_Y - bottom, CONTENT_START_Y);
        moveMaxY = staticMaxY + ExtendHeight;
        ScrollTo(CONTENT_START_Y);
    }

    /// <summary>Answers how far down the longest column reaches.</summary>
    float HangUp(List<HouseDIYData> rows, Columns columns)
    {
        Span<float> bottoms = stackalloc float[columns.X.Length];
        bottoms.Fill(START_Y);
        foreach (var row in rows)
        {
            var shortest = 0;
            for (var i = 1; i < bottoms.Length; i++)
                if (bottoms[i] > bottoms[shortest]) shortest = i;
            bottoms[shortest] = HangUp(row, columns.X[shortest], bottoms[shortest], columns);
        }
        var lowest = START_Y;
        foreach (var bottom in bottoms) lowest = MathF.Min(lowest, bottom);
        return lowest;
    }

    static Columns ColumnsOf(string tabName) =>
        twoColTabNames.Contains(tabName) ? twoColumns : threeColTabNames.Contains(tabName) ? threeColumns
        : fiveColTabNames.Contains(tabName) ? fiveColumns : oneColumn;

    /// <param name="X">Their middles, from left to right.</param>
    /// <param name="LimitWidth">Wider things are shown smaller.</param>
    /// <param name="Gap">Below each entry.</param>
    sealed record Columns(float[] X, float LimitWidth, float Gap);
}
