/*
 * Follows paper through a roll holder, a bookbinder and two kinds of copier, with the items' real
 * data. The set-up methods build a machine from separate items that hang or stand together and
 * then enter a room, after which the tests look the items up by id. A test puts something on the
 * machine, taps it, runs time and compares state, parents, heights and error sounds. Some tests
 * change shared item data, such as a limit, and do so before they add the machine. Several leave
 * in mid-work, to see that nothing is lost or left half done.
 */
namespace Brambletown.Game.Tests;

/// <summary>The library's paper: from the roll through copiers and binder.</summary>
public sealed class PaperMachineTests : IDisposable
{
    /// <summary>Where the big machines stand, so that their boards are as high as they go by.</summary>
    const float Floor = 2.24f;

    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    BaseItem Item(string id) => place.Scene.GetItemById(id)!;

    List<BaseItem> All(string id) => place.Scene.GetItemsById(id);

    /// <summary>A new thing that stands or hangs on another one, so far above its foot.</summary>
    BaseItem Put(string id, BaseItem on, float height = 0)
    {
        // The item is added right at its final height, and attaching it with updatePosition false
        // keeps it there. The height is counted from the position of the thing below.
        var (x, y) = (on.GetPosition().X, on.GetPosition().Y + height);
        var item = place.Add(id, x, y);
        Assert.True(on.AttachItem(item, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: false, attachTypeIndex: -1));
        on.depthSystem.SortBaseNode();
        return item;
    }

    void SetUpBinder()
    {
        // The binder needs both platforms: s95platform19 takes the paper, and s95platform17 gets
        // the finished book.
        var binder = place.Add("librarybinder", 6, Floor);
        Put("s95platform17", binder);
        Put("s95platform19", binder);
        place.Enter(TestPlace.BareRoom);
    }

    void SetUpCopier()
    {
        // The mask hangs on the copier and the platform stands by itself at the same spot. New
        // copies are children of the mask first and of the platform afterwards.
        Put("s95mask21", place.Add("librarycopier", 6, Floor));
        place.Add("s95platform21", 6, Floor);
        place.Enter(TestPlace.BareRoom);
    }

    static Node Part(BaseItem item, string path) => item.model!.Find(path)!;

    [Fact]
    public void A_roll_gives_sheets_only_in_its_holder_and_then_its_core_is_left()
    {
        // Two sheets are enough to use up the roll within a short test.
        SceneModel.Instance.GetItemData("librarypaperrollcoral")!.createAmount = 2;
        place.Add("s95itembox1", 5);
        place.Enter(TestPlace.BareRoom);
        var roll = place.Add("librarypaperrollcoral", 8);
        // Here the roll lies outside any holder, and so must not give a sheet.
        place.Drop(roll, 10, 1);
        Assert.Empty(roll.archiveData.createIndexs);
        place.Drop(roll, 5.2f, 2);
        place.Run(seconds: 1);
        // In the holder the roll itself can't be dragged, so the drags below pull off sheets and
        // leave it where it is.
        Assert.Equal((Item("s95itembox1"), false), (roll.parentItem, roll.CanDrag()));

        // Three pulls meet a limit of two. After the first the roll still shows state1, the second
        // uses it up and shows state2, and the third gives nothing.
        foreach (var left in new[] { true, false, false })
        {
            // The finger that pulls the sheet off takes it along.
            place.Drag(roll, new Vector2(12, 1));
            place.Run(seconds: 1);
            Assert.Equal((left, !left), (Part(roll, "state1").Active, Part(roll, "state2").Active));
        }
        var sheets = roll.archiveData.createIndexs.Select(index => place.Scene.GetItem(index)!).ToArray();
        Assert.Equal(2, sheets.Length);
        Assert.All(sheets, sheet => Assert.Equal(12, sheet.GetPosition().X, 0.5f));
        // The limit counts the sheets that still exist, so removing one of the two makes the
        // used-up roll full enough to show state1 again.
        sheets[0].RemoveSelf();
        Assert.True(Part(roll, "state1").Active);

        // The next roll pushes it out, and it can be carried again.
        place.Drop(place.Add("librarypaperrollsky", 8), 5.2f, 2);
        place.Run(seconds: 1);
        Assert.Equal((null, true), (roll.parentItem, roll.CanDrag()));
    }

