namespace Brambletown.Game;

/// <summary>A display for numbers by chance, which fill all of its places. There are nine places at most.</summary>
[Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Num/0")]
public abstract class RandomNumItem : BaseItem
{
    const int MIN_NUM = 1;

    Digits digits = null!;

    public int num => archiveData.state;

    /// <summary>The first number that doesn't fit.</summary>
    int MAX_NUM => (int)Math.Pow(10, Math.Clamp(digits.Count, 1, 9));

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        StaysReadable(Child("Num"));
    }

    public void SetNum(int val) => digits.Show(archiveData.state = Math.Clamp(val, MIN_NUM - 1, MAX_NUM - 1));

    /// <summary>Another number by chance, but never nought.</summary>
    public void UpdateNum() => SetNum(Chance.Range(MIN_NUM, MAX_NUM));
}
