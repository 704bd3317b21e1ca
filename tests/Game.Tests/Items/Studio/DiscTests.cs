namespace Brambletown.Game.Tests;

public sealed class DiscTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    CDMachineItem AddPress()
    {
        var press = place.Add<CDMachineItem>("musichousepress", x: 8);
        var tongue = place.Add("musichousetongue", x: 8, y: 1.16f);
        press.AttachItem(tongue, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        tongue.SetLocalPosition(0, 0.16f);
        place.Run(1);
        return press;
    }

    void Tap(CDMachineItem press, string button) => place.Tap(press.model!.Find("Front/" + button)!);

    int Discs => place.Scene.GetItemsByScriptType(ItemScriptTypeConst.CD_A).Count;

    [Fact]
    public void A_picture_becomes_a_disc_of_the_chosen_colour_and_stays_so()
    {
        var press = AddPress();
        place.Drop(place.Add("musichousecardwhale", x: 4), 7.5f, 2.7f);
        place.Run(seconds: 0.5f);
        Tap(press, "BtnChange");
        Tap(press, "BtnChange");
        Tap(press, "BtnConfirm");
        place.Run(seconds: 1);
        Assert.NotEqual(0, press.model!.LocalRotation);
        Tap(press, "BtnConfirm");
        place.Run(seconds: 2);
        var disc = place.Scene.GetItemsByScriptType(ItemScriptTypeConst.CD_A).Cast<CDAItem>().Single();
        Assert.Equal((3, 2, "musichousetongue"), (disc.iconIndex, disc.filterIndex, disc.parentItem?.itemData.id));
        Assert.Equal((0, 0), (press.model.LocalRotation, place.TimesHeard("sound_error")));

        disc = place.Reload(disc);
        Assert.Equal("cd_1_3", disc.model!.Find("Icon")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
        Assert.Equal("cd_1_filter_2", disc.model.Find("Filter")!.GetComponent<SpriteRenderer>()!.Sprite!.Name);
        Assert.Equal(2, ((CDMachineItem)place.Scene.GetItemById("musichousepress")!).filterIndex);
    }

    [Fact]
    public void Without_a_picture_the_press_only_shakes_and_after_the_last_disc_it_refuses()
    {
        var press = AddPress();
        Tap(press, "BtnConfirm");
        place.Run(seconds: 3);
        Assert.Equal((0, 1), (Discs, place.TimesHeard("sound_error")));
        var other = place.Add("musichousedisc", x: 3);
        press.AttachItem(other, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        Tap(press, "BtnConfirm");
        place.Run(seconds: 3);
        Assert.Equal((1, 1), (Discs, place.TimesHeard("sound_error")));

        press.itemData.createAmount = 1;
        place.Drop(place.Add("musichousecardstar", x: 4), 7.5f, 2.7f);
        Tap(press, "BtnConfirm");
        place.Run(seconds: 3);
        Tap(press, "BtnConfirm");
        Assert.Equal((2, 2), (Discs, place.TimesHeard("sound_error")));
        press.childItems.First(child => child.itemData.id == "musichousetongue").childItems[0].RemoveSelf();
        Tap(press, "BtnConfirm");
        place.Run(seconds: 3);
        Assert.Equal((2, 2), (Discs, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void The_colours_go_round_by_way_of_none()
    {
        var press = AddPress();
        var lens = press.model!.Find("Front/Filter")!;
        Assert.False(lens.Active);
        for (var i = 1; i <= 5; i++)
        {
            Tap(press, "BtnChange");
            Assert.Equal((i, true), (press.filterIndex, lens.Active));
        }
        Tap(press, "BtnChange");
        Assert.Equal((0, false), (press.filterIndex, lens.Active));
    }
}