    [Fact]
    public void The_last_sheet_becomes_a_book_and_drops_to_the_floor()
    {
        SetUpBinder();
        var (binder, paper) = ((BookbindingMachineItem)Item("librarybinder"), Item("s95platform19"));
        // A ball can lie in the slot but can't be bound, so the binder stays closed and sounds an
        // error.
        Put("ball", paper, 2.75f);
        place.Tap(binder);
        Assert.Equal((StateEnum.Close, 1), (binder.stateEnum, place.TimesHeard(AudioConst.ERROR)));

        Put("printpaper1", paper, 2.75f);
        Put("printpaper2", paper, 2.75f);
        place.Tap(binder);
        place.Run(seconds: 1);
        // A tap while the binder works is ignored: it stays open, and the error count stays at 1.
        place.Tap(binder);
        Assert.Equal((StateEnum.Open, 1), (binder.stateEnum, place.TimesHeard(AudioConst.ERROR)));
        Assert.True(Part(paper, "Front/Mask").Active);
        place.Run(seconds: 1.5f);
        // After about 2.5 seconds the book exists and hangs on its platform. The mask on the
        // paper's side is off for this while and on again at the end.
        var book = Item("librarybookdino");
        Assert.Equal((Item("s95platform17"), false), (book.parentItem, Part(paper, "Front/Mask").Active));
        Assert.True(Part(Item("s95platform17"), "Back/Btn/Btn1").Active);

        // By now the book has come loose: it has no parent and lies lower than the foot of the
        // binder.
        place.Run(seconds: 6);
        Assert.Equal((StateEnum.Close, null), (binder.stateEnum, book.parentItem));
        Assert.True(book.GetPosition().Y < Floor);
        Assert.True(Part(paper, "Front/Mask").Active);
        Assert.False(Part(Item("s95platform17"), "Back/Btn/Btn1").Active);
        // Only printpaper2, which was put in last, was bound. The sheet below it waits for another
        // tap.
        Assert.NotNull(Item("printpaper1"));
    }

    [Fact]
    public void Books_that_were_bound_one_by_one_are_all_seen()
    {
        SetUpBinder();
        foreach (var sheet in (string[])["printpaper2", "printpaper3", "printpaper5"])
        {
            Put(sheet, Item("s95platform19"), 2.75f);
            place.Tap(Item("librarybinder"));
            // Eight seconds let the binder finish one book before the next sheet is put in.
            place.Run(seconds: 8);
        }
        // At least 0.3 of each book must be in reach, so books that drop one after another may not
        // cover each other up.
        Assert.All(["librarybookdino", "librarybookrocket", "librarybookwhale"], id => Assert.InRange(Sight.ReachOf(Item(id)), 0.3f, 1));
    }

