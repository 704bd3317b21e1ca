namespace Brambletown.Game.Tests;

public class GameUtilTests : IDisposable
{
    readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    static T NewItem<T>(string index = "", long operateTime = 0, byte type = 0) where T : BaseItem, new() =>
        new Node(index).AddComponent<T>(item => item.archiveData = new() { index = index, operateTime = operateTime, itemData = new() { type = type } });

    [Fact]
    public void Who_was_touched_in_a_time_to_come_was_never_touched()
    {
        var now = Clock.LocalTime.Ticks;
        List<BaseItem> people = [NewItem<BaseItem>("a", now - 5), NewItem<BaseItem>("b", now + 1), NewItem<BaseItem>("c", now - 9), NewItem<BaseItem>("d", now - 5)];
        GameUtil.SortCharactersByOperateTime(people);
        Assert.Equal("bcad", string.Concat(people.Select(one => one.archiveData.index)));
        Assert.Equal(0, people[0].archiveData.operateTime);
    }

    [Fact]
    public void Used_beads_go_although_their_list_shrinks_meanwhile()
    {
        List<BaseItem> inside = [.. "abc".Select(index => NewItem<BaseItem>($"{index}", type: index == 'b' ? (byte)0 : (byte)ItemTypeConst.LAUNDRY_BEAD))];
        GlobalEventSystem.Bind(GameEvent.REMOVE_ITEM, evt => inside.RemoveAll(item => item.archiveData.index == (string?)evt.Parameters));
        GameUtil.DeleteLaundryBead(inside);
        Assert.Equal(["b"], inside.Select(item => item.archiveData.index));
    }

    [Theory]
    [InlineData(0.4f, "+0.4 mix")]
    [InlineData(1f, "+1 set")]
    public void What_is_poured_fills_cups(float fill, string expected)
    {
        var cup = NewItem<Mug>();
        GameUtil.OnWaterContainerCollItem(cup, 1, Color.White, fill, includeCup: false);
        GameUtil.OnWaterContainerCollItem(cup, 1, Color.White, fill);
        GameUtil.OnWaterContainerCollItem(NewItem<BaseItem>(), 1, Color.White, fill);
        GameUtil.OnWaterContainerCollItem(null, 1, Color.White, fill);
        Assert.Equal(expected, string.Join(' ', cup.heard));
        Assert.False(GameUtil.SetItemMouthOpen(cup));
    }

    [Fact]
    public void One_value_of_a_renderer_changes_and_the_others_stay()
    {
        var drink = new Node("drink").AddComponent<SpriteRenderer>();
        GameUtil.SetRendererMaterialFloat(drink, "_Fill", 0.5f);
        GameUtil.SetRendererMaterialColor(drink, "_WaterColor", Color.Black);
        GameUtil.SetRendererMaterialFloat(null, "_Fill", 1);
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
