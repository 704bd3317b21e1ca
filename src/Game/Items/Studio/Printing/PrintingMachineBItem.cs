namespace Brambletown.Game;

/// <summary>
/// The art studio's printer. A window shows a frame: one button leafs through frames of a kind, another goes on to the next kind.
/// The third one prints what is on the front board of the <see cref="PaintBoardToolItem"/>, cut to that frame's shape.
/// </summary>
[ScriptType(ItemScriptTypeConst.PRINTING_MACHINE_B), Saves(AttributeName.STRING_PARAM)]
[Needs("Model/BtnCreate", "Model/BtnType", "Model/BtnRight", "Model/CreatePoint", "Model/DropPoint", "Model/FramePoint")]
public class PrintingMachineBItem : BaseItem
{
    const string BoardToolId = "s95paintboardatool1";

    /// <summary>By their ids, as far as they have been shown.</summary>
    readonly Dictionary<string, Node> frameDic = [];

    /// <summary>The kinds of frames, each with the ids of its frames.</summary>
    string[][] frameTypeDic = [];

    int curShowType, curIdx;

    /// <summary>The frame that is shown.</summary>
    public string curFrameId => frameTypeDic[curShowType][curIdx];

    PaintBoardBItem? Board => Partner<PaintBoardToolItem>(BoardToolId)?.curBoard;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var types = Params.Split('|');
        // Names() logs a kind without frames, and gives one that isn't there.
        frameTypeDic = [.. Enumerable.Range(0, Math.Max(types.Count, 1)).Select(type => types.Piece(type).Names())];
        for (var type = 0; type < frameTypeDic.Length; type++)
        {
            if (Array.LastIndexOf(frameTypeDic[type], data.stringParam) is >= 0 and var idx) (curShowType, curIdx) = (type, idx);
        }
        ShowsPress("BtnCreate");
        ShowsPress("BtnType");
        ShowsPress("BtnRight");
        OnTap("BtnCreate", Print);
        OnTap("BtnType", () => Choose((curShowType + 1) % frameTypeDic.Length, 0));
        OnTap("BtnRight", () => Choose(curShowType, (curIdx + 1) % frameTypeDic[curShowType].Length));
    }

    public override void ResetState()
    {
        base.ResetState();
        UpdateFrame();
    }

    public override bool CanPlaceItem(BaseItem? item) => true;

    void Choose(int type, int idx)
    {
        (curShowType, curIdx) = (type, idx);
        UpdateFrame();
        Sound(AudioConst.BTN_1);
    }

    void UpdateFrame()
    {
        archiveData.stringParam = curFrameId;
        if (!frameDic.ContainsKey(curFrameId) && CreateFrameModel(curFrameId) is { } frame) frameDic.Add(curFrameId, frame);
        foreach (var (id, shown) in frameDic) shown.Active = id == curFrameId;
    }

    /// <summary>The frame's own model, without an item, as large as the window allows.</summary>
    Node? CreateFrameModel(string id)
    {
        var frame = SceneModel.Instance.GetItemData(id) is { } row ? Scene.Instance.NewModel(row) : null;
        if (frame?.Find("Model")?.GetComponent<BoxCollider>() is not { } frameCol)
        {
            LogBadData($"the frame {id} has no row or no model, or isn't among the createIds");
            return null;
        }
        var scale = CalFrameScale(frameCol);
        frame.SetParent(Child("FramePoint"));
        frame.SetLocalXYZ(0, -scale * frameCol.Size.Y / 2, 0);
        frame.SetLocalScaleXY(scale);
        frameCol.Enabled = false;
        return frame;
    }

    float CalFrameScale(BoxCollider frameCol)
    {
        var room = Child<BoxCollider>("FramePoint").Size / frameCol.Size;
        return Math.Min(room.X, room.Y);
    }

    void Print()
    {
        if (!IsBelowLimit || Board is not { } board)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        var prints = SceneModel.Instance.GetItemData(curFrameId)?.createIds;
        if (prints is not [var tall, var wide, ..]) LogBadData($"the frame {curFrameId} should name a tall and a wide picture in its createIds");
        else if (Make(id: board.isVertical ? tall : wide) is { } print)
        {
            SetTexture(print, board);
            print.DropDown(DropPoint);
            Sound(AudioConst.TAKE_PHOTO);
            Sound(AudioConst.EXPLODE);
            print.ShowMagic(smokeHeight: 0.4f, blinkHeight: 0.2f);
        }
        Sound(AudioConst.BTN_1);
    }

    void SetTexture(BaseItem item, PaintBoardBItem board)
    {
        if (item is not PrintImageDataItem print)
        {
            LogBadData($"{item.itemData.id} is no picture that can be printed on");
            return;
        }
        var (width, height) = (print.texWidth, print.texHeight);
        print.WritePixel(PlainPictures.Scale(board.Picture.Pixels, board.texWidth, GetShowArea(board, width, height), width, height));
    }

    /// <summary>The middle of the board, as large as fits in the print's proportions, in the pixels of its picture.</summary>
    static TextureRect GetShowArea(PaintBoardBItem board, int printW, int printH)
    {
        var (width, height) = ((float)board.boardWidth, (float)board.boardHeight);
        var (shownWidth, shownHeight) = height / printH * printW <= width ? (height / printH * printW, height) : (width, width / printW * printH);
        var (across, up) = (board.texWidth / width, board.texHeight / height);
        return new((width - shownWidth) / 2 * across, (height - shownHeight) / 2 * up, shownWidth * across, shownHeight * up);
    }
}
