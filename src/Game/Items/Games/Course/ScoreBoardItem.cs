namespace Brambletown.Game;

/// <summary>A board of the obstacle course: the score, and the time since the start if it has "Time/Min" and "Time/Sec". It saves nothing.</summary>
[ScriptType(ItemScriptTypeConst.SCORE_BOARD), Needs("Model/Score")]
public class ScoreBoardItem : BaseItem
{
    /// <summary>After so many seconds the clock starts over.</summary>
    const float Longest = 99 * 60;

    Digits scoreDigits = null!;
    (Digits Minutes, Digits Seconds)? clock;
    double timer;

    public StateEnum state { get; private set; }

    public int score { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        scoreDigits = DigitsOn("Score");
        if (model?.Find("Time") != null) clock = (DigitsOn("Time/Min"), DigitsOn("Time/Sec"));
    }

    /// <summary>Switched on it begins at nothing; switched off it keeps what it shows.</summary>
    public void UpdateState(StateEnum stateEnum)
    {
        state = stateEnum;
        timer = 0;
        UpdateScore(0);
        UpdateTime();
    }

    public void UpdateScore(int val)
    {
        if (state == StateEnum.Open) scoreDigits.Show(score = val);
    }

    public override void LateTick()
    {
        if (state != StateEnum.Open || clock == null) return;
        timer += Clock.FrameTime;
        UpdateTime();
    }

    public void UpdateTime()
    {
        if (state != StateEnum.Open || clock is not var (minutes, seconds)) return;
        if (timer > Longest) timer = 0;
        minutes.Show((int)timer / 60);
        seconds.Show((int)timer % 60);
    }
}