    [Fact]
    public void A_sheet_that_cannot_be_bound_comes_back_and_the_binder_goes_on_working()
    {
        SetUpBinder();
        var (binder, paper) = ((BookbindingMachineItem)Item("librarybinder"), Item("s95platform19"));
        var sheet = Put("printpaper3", paper, 2.75f);
        var (books, height) = (sheet.itemData.changeIds, sheet.GetPosition().Y);
        // No item has this id, so the book can't be made. The real ids are kept in books, because
        // the same sheet must be bindable further down.
        sheet.itemData.changeIds = ["nosuchbook"];
        place.Tap(binder);
        place.Run(seconds: 3);
        // The height is compared exactly: the sheet must return to its old place in the slot, not
        // just near it.
        Assert.Equal((StateEnum.Close, paper, height), (binder.stateEnum, sheet.parentItem, sheet.GetPosition().Y));

        sheet.itemData.changeIds = books;
        place.Tap(binder);
        // Three seconds are enough for the book to exist but not for it to drop, so leaving now
        // cuts the binder off between the two.
        place.Run(seconds: 3);
        // Whoever leaves now finds the book on the floor.
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 1);
        Assert.Null(Item("librarybookrocket").parentItem);
        Assert.Equal(StateEnum.Close, ((BookbindingMachineItem)Item("librarybinder")).stateEnum);
    }

    [Fact]
    public void Whoever_leaves_while_a_sheet_is_drawn_in_finds_it_in_the_slot_again()
    {
        SetUpBinder();
        Put("printpaper1", Item("s95platform19"), 2.75f);
        var height = Item("printpaper1").GetPosition().Y;
        place.Tap(Item("librarybinder"));
        place.Run(seconds: 1);
        // The sheet has already sunk, so without a correction the lower height would be kept when
        // the room is left.
        Assert.True(Item("printpaper1").GetPosition().Y < height);
        place.Enter(TestPlace.BareRoom);
        place.Run(seconds: 1);
        Assert.Equal((Item("s95platform19"), height), (Item("printpaper1").parentItem, Item("printpaper1").GetPosition().Y));
    }

    [Fact]
    public void A_sheet_that_is_pulled_out_of_the_working_binder_stays_a_sheet()
    {
        SetUpBinder();
        var binder = (BookbindingMachineItem)Item("librarybinder");
        var sheet = Put("printpaper1", Item("s95platform19"), 2.75f);
        // Finger 1 takes hold of the sheet before the binder starts, so that the later move pulls
        // it out of a machine at work.
        place.Press(sheet.Node, finger: 1);
        place.Run(1);
        place.Tap(new Vector2(6, Floor + 0.3f));
        Assert.Equal(StateEnum.Open, binder.stateEnum);
        place.Move(new Vector2(10, 2), finger: 1);
        place.Run(seconds: 1);
        // Losing its sheet makes the binder close early, while the sheet stays in the hand that
        // drags it.
        Assert.Equal((StateEnum.Close, true), (binder.stateEnum, sheet.isDrag));
        place.Release(finger: 1);
        place.Run(seconds: 1);
        // The binder must not turn the sheet into a book after all, nor leave it with its collider
        // off, since nobody could then pick it up.
        Assert.True(sheet.IsAlive() && sheet.coll!.Enabled);
    }

    [Theory]
    [InlineData("librarycopier")]
    [InlineData("postofficecopier")]
    [InlineData("wizardstowerbowl")]
    public void A_copier_takes_all_that_can_be_copied(string id)
    {
        var copier = place.Add(id, 6, Floor);
        // This goes through the whole item table: a copyable item whose placeType is missing from
        // a copier's canPlaceTypes fails here.
        Assert.All(SceneModel.Instance.GetItemData().Where(static row => row.canCopy), row => Assert.Contains(row.placeType, copier.itemData.canPlaceTypes!));
    }

    [Fact]
    public void Three_copies_sink_into_the_tray_as_far_as_the_limit_allows()
    {
        // With a limit of 4, the first tap makes three copies, the next one only 4 - 3 = 1, and
        // the last is refused.
        SceneModel.Instance.GetItemData("librarycopier")!.scriptParams = "4";
        SetUpCopier();
        var (copier, tray) = ((MultipleCopyingMachineItem)Item("librarycopier"), Item("s95platform21"));
        Put("ball", copier, 2.62f);
        place.Tap(copier);
        Assert.Equal((StateEnum.Close, 1), (copier.stateEnum, place.TimesHeard(AudioConst.ERROR)));

        var book = (ClickChangerItem)Put("librarybookstar", copier, 2.62f);
        // The book lies open on the copier, yet its copies must come out closed.
        book.UpdateState(OpenCloseItem.State.Open);
        place.Tap(copier);
        place.Run(seconds: 1);
        place.Tap(copier);
        // The second tap changed nothing: there are three copies, all still on the mask, and no
        // further error sound.
        Assert.Equal((3, 0, 1), (Item("s95mask21").childItems.Count, tray.childItems.Count, place.TimesHeard(AudioConst.ERROR)));
        place.Run(seconds: 3);
        Assert.Equal((StateEnum.Close, 3), (copier.stateEnum, tray.childItems.Count));
        Assert.All(tray.childItems, copy => Assert.Equal((3, OpenCloseItem.State.Close), (copy.GetPosition().Y, ((ClickChangerItem)copy).state)));

        // Whoever leaves in the middle finds the last one in the tray.
        var button = new Vector2(6, Floor + 0.4f);
        // A point is tapped instead of the item, so the same tap works before and after the room
        // is entered again.
        place.Tap(button);
        place.Enter(TestPlace.BareRoom);
        Assert.Equal(4, Item("s95platform21").childItems.Count);
        place.Tap(button);
        // Five books are the first one and its four copies. The second error is the tap beyond the
        // limit.
        Assert.Equal((5, 2), (All("librarybookstar").Count, place.TimesHeard(AudioConst.ERROR)));
    }

    [Fact]
    public void Without_what_carries_its_copies_the_copier_refuses()
    {
        var copier = (MultipleCopyingMachineItem)place.Add("librarycopier", 6, Floor);
        Put("ball", copier, 2.62f);
        // The paper could be copied, so it is the missing mask and platform that make the copier
        // refuse.
        Put("printpaper1", copier, 2.62f);
        place.Tap(copier);
        Assert.Equal((StateEnum.Close, 1, 1), (copier.stateEnum, place.TimesHeard(AudioConst.ERROR), All("printpaper1").Count));
    }

    [Fact]
    public void The_parrot_counts_its_copies()
    {
        // The display shows how many copies are left: 02 at first, 00 after two copies, 01 once a
        // copy is gone.
        SceneModel.Instance.GetItemData("postofficecopier")!.scriptParams = "2";
        place.Add("postofficecopier", 6, 2);
        place.Enter(TestPlace.BareRoom);
        var parrot = Item("postofficecopier");
        (string Left, bool IsOn) Shown() => (TestPlace.ReadDigits(Part(parrot, "Num")), Part(parrot, "On").Active);

        place.Tap(parrot);
        Assert.Equal(1, place.TimesHeard(AudioConst.ERROR));
        Put("printpaper1", parrot, 1.32f);
        Put("printpaper2", parrot, 1.32f);
        // The ball lies there last but can't be copied, so the copier takes the last thing that
        // can, printpaper2.
        Put("ball", parrot, 1.32f);
        Assert.Equal(("02", true), Shown());
        place.Tap(parrot);
        place.Tap(parrot);
        // The third tap is beyond the limit of 2 and only sounds the second error. The first came
        // from the tap on the empty parrot.
        place.Tap(parrot);
        Assert.Equal((1, 3, 2), (All("printpaper1").Count, All("printpaper2").Count, place.TimesHeard(AudioConst.ERROR)));
        Assert.Equal(("00", false), Shown());

        parrot = place.Reload(parrot);
        Assert.Equal(("00", false), Shown());
        // Removing a copy gives its place back, and the display must change at once, without a
        // tap.
        place.Scene.GetItem(parrot.archiveData.createIndexs[0])!.RemoveSelf();
        Assert.Equal(("01", true), Shown());
    }

    /// <summary>Else the copier would refuse for ever once it has made all that it may. Somebody may have taken the copy elsewhere.</summary>
    [Fact]
    public void A_bin_takes_the_copy_of_a_teddy_and_not_the_teddy()
    {
        // One copy uses up the limit, which makes a copy that can't be thrown away matter most.
        SceneModel.Instance.GetItemData("postofficecopier")!.scriptParams = "1";
        var parrot = place.Add("postofficecopier", 6, 2);
        var teddy = Put("teddy", parrot, 1.32f);
        place.Tap(parrot);
        var copy = Assert.Single(All("teddy"), item => item != teddy);
        Assert.Equal((false, true), (teddy.CanDestory(), copy.CanDestory()));

        // The parrot leaves the scene and only its record remains, in the data of map 1, as if the
        // copy had been carried to another place.
        SceneModel.Instance.mapsData[1] = [parrot.archiveData];
        place.Scene.GetAllItem().Remove(parrot);
        Assert.True(copy.CanDestory());
        copy.RemoveSelf();
        // Throwing the copy away must also strike it from the record of the absent parrot, which
        // frees its place under the limit.
        Assert.Empty(parrot.archiveData.createIndexs);
    }

    [Fact]
    public void Copies_of_a_block_lie_side_by_side_and_not_on_each_other()
    {
        var parrot = place.Add("postofficecopier", 6, 2);
        Put("starblock", parrot, 1.32f);
        for (var i = 0; i < 4; i++)
        {
            place.Tap(parrot);
            // Each copy gets a second to come to rest before the next one is made.
            place.Run(seconds: 1);
        }
        BaseItem[] copies = [.. parrot.archiveData.createIndexs.Select(index => place.Scene.GetItem(index)!)];
        // No parent means that no block was attached to another. Four different positions mean
        // that none hides another exactly.
        Assert.Equal([null, null, null, null], copies.Select(copy => copy.parentItem));
        Assert.Equal(4, copies.Select(copy => copy.GetPosition().XY).Distinct().Count());
    }
}
