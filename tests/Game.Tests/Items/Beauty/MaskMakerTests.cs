/*
 * Drives a mask maker through its buttons: Btn1 and Btn2 step through options, and BtnConfirm
 * makes a mask that waits under the lamp and then rides along the conveyor. The tests let time
 * pass with place.Run and read anim, childItems and the mask's local position. The field maker is
 * replaced after a reload, and the helpers Tap and Lines go through it, so they act on the current
 * one.
 */
namespace Brambletown.Game.Tests;

public sealed class MaskMakerTests : IDisposable
{
    readonly TestPlace place = new();
    MaskMakerItem maker;

    public MaskMakerTests()
    {
        // Both classes are registered before the maker is added, so that these ids get them when
        // their items are created.
        place.Scene.SetBehaviour<MaskMakerItem>("baremaskmaker");
        place.Scene.SetBehaviour<ComponentMaskItem>("baremask");
        maker = place.Add<MaskMakerItem>("baremaskmaker", x: 5, y: 2);
        // Records know them by these numbers, which select no class.
        maker.itemData.scriptType = ItemScriptTypeConst.MASK_MAKER;
        SceneModel.Instance.GetItemData("baremask")!.scriptType = ItemScriptTypeConst.COMPONENT_MASK;
    }

    public void Dispose() => place.Dispose();

    [Fact]
    public void The_chosen_mask_waits_for_the_lamp_and_rides_out()
    {
        // The options wrap round: from 0, three taps give 1, 0, 1, while the single tap on Btn2
        // gives 1.
        for (var i = 0; i < 3; i++) Tap("Btns/Btn1");
        Tap("Btns/Btn2");
        Assert.Equal([1, 1], maker.optionIndexs);
        Assert.Equal(("1", "1"), (Picture(maker, "Btns/Btn1/Icon"), Picture(maker, "Btns/Btn2/Icon")));

        Tap("BtnConfirm");
        var mask = (ComponentMaskItem)Assert.Single(maker.childItems);
        Assert.Equal([1, 1, 0, 0], mask.componentIds);
        var (from, lines) = (mask.GetLocalPosition().X, Lines());
        // Both taps come while the maker is busy and must do nothing: the options stay at 1 and 1,
        // no second mask appears, and no error is heard either.
        Tap("Btns/Btn1");
        Tap("BtnConfirm");
        // After 2.5 seconds the lamp is still on and the mask has not moved; at 6.1 seconds in all
        // the ride is over.
        place.Run(seconds: 2.5f);
        Assert.Equal((MaskMakerItem.Anim.Lamp, from, 1), (maker.anim, mask.GetLocalPosition().X, maker.childItems.Count));
        Assert.Equal([1, 1], maker.optionIndexs);

        place.Run(seconds: 3.6f);
        Assert.Equal((MaskMakerItem.Anim.None, 0), (maker.anim, place.TimesHeard("sound_error")));
        // Three quarters of the four units of the conveyor, whose lines look as before.
        Assert.Equal(from + 3, mask.GetLocalPosition().X, 0.1f);
        // Each line only has to lie near some earlier position, so it does not matter which line
        // stands where.
        Assert.All(Lines(), x => Assert.Contains(lines, rest => MathF.Abs(rest - x) < 0.1f));
    }

    [Fact]
    public void The_next_mask_pushes_the_first_to_the_end_and_the_third_is_refused()
    {
        // Each pass waits 6.2 seconds, long enough for the maker to be idle again, so the refusal
        // below is due to the two masks and not to a running animation.
        for (var i = 0; i < 2; i++)
        {
            Tap("BtnConfirm");
            place.Run(seconds: 6.2f);
        }
        Assert.Equal(4.7f, maker.childItems.Max(mask => mask.GetLocalPosition().X));
        Tap("BtnConfirm");
        Assert.Equal((MaskMakerItem.Anim.None, 1, 2), (maker.anim, place.TimesHeard("sound_error"), maker.childItems.Count));
    }

    [Fact]
    public void Both_come_back_as_they_were()
    {
        Tap("Btns/Btn2");
        Tap("BtnConfirm");
        // Reloaded straight after the confirm, before any time has run, so the mask must already
        // be saved with its parts.
        maker = place.Reload(maker);
        Assert.Equal([0, 1], maker.optionIndexs);
        Assert.Equal([0, 1, 0, 0], ((ComponentMaskItem)Assert.Single(maker.childItems)).componentIds);
    }

    [Fact]
    public void A_part_hangs_as_its_picture_needs_it_and_keeps_its_place_without_one()
    {
        var mask = place.Add<ComponentMaskItem>("baremask", x: 12, y: 4);
        // The third and fourth numbers go to Component2 and Component3. Number 6 has no picture
        // for Component2, which therefore stays at 0.08.
        mask.InitMask(0, 0, 6, 1);
        Assert.Equal((0.08f, 1), (Height("Component2"), Height("Component3")));
        Assert.Null(Picture(mask, "Component2"));
        mask.InitMask(0, 0, 7, 0);
        Assert.Equal((0.08f, 0.387f), (Height("Component2"), Height("Component3")));
        Assert.Equal("0", Picture(mask, "Component3"));

        float Height(string part) => mask.model!.Find(part)!.LocalPosition.Y;
    }

    float[] Lines() => [.. maker.model!.Find("Back/Conveyor")!.Children.Select(line => line.LocalPosition.X)];

    /// <summary>
    /// Gives null when the part shows no sprite, which is how a test sees a part without a picture.
    /// </summary>
    static string? Picture(BaseItem item, string part) => item.model!.Find(part)!.GetComponent<SpriteRenderer>()!.Sprite?.Name;

    void Tap(string button) => place.Tap(maker.model!.Find(button)!);
}
