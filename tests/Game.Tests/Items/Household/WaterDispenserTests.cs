namespace Brambletown.Game.Tests;

public sealed class WaterDispenserTests : IDisposable
{
    readonly TestPlace place = new();

    public void Dispose() => place.Dispose();

    static bool Runs(BaseItem source) => source.model!.Find("Water")!.Active;

    [Fact]
    public void The_stream_runs_until_the_last_vessel_has_left()
    {
        var spout = place.Add<WaterDispenserItem>("barespout", x: 8);
        var (one, other) = (place.Add("cup", x: 3), place.Add("cup", x: 4));
        Assert.False(Runs(spout));
        foreach (var cup in new[] { one, one, other }) spout.AddTargetItem(cup);
        spout.SetWaterOutletEnable(false);
        spout.RemoveTargetItem(one);
        Assert.Equal((true, true), (Runs(spout), spout.model!.Find("Show")!.Active));
        spout.RemoveTargetItem(other);
        Assert.Equal((false, false), (Runs(spout), spout.model.Find("Show")!.Active));
    }

    [Fact]
    public void Taps_go_round_the_colours_and_the_last_one_is_kept()
    {
        place.Scene.SetBehaviour<WaterDispenserBItem>("barespout");
        var spout = place.Add<WaterDispenserBItem>("barespout", x: 8);
        for (var i = 0; i < 4; i++) spout.QuicklyTouch(null);
        place.Enter(TestPlace.BareRoom);
        spout = (WaterDispenserBItem)place.Scene.GetItemById("barespout")!;
        var green = new Color(0, 1, 0);
        Assert.Equal((green, green), (spout.GetBodyColor(), spout.model!.Find("WaterFill")!.GetComponent<SpriteRenderer>()!.Color));
    }
}
