using Brambletown.Game;

namespace Brambletown.Bench;

// The roller coaster at level 5, with its loop in view and somebody in every car.
sealed partial class Places
{
    const int RollerCoaster = 57;

    /// <summary>More than a whole round, in which every car changes sides three times.</summary>
    const int CoasterRoundFrames = 1200;

    /// <summary>Milliseconds of a step.</summary>
    public static Figure CoasterBusy()
    {
        using var coaster = NewCoaster();
        return coaster.MeasureStepsAndPictures("the coaster at level 5, all seats taken");
    }

    public static double CoasterGarbage()
    {
        using var coaster = NewCoaster();
        return Frames.MeasureGarbage(_ => coaster.place.Run(frames: 1), CoasterRoundFrames);
    }

    static Places NewCoaster()
    {
        var coaster = new Places(RollerCoaster);
        var ride = coaster.place.Scene.GetAllItem().OfType<GameMachine5AItem>().Single();
        foreach (var car in ride.chairs)
            car.AttachItem(coaster.place.Add("rollercoasterdriver", x: 5), DepthType.Ahead, BaseItem.AttachType.Sit, updatePosition: true, attachTypeIndex: -1);
        while (ride.curLv < SeatRideItem.MAX_LV) ride.AddSpeed();
        CameraManager.Instance.SetPositionX(coaster.place.Scene.GetItemById("rollercoastersun")!.GetPosition().X);
        coaster.RunUnpainted(seconds: 20);
        return ride.IsFast && ride.chairs.TrueForAll(car => car.childItems.Count == 1) ? coaster : throw new InvalidOperationException("The coaster isn't full and fast.");
    }
}
