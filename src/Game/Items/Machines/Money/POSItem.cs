/*
 * Keeps the sum in the saved state and on the digits, both written by SetNumber. A tap changes it
 * at once, while a swipe only starts a payment, which LateTick carries through a short wait and
 * the countdown.
 */
namespace Brambletown.Game;

/// <summary>A card terminal: a tap keys in a sum by chance, and a card that is swiped counts it down to nothing.</summary>
[ScriptType(ItemScriptTypeConst.POS), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Num/0")]
public class POSItem : BaseItem
{
    enum Stage { None, Wait, CountDown }

    const float WaitTime = 0.25f, CountTime = 1;

    Digits digits = null!;
    Stages<Stage> payment;
    int originalNum;

    public int num => archiveData.state;

    /// <summary>
    /// One above the highest sum that fits: 4 digits give 10000, so SetNumber stops at 9999.
    /// </summary>
    int MAX_NUM => (int)Math.Pow(10, digits.Count);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        StaysReadable(Child("Num"));
        SetNumber(data.state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetNumber(Chance.Range(1, MAX_NUM));
    }

    /// <summary>Called by a card. One payment at a time.</summary>
    public void SwipingCard()
    {
        if (payment.Now != Stage.None) return;
        payment.Go(Stage.Wait);
        originalNum = num;
        Sound(AudioConst.POS);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (payment.Step())
        {
            case Stage.Wait when payment.Time >= WaitTime:
                payment.Go(Stage.CountDown);
                break;
            case Stage.CountDown:
                // Scales the sum noted at the swipe, not the one shown, so frames don't compound:
                // 200 at half progress gives 100.
                SetNumber((int)(originalNum * (1 - payment.Progress(CountTime))));
                if (payment.Time >= CountTime) payment.Go(Stage.None);
                break;
        }
    }

    void SetNumber(int val) => digits.Show(archiveData.state = Math.Clamp(val, 0, MAX_NUM - 1));
}
