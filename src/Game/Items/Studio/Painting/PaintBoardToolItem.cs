namespace Brambletown.Game;

/// <summary>
/// The cloud and the trolley around the two big boards: seventeen colours, five tools, and a cord that pulls one board up and lets
/// the other down. The chosen colour hangs lower, the chosen tool is awake, and a heart marks the one of the last visit.
/// </summary>
[ScriptType(ItemScriptTypeConst.PAINT_BOARD_TOOl), Saves(AttributeName.STRING_PARAM), Silent(Hook.StopDragSound)]
[Needs("Model/Front/Color/0", "Model/Front/Color/16", "Model/BrushIcon/0/On", "Model/BrushIcon/4/Off", "Model/Brush/1", "Model/Brush/2",
    "Model/Btn/On", "Model/Btn/Off", "Model/Max", "Model/Min")]
public class PaintBoardToolItem : BaseItem
{
    const float colorInitY = 7.538f, colorSelY = 7.38f;

    /// <summary>Units a second.</summary>
    const float speed = 2;

    static readonly string[] boardIds = ["s95paintboard1", "s95paintboard2"];

    static readonly Color[] colors =
    [
        Color.FromBytes(80, 210, 101), Color.FromBytes(255, 123, 177), Color.FromBytes(148, 88, 244), Color.FromBytes(120, 84, 71),
        Color.FromBytes(252, 100, 79), Color.FromBytes(45, 93, 211), Color.FromBytes(247, 45, 122), Color.FromBytes(255, 255, 255),
        Color.FromBytes(10, 10, 10), Color.FromBytes(253, 218, 77), Color.FromBytes(114, 209, 52), Color.FromBytes(112, 224, 178),
        Color.FromBytes(105, 231, 244), Color.FromBytes(225, 61, 63), Color.FromBytes(255, 153, 1), Color.FromBytes(208, 130, 244),
        Color.FromBytes(113, 198, 255),
    ];

    static readonly PaintBoardBItem.Brush[] brushTypes =
    [
        PaintBoardBItem.Brush.Pencil, PaintBoardBItem.Brush.Marker, PaintBoardBItem.Brush.Marker, PaintBoardBItem.Brush.SprayPaint,
        PaintBoardBItem.Brush.Eraser,
    ];

    Node changeBoardBtn = null!;

    public int colorIdx { get; private set; }
    public int brushIdx { get; private set; }
    public int curBoardIdx { get; private set; }

    /// <summary>One board is on its way up and the other on its way down.</summary>
    public bool isChange { get; private set; }

    /// <summary>The board that is shown, or comes down to be.</summary>
    public PaintBoardBItem? curBoard => Partner<PaintBoardBItem>(boardIds[curBoardIdx]);

    PaintBoardBItem? preBoard => Partner<PaintBoardBItem>(boardIds[1 - curBoardIdx]);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (data.stringParam != "")
        {
            var saved = new Parameters(this, "the saved choice", data.stringParam, ',');
            colorIdx = CheckedIndex(saved.Int(0), colors.Length);
            brushIdx = CheckedIndex(saved.Int(1), brushTypes.Length);
            curBoardIdx = CheckedIndex(saved.Int(2), boardIds.Length);
        }
        for (var i = 0; i < colors.Length; i++)
        {
            var idx = i;
            OnPress($"Front/Color/{i}", () => ChooseColor(idx));
        }
        for (var i = 0; i < brushTypes.Length; i++)
        {
            var idx = i;
            OnPress($"BrushIcon/{i}", () => ChooseBrush(idx));
            Child($"BrushIcon/{i}/0").Active = i == brushIdx;
        }
        changeBoardBtn = Child("Btn");
        OnPress(changeBoardBtn, () => SetBtnState(changeBoardBtn, isShow: !isChange), onRelease: () => SetBtnState(changeBoardBtn, isShow: false));
        OnTap(changeBoardBtn, ChangeBoard);
        ShowChoice();
    }

    public override void ResetState()
    {
        base.ResetState();
        HandOver();
        PutBoards();
    }

    void ChooseColor(int idx)
    {
        colorIdx = idx;
        Choose();
    }

    void ChooseBrush(int idx)
    {
        brushIdx = idx;
        Choose();
    }

    void Choose()
    {
        ShowChoice();
        HandOver();
        Sound(AudioConst.BTN_1);
    }

    void ShowChoice()
    {
        for (var i = 0; i < colors.Length; i++) Child($"Front/Color/{i}").SetLocalY(i == colorIdx ? colorSelY : colorInitY);
        for (var i = 0; i < brushTypes.Length; i++) SetBtnState(Child($"BrushIcon/{i}"), isShow: i == brushIdx);
        archiveData.stringParam = $"{colorIdx},{brushIdx},{curBoardIdx}";
    }

    static void SetBtnState(Node btn, bool isShow) => ShowEither(isShow, btn.Find("On"), btn.Find("Off"));

    /// <summary>Both boards paint alike, also the one that isn't seen.</summary>
    void HandOver()
    {
        // The eraser has no picture.
        var shape = model?.Find($"Brush/{brushIdx}")?.GetComponent<SpriteRenderer>()?.Sprite;
        foreach (var id in boardIds)
        {
            if (Partner<PaintBoardBItem>(id) is not { } board) continue;
            board.paintColor = colors[colorIdx];
            board.SetCustomBrush(shape, brushTypes[brushIdx]);
        }
    }

    void ChangeBoard()
    {
        if (isChange) return;
        isChange = true;
        PlayDragSound();
        curBoardIdx = 1 - curBoardIdx;
        ShowChoice();
        Sound(AudioConst.BTN_1);
    }

    public override void Tick()
    {
        base.Tick();
        if (!isChange) return;
        var (way, top, bottom) = (speed * Clock.FrameTime, Child("Max").Position.Y, Child("Min").Position.Y);
        if (preBoard is { } old && old.GetPosition().Y < top) old.SetPositionY(old.GetPosition().Y + way);
        if (curBoard is { } board && board.GetPosition().Y >= bottom)
        {
            board.SetPositionY(board.GetPosition().Y - way);
            return;
        }
        isChange = false;
        PutBoards();
        StopDragSound();
    }

    /// <summary>Where a change ends: the place may have been left in the middle of one.</summary>
    void PutBoards()
    {
        curBoard?.SetPositionY(Child("Min").Position.Y);
        preBoard?.SetPositionY(Child("Max").Position.Y);
    }
}
