using Brambletown.Game;

namespace Brambletown.Bench;

// The funfair with every seat taken, and all of its rides at the top level.
sealed partial class Places
{
    const int Funfair = 55;

    /// <summary>Milliseconds of a step.</summary>
    public static Figure FunfairBusy()
    {
        using var fair = NewFunfair();
        return fair.MeasureStepsAndPictures("the funfair at level 5");
    }

    /// <summary>Long enough for every chair and cup to pass behind its pole and come back.</summary>
    public static double FunfairGarbage()
    {
        using var fair = NewFunfair();
        return Frames.MeasureGarbage(_ => fair.place.Run(frames: 1), frames: 600);
    }

    static Places NewFunfair()
    {
        var fair = new Places(Funfair);
        var items = fair.place.Scene.GetAllItem().ToList();
        var seats = items.FindAll(item => item.itemData.canSit && item.parentItem != null);
        foreach (var seat in seats) fair.Put("funfairshowman", seat, BaseItem.AttachType.Sit);
        var rides = items.OfType<SeatRideItem>().ToList();
        foreach (var ride in rides)
            while (ride.curLv < SeatRideItem.MAX_LV) ride.AddSpeed();
        CameraManager.Instance.SetPositionX(rides.OfType<GameMachine3AItem>().Single().GetPosition().X);
        fair.RunUnpainted(seconds: 30);
        if (seats.Exists(seat => seat.childItems.Count == 0)) throw new InvalidOperationException("A seat is empty.");
        return rides.TrueForAll(ride => ride.IsFast) ? fair : throw new InvalidOperationException("A ride doesn't run.");
    }
}
