/*
 * Prints what is painted on the studio's front board and examines the resulting items pixel by
 * pixel. StudioCorner supplies the boards, the printer is added to them, and the place is entered
 * again so that they can find each other. A typical test paints stripes, presses the printer's
 * buttons and reads colours from the print that Print returns. Others follow prints and the chosen
 * frame through reloads, removal and the printer's limit.
 */
namespace Brambletown.Game.Tests;

public sealed class PrinterTests : IDisposable
{
    readonly StudioCorner studio = new();

    public PrinterTests()
    {
        studio.Place.Add("artstudioprinter", 3, 2);
        studio.Place.Enter(TestPlace.BareRoom);
    }

    TestPlace place => studio.Place;

    /// <summary>
    /// Looked up at each use, because entering the place again calls for the printer that is there
    /// now.
    /// </summary>
    PrintingMachineBItem Printer => (PrintingMachineBItem)place.Scene.GetItemById("artstudioprinter")!;

    public void Dispose() => studio.Dispose();

    void Press(string button) => place.Tap(Printer.model!.Find(button)!);

    PrintImageDataItem Print()
    {
        // The items present beforehand are remembered, so the new print can be told from earlier
        // ones. Single throws if the button made none or more than one, so this can't be used
        // where a refusal is expected.
        var known = place.Scene.GetAllItem().ToHashSet();
        Press("BtnCreate");
        place.Run(seconds: 1f);
        return place.Scene.GetAllItem().OfType<PrintImageDataItem>().Single(print => !known.Contains(print));
    }

    /// <summary>The board in three upright stripes, the outer ones so wide.</summary>
    static void PaintStripes(PaintBoardBItem board, int edge)
    {
        for (var y = 0; y < board.texHeight; y++)
        {
            for (var x = 0; x < board.texWidth; x++)
                (x < edge ? (byte[])[255, 0, 0, 255] : x < board.texWidth - edge ? [0, 255, 0, 255] : [0, 0, 255, 255]).CopyTo(board.Picture.PixelAt(x, y));
        }
        // The pixels were written straight into the picture's memory, so it is told once at the
        // end that they changed.
        board.Picture.Changed();
    }

    static string ColorAt(PrintImageDataItem print, int x, int y) => print.Picture!.PixelAt(x, y) switch
    {
        [_, _, _, 0] => "clear",
        [255, 0, 0, 255] => "red",
        [0, 255, 0, 255] => "green",
        [0, 0, 255, 255] => "blue",
        _ => "mixed",
    };

    [Fact]
    public void A_print_shows_the_middle_of_the_front_board_in_its_own_proportions()
    {
        // All of the height fits into 300 x 224 pixels, and ten pixels of the outer stripes.
        PaintStripes(studio.Wide, (studio.Wide.texWidth - studio.Wide.texHeight * 300 / 224) / 2 + 10);
        var wide = Print();
        Assert.Equal((300, 224, false), (wide.texWidth, wide.texHeight, wide.isVertical));
        // In row 100 the red stripe ends between columns 5 and 14, and the blue one begins between
        // 286 and 295, which shows that the cut is centred. Column 0 is clear, as the frame's edge
        // is cut away.
        Assert.Equal(["clear", "red", "green", "green", "blue"], new[] { 0, 5, 14, 286, 295 }.Select(x => ColorAt(wide, x, 100)));
        Assert.Equal(["clear", "red", "red"], new[] { 0, 8, 215 }.Select(y => ColorAt(wide, 5, y)));

        // The upright board goes into an upright frame.
        studio.ChangeBoard();
        PaintStripes(studio.High, 60);
        var high = Print();
        Assert.Equal((224, 300, true), (high.texWidth, high.texHeight, high.isVertical));
        // Of 224 columns, 20 and 200 lie in the outer stripes and 112 is the middle.
        Assert.Equal(["red", "green", "blue"], new[] { 20, 112, 200 }.Select(x => ColorAt(high, x, 150)));
    }

