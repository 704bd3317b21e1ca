namespace Brambletown.Game;

/// <summary>
/// A machine on which targets pop up for thirty seconds, in one row for each player, and every hit is a point. At the end the best
/// score blinks. The scores are saved, a running game isn't.
/// </summary>
public abstract class PopUpGameItem : BaseItem
{
    public enum AnimStage { Pause, WaitStart, Start, WaitPause1, WaitPause2 }

    const float TIME_SUM = 30, CountdownTime = 3, BlinkTime = 2, BlinkInterval = 0.1f;

    readonly List<Player> players = [];
    readonly List<Digits> clocks = [];
    readonly List<PopUpTarget> sunk = [];
    readonly List<Node> winScores = [];
    Stages<AnimStage> game;
    Metronome blink;
    int curTime;

    /// <summary>Seconds until the next target rises.</summary>
    float gameTimer;

    public AnimStage animStage => game.Now;

    public override void LateTick()
    {
        base.LateTick();
        if (animStage == AnimStage.Pause) return;
        var areAllDown = StepTargets();
        switch (game.Step())
        {
            case AnimStage.WaitStart when game.Time < CountdownTime:
                if (SetTime((int)(CountdownTime - game.Time))) PlayAudio(curTime > 0 ? AudioConst.DI : AudioConst.GAME_MACHINE_1_3, isLoop: false);
                break;
            case AnimStage.Start when game.Time < TIME_SUM:
                SetTime((int)(TIME_SUM - game.Time));
                if ((gameTimer -= Clock.FrameTime) < 0) PopUp();
                break;
            case AnimStage.WaitStart or AnimStage.Start:
                SetTime(0);
                game.Go(animStage + 1);
                break;
            case AnimStage.WaitPause1 when areAllDown:
                NameWinners();
                break;
            case AnimStage.WaitPause2 when game.Time < BlinkTime:
                if (blink.Every(BlinkInterval)) SetWinScoreActive(!winScores[0].Active);
                break;
            case AnimStage.WaitPause2:
                SetWinScoreActive(true);
                game.Go(AnimStage.Pause);
                SetBtnState(isPause: true);
                break;
        }
    }

    /// <summary>In <c>Init</c>: one more player, with the paths of their two displays. The first one's score is the record's state, the second one's its first number.</summary>
    protected void AddPlayer(IEnumerable<PopUpTarget> targets, string score, string time)
    {
        players.Add(new([.. targets], Child(score), DigitsOn(score)));
        clocks.Add(DigitsOn(time));
        SetScore(players.Count - 1, Score(players.Count - 1));
    }

    protected void StartGame()
    {
        if (animStage != AnimStage.Pause) return;
        game.Go(AnimStage.WaitStart);
        SetBtnState(isPause: false);
        for (var player = 0; player < players.Count; player++) SetScore(player, 0);
        Sound(AudioConst.BTN_1);
    }

    protected void Hit(int player, PopUpTarget target)
    {
        if (!target.CanTouch()) return;
        target.PlayDownAnim();
        SetScore(player, Score(player) + 1);
    }

    /// <summary>Called when a game begins and when it is over, for a machine with a start button.</summary>
    protected virtual void SetBtnState(bool isPause) { }

    ref int Score(int player) => ref player == 0 ? ref archiveData.state : ref archiveData.intParam1;

    /// <summary>Of a score that is too long the first two digits are seen.</summary>
    void SetScore(int player, int val)
    {
        Score(player) = val;
        while (val >= 100) val /= 10;
        players[player].Digits.Show(val);
    }

    /// <summary>True if that is another number than before.</summary>
    bool SetTime(int val)
    {
        if (val == curTime) return false;
        curTime = val;
        foreach (var clock in clocks) clock.Show(val);
        return true;
    }

    /// <summary>True if all of them are down afterwards.</summary>
    bool StepTargets()
    {
        var areAllDown = true;
        foreach (var player in players)
            foreach (var target in player.Targets)
            {
                target.Step();
                areAllDown &= target.animStage == PopUpTarget.AnimStage.Static;
            }
        return areAllDown;
    }

    void PopUp()
    {
        gameTimer = Chance.Range(0.3f, 0.8f);
        foreach (var player in players)
        {
            sunk.Clear();
            foreach (var target in player.Targets)
                if (target.animStage == PopUpTarget.AnimStage.Static) sunk.Add(target);
            if (sunk.Count > 0) Chance.Pick(sunk).PlayUpAnim();
        }
    }

    void NameWinners()
    {
        var best = Math.Max(Score(0), Score(players.Count - 1));
        winScores.Clear();
        for (var player = 0; player < players.Count; player++)
            if (Score(player) == best) winScores.Add(players[player].Display);
        game.Go(AnimStage.WaitPause2);
        blink.Reset();
        PlayAudio(winScores.Count > 1 ? AudioConst.GAME_MACHINE_1_4 : AudioConst.GAME_MACHINE_1_1, isLoop: false);
    }

    void SetWinScoreActive(bool val)
    {
        foreach (var display in winScores) display.Active = val;
    }

    sealed record Player(PopUpTarget[] Targets, Node Display, Digits Digits);
}
