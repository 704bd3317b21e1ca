namespace Brambletown.Game.Tests;

/// <summary>A fault in a common item would show in every place that borrows it.</summary>
public class CommonThingsTests
{
    public static TheoryData<string> Ids => [.. ContentSources.ItemsIn("common")];

    [Theory]
    [MemberData(nameof(Ids))]
    public void It_sounds_its_boards_take_fruit_and_its_seat_takes_people(string id)
    {
        using var place = new TestPlace();
        var item = place.Add(id, x: 9, y: 2);
        Assert.True(item is LampItem || item.itemData.quicklyClickSound != null, "a tap on it is silent");

        foreach (var platform in item.model!.Children.Where(child => child.Name.StartsWith("Platform")).ToList())
        {
            var (pear, board) = (place.Add("pear", x: 2), platform.Children[0].Position);
            place.Drop(pear, board.X, board.Y + 0.1f);
            place.Run(seconds: 1);
            Assert.True(pear.parentItem == item, $"{platform.Name} doesn't take a pear");
            if (pear.attachType == BaseItem.AttachType.Place) Assert.Equal(board.Y, pear.GetPosition().Y, 0.015f);
            pear.RemoveSelf();
        }

        if (!item.itemData.canSit) return;
        foreach (var who in (string[])["character7", "character24"])
        {
            var (person, seat) = (place.Add(who, x: 3), item.model.Find("SitCheckArea")!.Position);
            // The finger holds the person by the feet; it is the legs that must meet the seat.
            place.Drop(person, seat.X, seat.Y - 0.4f);
            place.Run(seconds: 1);
            Assert.Equal((who, item, BaseItem.AttachType.Sit), (who, person.parentItem, person.attachType));
            person.RemoveSelf();
        }
    }
}
