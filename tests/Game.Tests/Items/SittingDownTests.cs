namespace Brambletown.Game.Tests;

public class SittingDownTests
{
    /// <summary>Those that are drawn to be met even lower are sat on from below, too: swings, and what lies flat.</summary>
    const float UsualEdge = 0.39f;

    /// <summary>Higher things are rides and machines with a seat somewhere.</summary>
    const float HighestChair = 4;

    /// <summary>A finger carries people by their feet, and nobody aims.</summary>
    [Theory]
    [InlineData("character23", 0.03f, true)]
    [InlineData("character23", -0.1f, false)]
    [InlineData("character7", 0.03f, true)]
    [InlineData("character7", -0.35f, false)]
    public void Whoever_is_let_go_on_a_thing_sits_down_and_below_its_foot_stands_before_it(string who, float height, bool sits) =>
        Assert.Empty(SeatsWhere(who, (seat, area) => sits || area.Min.Y > seat.Min.Y + UsualEdge ? seat.Min.Y + height : null, isSeated: !sits));

    [Theory]
    [InlineData("character23")]
    [InlineData("character7")]
    public void On_the_back_of_a_chair_they_sit_down_too(string who) =>
        Assert.Empty(SeatsWhere(who, (seat, _) => seat.Size.Y <= HighestChair ? seat.Max.Y - 0.05f : null, isSeated: false));

    /// <summary>Also on what a child furnishes a house with.</summary>
    [Theory]
    [InlineData("cat", "chairbear")]
    [InlineData("laundrycat", "stoolwood")]
    [InlineData("cat", "pack2cafestoolsun")]
    [InlineData("teddy", "pack4skischooldeckchair")]
    public void Cats_and_toys_have_room_on_a_chair(string id, string chair)
    {
        using var place = new TestPlace();
        var (seat, thing) = (place.Add(chair, x: 9), place.Add(id, x: 4));
        var at = seat.GetSitPoint().Position;
        place.Drop(thing, at.X, at.Y + 0.1f);
        Assert.Same(seat, thing.parentItem);
    }

    /// <summary>It has no legs, and touches nothing of a stool below it.</summary>
    [Theory]
    [InlineData("stoolwood", 0.15f, true)]
    [InlineData("stoolsheep", 0.4f, true)]
    [InlineData("stoolsheep", 0.8f, false)]
    public void A_baby_comes_down_on_a_stool(string stool, float height, bool sits)
    {
        using var place = new TestPlace();
        var (seat, baby) = (place.Add(stool, x: 9), place.Add("baby1", x: 4));
        var at = seat.GetSitPoint().Position;
        place.Drop(baby, at.X, at.Y + height);
        Assert.Equal(sits, baby.parentItem == seat);
    }

    /// <summary>Those of the town's seats on which somebody sits, or doesn't, after being let go at a height; null leaves a seat out.</summary>
    static List<string> SeatsWhere(string who, Func<Rect, Rect, float?> heightOn, bool isSeated)
    {
        using var place = new TestPlace();
        var found = new List<string>();
        foreach (var row in SceneModel.Instance.GetItemData().Where(row => row.canSit))
        {
            // Some rides take the view along.
            CameraManager.Instance.SetPositionX(9);
            var seat = place.Add(row.id, x: 9, y: 1.5f);
            var person = place.Add<CharacterItem>(who, x: 2);
            if (seat is { sitCheckArea: { } area, coll.Bounds: var whole } && seat.CanSit(person))
            {
                var edge = area.GetComponent<Collider>()!.Bounds;
                if (heightOn(whole, edge) is { } height)
                {
                    place.Drop(person, edge.Center.X, height);
                    if (person.parentItem == seat == isSeated) found.Add(row.id);
                }
            }
            person.RemoveSelf();
            seat.RemoveSelf();
            place.Run(0.2f);
        }
        return found;
    }
}
