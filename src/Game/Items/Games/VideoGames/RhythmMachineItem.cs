namespace Brambletown.Game;

/// <summary>
/// A press starts a countdown and the music. Then symbols cross a mark, and each press that meets one scores up to three points.
/// The total grows and blinks, and twenty points win a prize. Nothing is saved.
/// </summary>
public abstract class RhythmMachineItem : BaseItem
{
    public enum Stage { Idle, Countdown, Game, WaitEnd, ScoreGrows, ScoreBlinks }

    /// <summary>Where "Num" is during the game and how large, where it is afterwards, and the seconds between the two.</summary>
    protected readonly record struct ScoreLayout(Vector2 InGame, float Scale, Vector2 AtEnd, float Wait = 0);

    protected const int OutOfReach = -1, PrizeScore = 20;

    const int CountdownTime = 3, Flashes = 6;
    const float VerdictTime = 0.5f, FullScale = 1.2f, FlashTime = 0.5f, LastLookTime = 2, DigitWidth = 0.26f;

    Node readyGo = null!, numTrans = null!, countdownTrans = null!, addSorceTrans = null!;
    Glimpse missed = null!, scored = null!;
    Digits scoreDigits = null!, countdownDigits = null!;
    SpriteAssets? pointSprites;
    Stages<Stage> game;
    int countdownShown, numFlashTime;

    public Stage stage => game.Now;

    public int curScore { get; private set; }

    public RhythmLane lane { get; private set; } = null!;

    protected abstract string Music { get; }

    protected abstract ScoreLayout Layout { get; }

    /// <summary>The place in the row's <c>createIds</c> of what <see cref="curScore"/> has won.</summary>
    protected virtual int PrizeIndex => 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (readyGo, numTrans, countdownTrans) = (Child("ReadyGo"), Child("Num"), Child("Countdown"));
        addSorceTrans = Child("AddSorce");
        (missed, scored) = (new(Child("Miss")), new(addSorceTrans));
        (scoreDigits, countdownDigits) = (DigitsOn(numTrans), DigitsOn(countdownTrans));
        pointSprites = addSorceTrans.GetComponent<SpriteAssets>();
        lane = MakeLane();
        readyGo.Active = true;
        numTrans.Active = countdownTrans.Active = false;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (stage == Stage.Idle) return;
        missed.Step();
        scored.Step();
        switch (game.Step())
        {
            case Stage.Countdown when game.Time < CountdownTime:
                SetCountdown(CountdownTime - (int)game.Time);
                break;
            case Stage.Countdown:
                RoundInit();
                break;
            case Stage.Game:
                lane.Step();
                if (lane.IsOver) game.Go(Stage.WaitEnd);
                break;
            case Stage.ScoreGrows:
                numTrans.SetLocalScaleXY(MathF.Min(game.Time, FullScale));
                if (game.Time > FullScale) Flash();
                break;
            case Stage.ScoreBlinks when numFlashTime < Flashes && game.Time >= FlashTime:
                Flash();
                break;
            case Stage.ScoreBlinks when game.Time > LastLookTime:
                Finish();
                break;
        }
        if (stage == Stage.WaitEnd && game.Time >= Layout.Wait) RoundEnd();
    }

    protected abstract RhythmLane MakeLane();

    /// <summary>The points for a symbol at that local y: 0 is a miss, and <see cref="OutOfReach"/> doesn't count.</summary>
    protected abstract int IsHit(float curPosY);

    /// <summary>Starts a game, or plays in the one that runs.</summary>
    /// <param name="side">Below 0 only the symbols on the left count, above 0 those on the right, and at 0 all.</param>
    protected void Press(int side = 0)
    {
        if (stage == Stage.Game)
        {
            CalClickRange(lane.First, side);
            CalClickRange(lane.Second, side);
        }
        else if (stage == Stage.Idle)
        {
            game.Go(Stage.Countdown);
            ShowEither(true, countdownTrans, readyGo);
            countdownShown = 0;
            Hum(Music, on: true);
        }
    }

    protected virtual void RoundInit()
    {
        game.Go(Stage.Game);
        lane.Begin();
        ShowEither(true, numTrans, countdownTrans);
        numTrans.SetLocalXY(Layout.InGame);
        numTrans.SetLocalScaleXY(Layout.Scale);
        SetScore(0);
        Sound(AudioConst.COUNT_DOWN_2);
    }

    protected virtual void RoundEnd()
    {
        game.Go(Stage.ScoreGrows);
        lane.End();
        missed.Hide();
        scored.Hide();
        numTrans.SetLocalXY(Layout.AtEnd);
        numTrans.SetLocalScaleXY(0);
        numFlashTime = 0;
    }

    /// <summary>The score has been shown.</summary>
    protected virtual void Finish()
    {
        game.Go(Stage.Idle);
        ShowEither(true, readyGo, numTrans);
        if (curScore >= PrizeScore) CreateGift(PrizeIndex);
        curScore = 0;
        Hum(Music, on: false);
    }

    void SetCountdown(int val)
    {
        if (val == countdownShown) return;
        countdownDigits.Show(countdownShown = val, hideZeros: true);
        Sound(AudioConst.COUNT_DOWN_1);
    }

    void CalClickRange(Node? symbol, int side)
    {
        if (symbol == null || (side != 0 && MathF.Sign(symbol.LocalPosition.X) != side)) return;
        var points = IsHit(symbol.LocalPosition.Y);
        if (points == OutOfReach) return;
        lane.Remove(symbol);
        SetScore(curScore + points);
        if (points > 0)
        {
            addSorceTrans.GetComponent<SpriteRenderer>()?.Sprite = pointSprites?.GetSprite(points);
            scored.Show(VerdictTime);
        }
        else
        {
            missed.Show(VerdictTime);
        }
    }

    /// <summary>One digit or two, around the middle of "Num".</summary>
    void SetScore(int score)
    {
        scoreDigits.Show(curScore = score, hideZeros: true);
        var x = score >= 10 ? -DigitWidth / 2 : 0;
        foreach (var digit in numTrans.Children)
        {
            if (!digit.Active) continue;
            digit.SetLocalX(x);
            x += DigitWidth;
        }
    }

    void Flash()
    {
        game.Go(Stage.ScoreBlinks);
        numTrans.Active = ++numFlashTime % 2 == 0;
    }

    /// <summary>It pays one prize more than the row's <c>createAmount</c>, so the kit's limit doesn't fit.</summary>
    void CreateGift(int idx)
    {
        if (archiveData.createIndexs.Count > itemData.createAmount)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        var at = Child("CreatePoint").Position.XY;
        if (PrizeId(idx) is not { } id || Scene.Instance.CreateItem(id, at.X, at.Y) is not { } gift) return;
        AddCreateItem(gift);
        gift.DropDown(at);
        Effect(EffectConst.EXPLODE_1, gift.GetPosition(), seconds: 2, up: 0.4f);
        Sound(AudioConst.EXPLODE);
    }
}
