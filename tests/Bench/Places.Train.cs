using Brambletown.Game;

namespace Brambletown.Bench;

// The station, with its train in view and at top speed; and the car wash, with all its stations on.
sealed partial class Places
{
    const int Station = 96, TopSpeedOn = 121, CarWash = 1141, AllStationsOn = 11110;

    /// <summary>Milliseconds of a step.</summary>
    public static Figure TrainBusy()
    {
        using var station = NewStation();
        return station.MeasureStepsAndPictures("the station at top speed");
    }

    public static double TrainGarbage()
    {
        using var station = NewStation();
        // A list may still grow once, as the landscape passes. Garbage comes back, and so it is in both.
        return Enumerable.Range(0, 2).Min(_ => Frames.MeasureGarbage(_ => station.place.Run(frames: 1), frames: 600));
    }

    public static double CarWashGarbage()
    {
        using var wash = new Places(CarWash);
        var panel = wash.place.Scene.GetAllItem().OfType<CleanCarMachineCtrlItem>().Single();
        panel.archiveData.state = AllStationsOn;
        panel.ResetState();
        CameraManager.Instance.SetPositionX(panel.GetPosition().X);
        wash.RunUnpainted(seconds: 10);
        if (!panel.isTurnOn) throw new InvalidOperationException("The car wash doesn't run.");
        return Frames.MeasureGarbage(_ => wash.place.Run(frames: 1), frames: 600);
    }

    static Places NewStation()
    {
        var station = new Places(Station);
        TrainPowerSwitchItem Power() => station.place.Scene.GetAllItem().OfType<TrainPowerSwitchItem>().Single();
        Power().archiveData.state = TopSpeedOn;
        station.Settle(Station);
        CameraManager.Instance.SetPositionX(Power().GetPosition().X);
        station.RunUnpainted(seconds: 30);
        return Power().tyreSpeed == 600 ? station : throw new InvalidOperationException("The train doesn't run at top speed.");
    }
}
