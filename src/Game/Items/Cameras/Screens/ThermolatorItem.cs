namespace Brambletown.Game;

/// <summary>A thermostat with a button for warmer and one for colder. "scriptParams" may name its least and its most, "18,30".</summary>
[Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Num/0", "Model/Num/1", "Model/BtnUp", "Model/BtnDown")]
public class ThermolatorItem : BaseItem
{
    public const int MIN_TEMPATURE = 20, MAX_TEMPATURE = 40;

    int least = MIN_TEMPATURE, most = MAX_TEMPATURE;
    Digits digits = null!;

    /// <summary>0 until a button has been pressed.</summary>
    public int temprature { get => archiveData.state; private set => archiveData.state = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        if (Params.Count == 2) (least, most) = (Params.Int(0, or: least), Params.Int(1, or: most));
        SetUpButton("BtnUp", 1);
        SetUpButton("BtnDown", -1);
        if (temprature != 0) SetNumber(temprature);
    }

    public void SetNumber(int val) => digits.Show(temprature = Math.Max(Math.Min(val, most), least));

    void SetUpButton(string path, int by)
    {
        ShowsPress(path);
        OnPress(path, () =>
        {
            SetNumber(temprature + by);
            Sound(AudioConst.BTN_1);
        });
    }
}
