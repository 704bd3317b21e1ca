/*
 * Calls the static helpers of GameUtil on small nodes and items made for the purpose. NewItem
 * makes an item with the archive data that sorting and deleting read, and Mug is an item that
 * writes down what is poured into it. Helpers that act through others are checked by their effect,
 * for example by a handler that removes an item when the event asks for it.
 */
namespace Brambletown.Game.Tests;

public class GameUtilTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The data is set while the component is being added, so an item made here has its archiveData
    /// from the beginning.
    /// </summary>
    static T NewItem<T>(string index = "", long operateTime = 0, byte type = 0) where T : BaseItem, new() =>
        new Node(index).AddComponent<T>(item => item.archiveData = new() { index = index, operateTime = operateTime, itemData = new() { type = type } });

    /// <summary>
    /// Three places show three digits. A shorter number is filled up on the left with zeros or
    /// hidden places, but 0 keeps its last digit. Of 1234 the first three digits are shown and the
    /// 4 is lost.
    /// </summary>
    [Theory]
    [InlineData(7, true, "--7")]
    [InlineData(7, false, "007")]
    [InlineData(1234, true, "123")]
    [InlineData(0, true, "--0")]
    public void A_number_stands_on_the_right(int number, bool isHideZero, string expected)
    {
        var display = new Node("display");
        var digits = display.AddComponent<SpriteAssets>();
        digits.data = new() { sprites = [.. "0123456789".Select(digit => new Sprite($"{digit}", new Texture(1, 1), new(0, 0, 1, 1), default))] };
        for (var i = 0; i < 3; i++) new Node("place", display).AddComponent<SpriteRenderer>();
        GameUtil.SetNum(display, digits, number, isHideZero);
        Assert.Equal(expected, string.Concat(display.Children.Select(place => place.Active ? place.GetComponent<SpriteRenderer>()!.Sprite!.Name : "-")));
    }

    [Fact]
    public void Who_was_touched_in_a_time_to_come_was_never_touched()
    {
        var now = Clock.LocalTime.Ticks;
        List<BaseItem> people = [NewItem<BaseItem>("a", now - 5), NewItem<BaseItem>("b", now + 1), NewItem<BaseItem>("c", now - 9), NewItem<BaseItem>("d", now - 5)];
        GameUtil.SortByOperateTime(people, static person => person.archiveData);
        // The time of b lies ahead of the clock, so it is set to 0 and sorts first. Then come c,
        // the longest ago, and a and d, which have the same time and keep their order.
        Assert.Equal("bcad", string.Concat(people.Select(one => one.archiveData.index)));
        Assert.Equal(0, people[0].archiveData.operateTime);
    }

    [Fact]
    public void Used_beads_go_although_their_list_shrinks_meanwhile()
    {
        List<BaseItem> inside = [.. "abc".Select(index => NewItem<BaseItem>($"{index}", type: index == 'b' ? (byte)0 : (byte)ItemTypeConst.LAUNDRY_BEAD))];
        // The handler shortens the very list that is being worked through. Walking it with a plain
        // foreach would throw after the first removal.
        GlobalEventSystem.Bind(GameEvent.REMOVE_ITEM, evt => inside.RemoveAll(item => item.archiveData.index == (string?)evt.Parameters));
        GameUtil.DeleteLaundryBead(inside);
        Assert.Equal(["b"], inside.Select(item => item.archiveData.index));
    }

    /// <summary>
    /// Less than a full pour mixes its colour with what is in the cup, while a fill of 1 replaces
    /// the colour. The amount is added first in both cases.
    /// </summary>
    [Theory]
    [InlineData(0.4f, "+0.4 mix")]
    [InlineData(1f, "+1 set")]
    public void What_is_poured_fills_cups(float fill, string expected)
    {
        var cup = NewItem<Mug>();
        // One of these four calls reaches the cup. The first leaves cups out, the third item is no
        // cup, and null is passed over.
        GameUtil.OnWaterContainerCollItem(cup, 1, Color.White, fill, includeCup: false);
        GameUtil.OnWaterContainerCollItem(cup, 1, Color.White, fill);
        GameUtil.OnWaterContainerCollItem(NewItem<BaseItem>(), 1, Color.White, fill);
        GameUtil.OnWaterContainerCollItem(null, 1, Color.White, fill);
        Assert.Equal(expected, string.Join(' ', cup.heard));
        Assert.False(GameUtil.SetItemMouthOpen(cup));
    }

    [Fact]
    public void A_random_id_comes_from_a_list_that_is_long_enough()
    {
        int[] few = [1, 2], many = [10, 11, 12, 13, 14, 15];
        // The third argument is the index to start from. The first list has no index 3, so the
        // second is used from there on, which gives 13 to 15. If no list reaches that far, the
        // result is 0.
        for (var i = 0; i < 50; i++) Assert.InRange(GameUtil.GetRandomId(few, many, 3), 13, 15);
        Assert.Equal(0, GameUtil.GetRandomId(few, few, 2));
    }

    [Fact]
    public void One_value_of_a_renderer_changes_and_the_others_stay()
    {
        var drink = new Node("drink").AddComponent<SpriteRenderer>();
        GameUtil.SetRendererMaterialFloat(drink, "_Fill", 0.5f);
        GameUtil.SetRendererMaterialColor(drink, "_WaterColor", Color.Black);
        GameUtil.SetRendererMaterialFloat(null, "_Fill", 1);
        // A setter must keep the values that are already in the block: writing the colour after
        // the fill may not lose the fill.
        Assert.Equal((0.5f, Color.Black), (GameUtil.GetMaterialPropertyBlock(drink).GetFloat("_Fill"), GameUtil.GetMaterialPropertyBlock(drink).GetColor("_WaterColor")));
    }

    class Mug : BaseItem, ICup
    {
        public readonly List<string> heard = [];

        public void AddFill(float val) => heard.Add($"+{val}");
        public void SetWaterColor(Color color) => heard.Add("set");
        public void UpdateMixColor(Color color) => heard.Add("mix");
    }
}
