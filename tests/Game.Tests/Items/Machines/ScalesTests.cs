/*
 * Puts things on scales and compares the digits, the needle or the neck with the weight expected.
 * Weigh works out the number from the items themselves, Read and Needle get it from the model, and
 * Put attaches a thing without a drop. Scales differ in what they count: the hippo includes what
 * is inside a bag, the cat doesn't. Moving parts need time to reach their place, so those tests
 * let the scene run before they look.
 */
namespace Brambletown.Game.Tests;

public sealed class ScalesTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    /// <summary>
    /// Adds up first and cuts off the fraction last. Weights of 0.5 and 0.55 give 1.05 * 13.9 =
    /// 14.595, so 14; cut one by one they would give 6 + 7 = 13.
    /// </summary>
    static int Weigh(params BaseItem[] items) => (int)(items.Sum(item => item.GetWeight()) * 13.9f);

    static string Read(BaseItem scale) => TestPlace.ReadDigits(scale.model!.Find("Num")!);

    static void Put(BaseItem item, BaseItem on) =>
        Assert.True(on.AttachItem(item, DepthType.Ahead, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: 0));

    /// <summary>
    /// Turns a clockwise rotation into a positive angle: 270 and -90 both read as 90, and 0 stays
    /// 0.
    /// </summary>
    static float Needle(BaseItem scale) => (360 - scale.model!.Find("Pole")!.LocalRotation) % 360;

    [Fact]
    public void The_hippo_weighs_the_bag_with_all_that_is_in_it()
    {
        var hippo = place.Add("fruitshopscale", x: 5);
        var (bag, pear) = (place.Add("fruitshopbag", x: 8), place.Add("pear", x: 10));
        place.Drop(bag, x: 5, y: 2.8f);
        Assert.Equal(hippo, bag.parentItem);
        Assert.Equal($"{Weigh(bag):0000}", Read(hippo));

        // The pear goes into the bag and not onto the scale, whose number must follow all the
        // same.
        Put(pear, on: bag);
        Assert.Equal($"{Weigh(bag, pear):0000}", Read(hippo));
        hippo = place.Reload(hippo);
        Assert.Equal($"{Weigh(bag, pear):0000}", Read(hippo));

        // After the reload the bag is reached through the hippo that came back.
        hippo.childItems[0].ReleaseAllAttachItems();
        Assert.Equal($"{Weigh(bag):0000}", Read(hippo));
        hippo.ReleaseAllAttachItems();
        Assert.Equal("0000", Read(hippo));
    }

    [Fact]
    public void The_cat_counts_only_what_lies_on_her_tray_which_sinks()
    {
        var cat = place.Add("petshopscale", x: 5);
        var (bag, pear) = (place.Add("fruitshopbag", x: 8), place.Add("pear", x: 10));
        var (platform, tray) = (cat.model!.Find("Platform")!, cat.model.Find("Tray")!);
        var rest = (platform.LocalPosition.Y, tray.LocalPosition.Y);
        Assert.Equal("  0", Read(cat));

        Put(pear, on: bag);
        Put(bag, on: cat);
        // The pear in the bag isn't counted, and the number is filled up with spaces to three
        // places.
        Assert.Equal($"{Weigh(bag),3}", Read(cat));
        place.Run(seconds: 0.1f);
        // Halfway down after 0.1 seconds; the full 0.02 is reached after 0.2.
        Assert.Equal(rest.Item1 - 0.01f, platform.LocalPosition.Y, 0.002f);
        place.Run(seconds: 0.2f);
        Assert.Equal(rest.Item1 - 0.02f, platform.LocalPosition.Y, 0.0001f);
        Assert.Equal(rest.Item2 - 0.02f, tray.LocalPosition.Y, 0.0001f);

        cat.ReleaseAllAttachItems();
        place.Run(seconds: 0.3f);
        Assert.Equal(("  0", rest.Item1), (Read(cat), platform.LocalPosition.Y));
    }

    [Theory]
    [InlineData("gymscale", 30, 179.5f)]
    [InlineData("gymscale", 500, 359)]
    [InlineData("postofficescale", 12, 90)]
    [InlineData("postofficescale", 25, 180)]
    public void A_needle_stops_at_the_weight_and_at_the_end_of_its_dial(string id, float weight, float angle)
    {
        var scale = place.Add<WeighingMachineCItem>(id, x: 5);
        scale.SetWeight(weight);
        place.Run(seconds: 0.25f);
        // The needle turns 180 degrees a second whatever the weight, so after a quarter of a
        // second it is near 45 in all cases.
        Assert.Equal(45, Needle(scale), 3.1f);
        place.Run(seconds: 2);
        // On the post office scale 12 gives 90, or 7.5 degrees for each unit. 25 would give 187.5
        // and is held at 180. The other dials end at 359, as a whole turn would read as 0.
        Assert.Equal(angle, Needle(scale), 0.01f);
    }

    [Fact]
    public void Without_a_largest_angle_the_dial_is_a_whole_turn()
    {
        // The parameters are replaced before the item is added, and they name only the largest
        // weight, without an angle.
        SceneModel.Instance.GetItemData("postofficescale")!.scriptParams = "100";
        var scale = place.Add<WeighingMachineDItem>("postofficescale", x: 5);
        scale.SetWeight(100);
        place.Run(seconds: 2.1f);
        Assert.Equal(359, Needle(scale), 0.01f);
    }

    [Fact]
    public void The_ostrich_cranes_its_neck_for_whoever_sits_on_it_and_forgets_them()
    {
        var chair = place.Add("laboratoryweighingchair", x: 5);
        var somebody = place.Add("character7", x: 9);
        var pole = chair.model!.Find("Pole")!;

        place.Drop(somebody, x: 4.8f, y: 2.6f);
        Assert.Equal((chair, BaseItem.AttachType.Sit), (somebody.parentItem, somebody.attachType));
        // Either of the two springs may be heard, but only one of them once.
        Assert.Equal(1, place.TimesHeard("sound_spring_chair_1") + place.TimesHeard("sound_spring_chair_2"));
        var highest = 0f;
        for (var frame = 0; frame < 120; frame++)
        {
            place.Run(1);
            highest = MathF.Max(highest, pole.LocalPosition.Y);
        }
        // The neck rises by up to 0.6 and is fully out from a weight of 5: 2.5 gives 2.98, while 8
        // gives 3.28 just as 5 does.
        var goal = 2.68f + 0.6f * MathF.Min(somebody.GetWeight() / 5, 1);
        Assert.Equal(goal, pole.LocalPosition.Y, 0.001f);
        // It first shoots about 0.1 beyond its goal, which is why the highest point is followed
        // step by step.
        Assert.Equal(goal + 0.1f, highest, 0.03f);

        // Standing up makes them larger, which must not be taken off the scales.
        place.Drop(somebody, x: 10, y: 2);
        place.Run(seconds: 2f);
        Assert.Null(somebody.parentItem);
        Assert.Equal(2.68f, pole.LocalPosition.Y, 0.001f);
    }
}
