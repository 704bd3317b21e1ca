/*
 * Tests a printer that puts the chosen picture on the boxes laid in it or on the garment on its
 * hanger. The constructor attaches the hanger to the printer, adds the separate button that starts
 * a print, and then enters the room. Boxes and a garment exclude each other: while one kind is
 * there, the other is refused. The choice is stepped by tapping the printer's Icon node and kept
 * in curSelIdx.
 */
namespace Brambletown.Game.Tests;

public sealed class IconPrinterTests : IDisposable
{
    readonly TestPlace place = new();

    public IconPrinterTests()
    {
        var printer = place.Add("clothesshopprinter", 6, 2);
        var hanger = place.Add("clothesshopprinthanger", 6, 3.96f);
        printer.AttachItem(hanger, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        place.Add("clothesshopprintbutton", 5.8f, 2);
        place.Enter(TestPlace.BareRoom);
    }

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Looked up by id on each use, so a test reads the printer that is in the scene now, also
    /// after entering the room or a reload.
    /// </summary>
    PrintingMachineItem Printer => (PrintingMachineItem)place.Scene.GetItemById("clothesshopprinter")!;

    void Print()
    {
        place.Tap(place.Scene.GetItemById("clothesshopprintbutton")!);
        // Waits until the print is finished, so a test can read the result straight after the
        // call.
        place.Run(seconds: 1.5f);
    }

    void Choose(int times)
    {
        for (var i = 0; i < times; i++) place.Tap(Printer.model!.Find("Icon")!);
    }

    [Fact]
    public void It_prints_on_all_its_boxes_which_keep_the_picture()
    {
        // With neither box nor garment there is nothing to print on, and only the error is heard.
        Print();
        Assert.Equal((1, 0), (place.TimesHeard(AudioConst.ERROR), place.TimesHeard(AudioConst.EXPLODE)));
        var (box, other) = (place.Add<PrintingBoxItem>("printbox1", 10), place.Add<PrintingBoxItem>("printbox1", 12));
        place.Drop(box, 5.6f, 3);
        place.Drop(other, 6.4f, 3);
        place.Run(seconds: 1);
        // The two boxes and the hanger, which is a child as well.
        Assert.Equal(3, Printer.childItems.Count);

        // The choice starts at 1, so two taps give 3.
        Choose(2);
        Print();
        Assert.Equal((3, 3), (box.curIconIdx, other.curIconIdx));
        box = place.Reload(box);
        Assert.Equal((3, 3), (box.curIconIdx, Printer.curSelIdx));
        Assert.Equal("tops_icon_3", box.model!.Find("Front/Icon")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);

        // The state of a box holds its picture number. A saved number without a picture falls back
        // to 1.
        box.archiveData.state = 99;
        Assert.Equal(1, place.Reload(box).curIconIdx);

        // While there are boxes, nothing can be hung up.
        var shirt = place.Add("tops1", 10);
        Assert.False(Printer.hangerItem!.CanPlaceItem(shirt));
        // Twelve steps on from 3 go past the last picture and come round to 1.
        Choose(12);
        Assert.Equal(1, Printer.curSelIdx);
    }

    [Fact]
    public void A_shirt_on_the_hanger_gets_the_picture_and_leaves_no_room_for_boxes()
    {
        var shirt = place.Add<ClothingItem>("tops3", 10);
        place.Drop(shirt, 6, 3.6f);
        place.Run(seconds: 1);
        Assert.Equal(Printer.hangerItem, shirt.parentItem);
        Assert.False(Printer.CanPlaceItem(place.Add("printbox1", 12)));

        Choose(4);
        // Tapped here without Print, which would let the time run out before the choice can be
        // touched during the print.
        place.Tap(place.Scene.GetItemById("clothesshopprintbutton")!);
        // The choice stands while it prints.
        Choose(1);
        place.Run(seconds: 1.5f);
        Assert.Equal((5, 5), (shirt.topsIconId, Printer.curSelIdx));
        Assert.Equal(5, place.Reload(shirt).topsIconId);
    }

    [Fact]
    public void All_tops_for_grown_ups_fit_its_hanger()
    {
        // Splits the hanger's parameters into whole ids, so that tops1 is not taken as present
        // just because tops10 is. A garment that is missing from the list is named in the failure.
        var missing = from row in SceneModel.Instance.GetItemData()
                      where row.scriptType == ItemScriptTypeConst.CLOTHING && row.id.StartsWith("tops", StringComparison.Ordinal)
                      where !Printer.hangerItem!.itemData.scriptParams.Split(',', '|').Contains(row.id)
                      select row.id;
        Assert.Empty(missing);
    }
}
