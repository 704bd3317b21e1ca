/*
 * Follows a boat from x 22 to x 3 and back, with saves in between, and checks its position,
 * bobbing and direction.
 */
namespace Brambletown.Game.Tests;

public class TouristBoatTests
{
    const string Boat = "barefirebasket";

    [Fact]
    public void It_crosses_in_38_seconds_and_comes_back_from_every_save_where_it_was_heading()
    {
        using var place = new TestPlace();
        place.Scene.SetBehaviour<TouristBoatItem>(Boat);
        var boat = place.Add<TouristBoatItem>(Boat, x: 22);
        boat.QuicklyTouch(null);
        place.Run(seconds: 10);
        boat.QuicklyTouch(null);
        // Ten seconds at 0.5 a second take it from 22 to 17; the whole way of 19 units takes 38
        // seconds.
        Assert.Equal(17, boat.GetPosition().X, 0.05f);
        Assert.Equal(0.1f * MathF.Sin(10), boat.model!.LocalPosition.Y, 0.01f);

        for (var saves = 0; saves < 2; saves++)
        {
            place.Enter(TestPlace.BareRoom);
            boat = (TouristBoatItem)place.Scene.GetItemById(Boat)!;
            // The second round shows that a boat which has already arrived stays there.
            Assert.Equal(3, boat.GetPosition().X, 0.001f);
        }

        place.Tap(boat);
        place.Run(seconds: 37.5f);
        Assert.True(boat.isMoving && !boat.IsFrontSide());
        place.Run(seconds: 1);
        Assert.Equal((22, false), (boat.GetPosition().X, boat.isMoving));
    }
}
