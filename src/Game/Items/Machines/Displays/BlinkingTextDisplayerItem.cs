namespace Brambletown.Game;

/// <summary>
/// A departure board. At a tap its tiles flip over in a wave, from the top left to the bottom right: the pictures come back in
/// another order, and "Num0" and "Num1" of each row with other numbers. With "minInterval" and "maxInterval" it also does so by itself.
/// The row says how many digits a number has, and which of the two are times: "4|Num0".
/// </summary>
[ScriptType(ItemScriptTypeConst.BLINKING_TEXT_DISPLAYER)]
public class BlinkingTextDisplayerItem : BaseItem
{
    const float rotationSpeed = 20, maxRotationAngle = 180, timeOffsetStep = 0.1f;
    const int MaxCycles = 2;

    readonly List<NodeData> tiles = [];

    /// <summary>For the tiles "0", "1" and "2" the pictures that they share out among themselves.</summary>
    readonly List<Sprite?>[] textSpriteLists = [[], [], []];

    readonly Dictionary<Node, Digits> numRenders = [];

    int MAX_DIGITS = 4, min = 4567, max = 9999;
    string[] clockTypeNumIdArr = [];
    float minInterval, maxInterval, autoInterval;

    public bool isAnimating { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        minInterval = Params.Key("minInterval").Number(or: 0);
        maxInterval = Params.Key("maxInterval").Number(or: 0);
        if (!Params.IsEmpty) ReadNumbers(Params.Split('|'));

        foreach (var row in Child("").Children.Where(row => row.Name != "Mask"))
        {
            foreach (var name in new[] { "Num0", "Num1" })
                if (row.Find(name) is { } number) numRenders[number] = DigitsOn(number);
            if (row.Name.Contains("Num")) tiles.Add(new(row));
            else foreach (var tile in row.Children) tiles.Add(new(tile));
        }
        foreach (var tile in tiles) TextsOf(tile.Node)?.Add(tile.Node.GetComponent<SpriteRenderer>()?.Sprite);
        foreach (var number in numRenders.Keys) SetRandomNumber(number);
        tiles.Sort(static (a, b) => CompareTransformsByWorldPosition(a.Node, b.Node));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (maxInterval > 0 && (autoInterval -= Clock.FrameTime) < 0) PlayAnim();
        if (!isAnimating) return;
        isAnimating = false;
        foreach (var tile in tiles)
        {
            if (tile.IsActive) AnimateNode(tile);
            isAnimating |= tile.IsActive;
        }
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isAnimating) return;
        PlayAnim();
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Does nothing while the tiles still flip.</summary>
    public void PlayAnim()
    {
        if (isAnimating) return;
        isAnimating = true;
        foreach (var texts in textSpriteLists) ShuffleList(texts);
        Span<int> given = stackalloc int[textSpriteLists.Length];
        for (var i = 0; i < tiles.Count; i++)
        {
            var kind = KindOf(tiles[i].Node);
            tiles[i].Reset(-timeOffsetStep * i, spIndx: kind < 0 ? 0 : given[kind]++);
        }
        autoInterval = Chance.Range(minInterval, maxInterval);
    }

    void ReadNumbers(Parameters from)
    {
        MAX_DIGITS = Math.Clamp(from.Int(0, or: MAX_DIGITS), 1, 9);
        max = (int)Math.Pow(10, MAX_DIGITS) - 1;
        min = (int)Math.Pow(10, MAX_DIGITS - 1);
        clockTypeNumIdArr = from.Piece(1).Texts();
    }

    void AnimateNode(NodeData tile)
    {
        const float cycle = 2 * MathF.PI / rotationSpeed;
        var time = tile.AnimationTime += Clock.FrameTime;
        // Also those that still wait for their turn swing along, each in a phase of its own.
        var angle = maxRotationAngle * (MathF.Sin(time * rotationSpeed) + 1) / 2;
        if (tile.CompletedCycles < MaxCycles / 2 && !tile.HasSwitchedSprite && time >= cycle / 2)
        {
            if (numRenders.ContainsKey(tile.Node)) SetRandomNumber(tile.Node);
            else SetTextSprite(tile);
            tile.HasSwitchedSprite = true;
        }
        if (time >= cycle)
        {
            (tile.HasSwitchedSprite, tile.AnimationTime) = (false, 0);
            if (++tile.CompletedCycles == MaxCycles) (tile.IsActive, angle) = (false, 0);
        }
        tile.Node.LocalAngles = new(angle, 0, 0);
    }

    void SetTextSprite(NodeData tile)
    {
        if (TextsOf(tile.Node) is { } texts && tile.Node.GetComponent<SpriteRenderer>() is { } renderer) renderer.Sprite = texts[tile.spIndx];
    }

    void SetRandomNumber(Node number) =>
        numRenders[number].Show(clockTypeNumIdArr.Contains(number.Name) ? ConvertToHoursAndMinutes() : Chance.Range(min, max));

    /// <summary>Any time of the day: 905 for five past nine.</summary>
    static int ConvertToHoursAndMinutes()
    {
        var minute = Chance.Range(0, 24 * 60);
        return minute / 60 * 100 + minute % 60;
    }

    List<Sprite?>? TextsOf(Node tile) => KindOf(tile) is >= 0 and var kind ? textSpriteLists[kind] : null;

    static int KindOf(Node tile) => tile.Name is ['0' or '1' or '2'] ? tile.Name[0] - '0' : -1;

    /// <summary>As one reads: from above, and in a row from the left.</summary>
    static int CompareTransformsByWorldPosition(Node a, Node b) =>
        a.Position.Y != b.Position.Y ? b.Position.Y.CompareTo(a.Position.Y) : a.Position.X.CompareTo(b.Position.X);

    static void ShuffleList<T>(List<T> list)
    {
        for (var left = list.Count; left > 1;)
        {
            var at = Chance.Range(0, left--);
            (list[at], list[left]) = (list[left], list[at]);
        }
    }

    /// <summary>A tile, and how far it is in the wave.</summary>
    sealed class NodeData(Node node)
    {
        public Node Node => node;

        /// <summary>Seconds in this flip; below 0 before its turn.</summary>
        public float AnimationTime { get; set; }

        public int CompletedCycles { get; set; }

        public bool HasSwitchedSprite { get; set; }

        public bool IsActive { get; set; }

        /// <summary>Which of its kind's pictures it gets.</summary>
        public int spIndx { get; private set; }

        public void Reset(float time, int spIndx) =>
            (AnimationTime, CompletedCycles, HasSwitchedSprite, IsActive, this.spIndx) = (time, 0, false, true, spIndx);
    }
}
