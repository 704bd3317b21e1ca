namespace Brambletown.Game;

/// <summary>A fuel pump, as its nozzles see it. The fuel types are 1 and 2.</summary>
public interface IGasStation
{
    /// <summary>A nozzle was taken. With <paramref name="refresh"/> the pump tells its nozzles whether they flow.</summary>
    void SetSelectGasTypeAndOpen(int gasType, bool refresh);

    /// <summary>A nozzle was hung up.</summary>
    void CloseGasStation(int gasType);
}
