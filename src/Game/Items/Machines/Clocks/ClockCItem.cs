namespace Brambletown.Game;

/// <summary>A clock with digits that begins anew after noon, and shows "AM" or "PM". Midnight is 00, noon is 12.</summary>
[ScriptType(ItemScriptTypeConst.CLOCK_C), Needs("Model/Hour/0", "Model/Hour/1", "Model/AM", "Model/PM")]
public class ClockCItem : ClockBItem
{
    public override void UpdateTime(int hours, int minutes, int seconds)
    {
        ShowEither(hours >= 12, Child("PM"), Child("AM"));
        base.UpdateTime(hours > 12 ? hours - 12 : hours, minutes, seconds);
    }
}
