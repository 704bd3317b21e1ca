namespace Brambletown.Game;

/// <summary>
/// Whatever shows how a patient is: a wave, "ECG", beside the readings "Num1", "Num2" and so on, each with two places "0" and "1".
/// </summary>
public abstract class MonitorItem : BaseItem
{
    /// <summary>All of them below that node. A reading that isn't drawn is left out.</summary>
    private protected VitalSigns SignsOn(string screen, int least, int most)
    {
        var (parent, readings) = (Child(screen), new List<Reading>());
        for (var i = 1; i <= VitalSigns.Most; i++)
            if (parent.Find($"Num{i}") is { } places) readings.Add(new(DigitsOn(places), least, most));
        return new([.. readings], Child<FrameAnimation>(screen == "" ? "ECG" : screen + "/ECG"));
    }
}
