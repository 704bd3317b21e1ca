namespace Brambletown.Game;

/// <summary>A box to knock on. From the third tap on, one in five brings a prize; the others only show the row's effect.</summary>
[Needs("Model/CreatePoint")]
public class GemBoxItem : BaseItem
{
    const int TapsInVain = 2, PayPercent = 20;

    int clickNum;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanMake) Sound(AudioConst.ERROR);
        else if (Chance.Range(0, 100) < PayPercent && clickNum >= TapsInVain) PayOut();
        else
        {
            clickNum++;
            Effect(itemData.effect, Child("").Position, seconds: 1, up: 0.3f);
            Sound(AudioConst.GEM_BOX_1);
        }
    }

    void PayOut()
    {
        clickNum = 0;
        if (Make() is not { } prize) return;
        prize.DropDown(prize.GetPosition().XY);
        prize.ShowChange(smokeHeight: 0.2f, blinkHeight: 0);
    }
}
