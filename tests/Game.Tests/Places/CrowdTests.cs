namespace Brambletown.Game.Tests;

public class CrowdTests
{
    /// <summary>In bytes. What makes several times as much takes so long that each tap on a machine is a jerk.</summary>
    const int MostGarbage = 1_000_000;

    [Fact]
    public void On_a_table_that_gets_full_each_sheet_finds_its_place_with_little_garbage()
    {
        using var place = new TestPlace(15);
        var roll = place.Scene.GetItemById("librarypaperrollsky")!;
        var at = roll.coll!.Bounds.Center;
        var garbage = new List<long>();
        for (var i = 0; i < 20; i++)
        {
            var sheet = place.Add(roll.itemData.createIds![0], at.X, at.Y);
            roll.AddCreateItem(sheet);
            var before = GC.GetAllocatedBytesForCurrentThread();
            sheet.DropDown(at);
            garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            place.Run(seconds: 1f);
        }
        Assert.InRange(garbage.Max(), 0, MostGarbage);
    }
}
