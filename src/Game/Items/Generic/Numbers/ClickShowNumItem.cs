namespace Brambletown.Game;

/// <summary>
/// A telephone: each tap dials one more digit by chance, and the tap after the last place clears them. A tap on "Ring" plays the
/// row's click sound instead. The digits are saved as one number, so without leading zeros; none is -1, which a new one's row says.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHOW_NUM), Saves(AttributeName.STATE), Silent(Hook.ClickSounds), Needs("Model/Num", "Model/Ring")]
public class ClickShowNumItem : BaseItem
{
    /// <summary>More wouldn't fit into the saved number.</summary>
    const int MostPlaces = 9;

    Digits digits = null!;
    string numStr = "";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        Button("Ring");
        SetNumber(data.state >= 0 ? $"{data.state}" : "");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (ButtonAt(touchEventData) == null) Dial();
        else PlayAudio(itemData.clickSound, isLoop: false);
    }

    void Dial()
    {
        SetNumber(numStr.Length < Math.Min(digits.Count, MostPlaces) ? numStr + Chance.Range(0, 10) : "");
        Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
    }

    void SetNumber(string dialled)
    {
        digits.ShowFromLeft(numStr = dialled);
        archiveData.state = int.TryParse(dialled, out var number) ? number : -1;
    }
}
