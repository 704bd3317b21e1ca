namespace Brambletown.Game;

/// <summary>A number on a display that goes up and down a little, within its bounds: a pulse, a temperature. It makes no garbage.</summary>
sealed class Reading(Digits display, int least, int most)
{
    public int Value { get; private set; }

    /// <summary>Shows any number, such as 0 for one that is off.</summary>
    public void Show(int value) => display.Show(Value = value);

    /// <summary>Begins anew, by chance between the two, both included.</summary>
    public void Begin(int from, int to) => Show(Chance.Range(from, to + 1));

    /// <summary>A step by chance, at most so far up or down.</summary>
    public void Wander(int step) => Show(Math.Clamp(Value + Chance.Range(-step, step + 1), least, most));
}