    [Fact]
    public void It_is_cut_to_the_shape_of_its_frame_and_stays_so()
    {
        PaintStripes(studio.Wide, 100);
        Press("BtnType");
        Assert.Equal("artstudioframeheart", Printer.curFrameId);
        var heart = Print();
        // Row 100 in the middle column lies inside the heart and keeps the green stripe, while two
        // corners and the same column near the last row are cut away.
        Assert.Equal(["clear", "green", "clear", "clear"], [ColorAt(heart, 2, 2), ColorAt(heart, 150, 100), ColorAt(heart, 150, 220), ColorAt(heart, 297, 4)]);

        var pixels = heart.Picture!.Pixels.ToArray();
        heart = place.Reload(heart);
        Assert.Equal(pixels, heart.Picture!.Pixels);
        // Equal pixels alone would not prove that they are seen, so the renderer must hold the
        // very sprite of the picture.
        Assert.Same(heart.Picture.Sprite, heart.model!.Find("Sprite")!.GetComponent<SpriteRenderer>()!.Sprite);

        var index = heart.archiveData.index;
        Assert.NotEqual("", SaveManager.Instance.GetPixelsData(index));
        place.Scene.RemoveItem(heart, removeRelationship: true);
        place.Scene.SaveMapArchive();
        Assert.Equal("", SaveManager.Instance.GetPixelsData(index));
    }

    [Fact]
    public void A_stored_print_of_another_size_leaves_the_blank_sheet()
    {
        var print = place.Reload(Print());
        // These 1200 bytes are a single row of 300 pixels at four bytes each, whereas a print of
        // 300 x 224 takes 268800. The data unpacks but doesn't fit, so the print must come up
        // without a picture.
        SaveManager.Instance.SavePixelsData(print.archiveData.index, Compressor.CompressToString(new byte[300 * 4]));
        print = place.Reload(print);
        Assert.Null(print.Picture);
        Assert.Equal("artstudioprintgoldwide_sprite", print.model!.Find("Sprite")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
    }

    [Fact]
    public void Buttons_leaf_through_the_frames_and_the_last_choice_is_kept()
    {
        // Names the active children of the frame point, read afresh at each call.
        string[] Shown() => [.. Printer.model!.Find("FramePoint")!.GetChildren().Where(frame => frame.Active).Select(frame => frame.Name)];

        var first = Shown();
        Assert.Single(first);
        Press("BtnRight");
        Assert.Equal("artstudioframecandy", Printer.curFrameId);
        Assert.Single(Shown());
        place.Enter(TestPlace.BareRoom);
        Assert.Equal("artstudioframecandy", Printer.curFrameId);

        Press("BtnRight");
        // The third step to the right arrives at the gold frame, which is the one shown at first:
        // the choice runs round in a circle.
        Press("BtnRight");
        Assert.Equal("artstudioframegold", Printer.curFrameId);
        Press("BtnType");
        // This step is made in the other type. Back in the first one the gold frame must still be
        // chosen, so each of the two keeps its own place.
        Press("BtnRight");
        Press("BtnType");
        Assert.Equal("artstudioframegold", Printer.curFrameId);
        Assert.Equal(first, Shown());
    }

    [Fact]
    public void It_stops_at_its_limit_until_a_print_is_gone()
    {
        // ToList makes the prints now, before the press that has to be refused.
        var prints = Enumerable.Range(0, Printer.itemData.createAmount).Select(_ => Print()).ToList();
        // Pressed directly and not through Print, which would throw when no new item appears.
        Press("BtnCreate");
        Assert.Equal(1, place.TimesHeard("sound_error"));
        Assert.Equal(prints.Count, Printer.archiveData.createIndexs.Count);

        place.Scene.RemoveItem(prints[0], removeRelationship: true);
        place.Run(2);
        Print();
        // The count is still one, so this last print was not answered with the error sound.
        Assert.Equal(1, place.TimesHeard("sound_error"));
    }
}
