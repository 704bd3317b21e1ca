namespace Brambletown.Game.Tests;

/// <summary>Whoever sits down takes what lies there into their lap. Nothing of that may hide a child's face.</summary>
public class FreeSeatTests
{
    /// <summary>In units. So much reaches up to a child's mouth.</summary>
    const float Cushion = 0.72f;

    /// <summary>Half of what somebody takes up who sits.</summary>
    const float Lap = 0.4f;

    [Theory]
    [MemberData(nameof(ContentSources.Places), MemberType = typeof(ContentSources))]
    public void Nothing_taller_than_a_cushion_lies_on_a_seat(int mapId)
    {
        using var place = new TestPlace(mapId);
        var wrong = place.Scene.GetAllItem().Where(thing => thing.parentItem is { } seat && thing.CanDrag() && IsOnSeat(thing, seat) && HeightOf(thing) > Cushion);
        Assert.Empty(wrong.Select(thing => $"{thing.itemData.id} on {thing.parentItem!.itemData.id}"));
    }

    static float HeightOf(BaseItem thing) => thing.coll?.Size.Y ?? 0;

    static bool IsOnSeat(BaseItem thing, BaseItem seat)
    {
        // Carts and boats are there for their load, and a toy may ride a chair lift alone.
        if (!seat.itemData.canSit || thing.IsCharacter() || seat.inWater || seat is HadWheelItem or CableCarBChairItem) return false;
        if (seat.itemData.sitType == ItemData.SIT_TYPE.Platform) return true;
        var (box, sitPoint) = (thing.coll?.Bounds ?? default, seat.GetSitPoint().Position.X);
        return box.Min.X < sitPoint + Lap && box.Max.X > sitPoint - Lap;
    }
}
