namespace Brambletown.Game;

/// <summary>
/// A panel that a tap lights up and puts out. One of its four numbers jumps about and three climb, also while it is dark. They
/// begin anew at every visit.
/// </summary>
[ScriptType(ItemScriptTypeConst.SCORE_DISPLAY), Saves(AttributeName.STATE)]
[Needs("Model/Panel/Num1", "Model/Panel/Num2", "Model/Panel/Num3", "Model/Panel/Num4")]
public class ScoreDisplayItem : BaseItem
{
    const int Step = 50, MaxValue = 900;

    static readonly float[] intervals = [5, 30, 40, 50];
    static readonly int[] firstValues = [2500, 200, 250, 400];

    readonly int[] nums = [.. firstValues];
    readonly Metronome[] timers = new Metronome[intervals.Length];
    readonly Digits[] numRenderers = new Digits[intervals.Length];

    public bool isOPen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        for (var i = 0; i < nums.Length; i++)
        {
            numRenderers[i] = DigitsOn($"Panel/Num{i + 1}");
            SetNumber(nums[i], numRenderers[i]);
        }
        Child("Panel").Active = isOPen;
    }

    public override void LateTick()
    {
        base.LateTick();
        for (var i = 0; i < nums.Length; i++)
            if (timers[i].Every(intervals[i])) Change(i);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Child("Panel").Active = isOPen = !isOPen;
        Sound(AudioConst.BTN_1);
    }

    void Change(int i)
    {
        if (i == 0) nums[i] = Chance.Range(2000, 4000);
        else nums[i] = nums[i] > MaxValue ? firstValues[i] + Step : nums[i] + Step;
        SetNumber(nums[i], numRenderers[i]);
    }

    /// <summary>A row of three places leaves out the last digit: it is always 0, and is painted beside them.</summary>
    static void SetNumber(int number, Digits places) => places.Show(places.Count < 4 ? number / 10 : number);
}
