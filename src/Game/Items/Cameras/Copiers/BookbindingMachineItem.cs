namespace Brambletown.Game;

/// <summary>
/// A book binder: a tap lets a printed sheet sink from the upper board into the machine. Behind its shutter that becomes a book,
/// which comes slowly down while two rods swing and five lights run, and drops to the floor. All this goes by fixed heights of the
/// world, so it has to stand where its boards are that high.
/// </summary>
[ScriptType(ItemScriptTypeConst.BOOKBINDING_MACHINE), Silent(Hook.DragSound)]
[Needs("Model/CreatePoint", "Model/Front/stick0", "Model/Front/stick1", "Model/On", "Model/Off")]
public class BookbindingMachineItem : BaseItem
{
    /// <summary>The board on which the book comes down, and the one on which the sheets lie.</summary>
    const string OutputId = "s95platform17", PaperId = "s95platform19";

    /// <summary>Units a second, for the book and for the sheet, and steps of the lights a second.</summary>
    const float speedItem = 0.3f, SheetSpeed = speedItem * 1.3f, speedBtn = 2.5f;

    /// <summary>Heights of the world: where the sheet becomes a book, and where that stops.</summary>
    const float BindY = 4.3f, TARGET_Y = 3;

    /// <summary>The sheets that it binds.</summary>
    static readonly string[] ids = [.. Enumerable.Range(1, 12).Select(static number => $"printpaper{number}")];

    int createAmount;
    SwingingRods rods = null!;
    BaseItem? platform17, platformPrintPaper;

    /// <summary>The shutter, which is open while a book comes down.</summary>
    Node? platformPrintPaperMask;

    Node?[] btns = [];

    /// <summary>How many of the lights are on, less one.</summary>
    float interval;

    /// <summary>The sheet on its way down, and where it lay.</summary>
    BaseItem? curPrintPaper;
    float sheetY;

    BaseItem? createItem;

    public StateEnum stateEnum { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        createAmount = Params.Int();
        rods = new(Child("Front/stick0"), Child("Front/stick1"));
        ShowsAnyPress(model);
    }

    public override void ResetState()
    {
        base.ResetState();
        platform17 = Partner<BaseItem>(OutputId);
        platformPrintPaper = Partner<BaseItem>(PaperId);
        platformPrintPaperMask = platformPrintPaper?.model?.Find("Front/Mask");
        btns = [.. Enumerable.Range(1, 5).Select(number => platform17?.model?.Find($"Back/Btn/Btn{number}"))];
        ShowLights(0);
        // Whoever left in the middle of a run finds the sheet in the slot again, or the book on the floor.
        if (platformPrintPaper != null)
            foreach (var sheet in platformPrintPaper.childItems.LastFirst)
            {
                if (!ids.Contains(sheet.itemData.id)) continue;
                sheet.ReleaseFromParent();
                sheet.DropDown(sheet.GetPosition().XY + Vector2.UnitY);
            }
        if (platform17 == null) return;
        foreach (var book in platform17.childItems.LastFirst) LetGo(book, needCheckPlatform: true);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (stateEnum == StateEnum.Open) return;
        if (archiveData.createIndexs.Count >= createAmount || FindSheet() is not { } sheet)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        (curPrintPaper, sheetY, createItem) = (sheet, sheet.GetPosition().Y, null);
        stateEnum = StateEnum.Open;
        platformPrintPaper!.SetAllCollidersEnabled(false);
        Hum(itemData.dragSound, on: true);
        rods.Start();
        interval = 0;
        Sound(AudioConst.BTN_1);
    }

    /// <summary>The one that was put down last.</summary>
    BaseItem? FindSheet()
    {
        if (platformPrintPaper.IsAlive())
            foreach (var item in platformPrintPaper.childItems.LastFirst)
                if (ids.Contains(item.itemData.id)) return item;
        return null;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (stateEnum == StateEnum.Close) return;
        rods.Step();
        interval = (interval + speedBtn * Clock.FrameTime) % btns.Length;
        ShowLights((int)interval + 1);
        // A finger that was on the sheet already can still take it away.
        if (curPrintPaper != null && curPrintPaper.parentItem == platformPrintPaper) LowerSheet(curPrintPaper);
        else if (createItem.IsAlive()) LowerBook(createItem);
        else Stop();
    }

    void LowerSheet(BaseItem sheet)
    {
        sheet.SetPositionY(sheet.GetPosition().Y - SheetSpeed * Clock.FrameTime);
        if (sheet.GetPosition().Y >= BindY) return;
        curPrintPaper = null;
        createItem = CreateBook(sheet);
        if (createItem != null) platformPrintPaperMask.SetObjectActive(false);
        else
        {
            sheet.SetPositionY(sheetY);
            Stop();
        }
    }

    /// <summary>None if the sheet can't become a book: it is left as it was.</summary>
    BaseItem? CreateBook(BaseItem sheet)
    {
        if (platform17 is not { } output) return null;
        if (sheet.itemData.changeIds is not { Length: > 0 } books)
        {
            LogBadData($"{sheet.itemData.id} has no changeIds to be bound into");
            return null;
        }
        if (Scene.Instance.ChangeItem(sheet, Chance.Pick(books)) is not { } book) return null;
        var start = Child("CreatePoint").Position;
        book.SetPosition(start.X, start.Y);
        output.AttachItem(book, output.itemData.placeSortType, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        output.SetAllCollidersEnabled(false);
        book.depthSystem.SortBaseNode();
        return book;
    }

    void LowerBook(BaseItem book)
    {
        if (book.GetPosition().Y > TARGET_Y)
        {
            book.SetPositionY(book.GetPosition().Y - speedItem * Clock.FrameTime);
            return;
        }
        Stop();
        LetGo(book, needCheckPlatform: false);
    }

    void Stop()
    {
        (stateEnum, curPrintPaper, createItem) = (StateEnum.Close, null, null);
        Hum(itemData.dragSound, on: false);
        ShowLights(0);
        platformPrintPaperMask.SetObjectActive(true);
        platformPrintPaper?.SetAllCollidersEnabled(true);
        platform17?.SetAllCollidersEnabled(true);
    }

    void LetGo(BaseItem book, bool needCheckPlatform)
    {
        book.SetPositionY(TARGET_Y);
        book.ReleaseFromParent();
        book.DropDown(book.GetPosition().XY, needCheckPlatform, isChosen: false);
    }

    void ShowLights(int count)
    {
        for (var i = 0; i < btns.Length; i++) btns[i].SetObjectActive(i < count);
    }
}
