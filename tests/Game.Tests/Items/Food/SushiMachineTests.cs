/*
 * Runs the sushi machine from filling to product. Food goes in through PutIn, the arrow buttons
 * change the choice, and the confirm button starts a run that shuts the door, uses up the food and
 * throws the sushi out at the side. The last test compares the sushi table with the machine's
 * pictures and loaded items.
 */
namespace Brambletown.Game.Tests;

public class SushiMachineTests : Meal
{
    const string Display = "Front/Mask/Displayer";

    readonly SushiMachineItem machine;

    /// <summary>
    /// xUnit creates the class anew for each test, so no test finds food or a choice left by
    /// another.
    /// </summary>
    public SushiMachineTests() => machine = place.Add<SushiMachineItem>("sushibarmachine", x: 8);

    /// <summary>
    /// The check on the parent makes a drop that misses fail here and not later as a puzzling wrong
    /// choice.
    /// </summary>
    BaseItem PutIn(string id)
    {
        var item = place.Add(id, x: 3);
        place.Drop(item, 8, 1.6f);
        place.Run(seconds: 1);
        Assert.Same(machine, item.parentItem);
        return item;
    }

    void Tap(string button)
    {
        place.Tap(machine.model!.Find(button)!);
        place.Run(seconds: 0.4f);
    }

    [Fact]
    public void It_shuts_lights_up_and_drops_the_chosen_sushi_beside_itself()
    {
        Assert.False(Shows(machine, Display));
        // The place of the machine and the height of its door are noted before the run, to prove
        // that both return exactly afterwards.
        var (salmon, rest, door) = (PutIn("salmon"), machine.model!.LocalPosition.XY, machine.model.Find("Front/Door")!);
        var open = door.LocalPosition.Y;
        Tap($"{Display}/BtnRight");
        Tap("Front/BtnConfirm");
        // Three seconds into the run two of the three lights are on, the door is down and the
        // salmon's collider is off. After three more the sushi is out.
        place.Run(seconds: 3);
        Assert.Equal([true, true, false], "012".Select(light => Shows(machine, $"Front/Door/{light}")));
        Assert.Equal(-0.26f, door.LocalPosition.Y, 0.001f);
        Assert.False(salmon.coll!.Enabled);

        place.Run(seconds: 3);
        var sushi = Find("stackfood271")!;
        Assert.Null(Find("salmon"));
        Assert.True(sushi.parentItem != machine && sushi.coll!.Enabled && machine.coll!.Enabled);
        Assert.True(sushi.GetPosition().X > 9);
        Assert.Equal(rest, machine.model.LocalPosition.XY);
        Assert.Equal(open, door.LocalPosition.Y, 0.001f);
        Assert.False(Shows(machine, Display) || Shows(machine, "Front/Door/0"));
    }

    [Fact]
    public void The_first_food_decides_and_one_that_the_table_lacks_offers_the_common_four()
    {
        var pear = PutIn("pear");
        Assert.Equal("stack_food_270", machine.Choice);
        // Going left from the first choice, stack_food_270, wraps round to stack_food_273.
        Tap($"{Display}/BtnLeft");
        var second = place.Add("riceball", x: 3);
        // The riceball comes second, so the pear's choice stays. Once the pear is gone the
        // riceball is the first food and its own sushi takes over.
        machine.AttachItem(second, DepthType.Front, BaseItem.AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        Assert.Equal("stack_food_273", machine.Choice);
        pear.ReleaseFromParent();
        Assert.Equal("sushibar_panda", machine.Choice);
    }

    [Fact]
    public void It_refuses_when_empty_and_what_is_no_food()
    {
        // This confirm finds the machine empty and the later one finds a mug in it, which gives
        // the two errors counted at the end.
        Tap("Front/BtnConfirm");
        PutIn("mugcat");
        Assert.True(Shows(machine, $"{Display}/ErrorIcon") && !Shows(machine, $"{Display}/SushiIcon"));
        Tap($"{Display}/BtnRight");
        Tap("Front/BtnConfirm");
        Assert.Equal((SushiMachineItem.AnimStage.Static, 2), (machine.animStage, place.TimesHeard("sound_error")));
    }

    [Fact]
    public void Every_sushi_of_the_table_has_its_picture_and_is_loaded()
    {
        // The table is read from the source content, reached from the build folder. Comments are
        // skipped because the parser throws on them by default.
        using var table = System.Text.Json.JsonDocument.Parse(File.ReadAllText(Path.Combine(BuiltContent.Folder!, "../../content/tables/sushi.json")),
            new() { CommentHandling = System.Text.Json.JsonCommentHandling.Skip });
        foreach (var row in table.RootElement.EnumerateArray())
        {
            var (food, name) = (row.GetProperty("key").GetString()!, row.GetProperty("value").GetString()!);
            Assert.True(SceneModel.Instance.GetItemData(food)?.canEat, food);
            Assert.NotNull(machine.model!.GetComponent<SpriteAssets>()!.GetSprite(name));
            // Item ids have no underscores: the picture stack_food_270 belongs to the item
            // stackfood270.
            Assert.Contains(name.Replace("_", ""), machine.itemData.createIds!);
        }
    }
}
