namespace Brambletown.Game;

/// <summary>
/// A bowling lane. A ball that is put on it rolls to the pins, knocks some over and comes back in the ball return; further balls
/// wait their turn. A game is five rounds of up to two throws. <c>scriptParams</c> is the row on the score board, "|", and the balls' ids.
/// </summary>
[ScriptType(ItemScriptTypeConst.BOWLING_MASTER), Saves(AttributeName.STRING_PARAM)]
[Needs("Model/TopLeft", "Model/TopRight", "Model/BottomLeft", "Model/BottomRight", "Model/DropPoint", "Model/Front/Pins/10", "Model/Front/Eff")]
public class BowlingMasterItem : BaseItem
{
    public enum SlidingStateType { WaitSlide, Sliding, RollingDrop, End }

    public const int Rounds = 5;

    const string ReturnId = "s109ballreturnmachine1", ScoreboardId = "s109bowlingscoreboard1";

    /// <summary>Lengths of the lane, and ways into the pit, in a second.</summary>
    const float Speed = 1, DropSpeed = 1.2f;

    const float ReturnTime = 1, PinResetTime = 6;

    BowlingPins pins = null!;
    string[] ballNames = [];
    int curType;

    /// <summary>"Top" is the end at which a ball starts, "bottom" that of the pins, whichever way the lane is drawn.</summary>
    Vector2 topLeft, topRight, bottomLeft, bottomRight;
    float dropY;

    BaseItem? curBall;
    SlidingStateType stateType;
    float initialXRatio, currentTime;
    string predropGroupName = "";
    Countdown pinReset;

    public int curRound { get; private set; } = 1;

    /// <summary>The throw of the round: 1 or 2.</summary>
    public int curFrame { get; private set; } = 1;

    BowlingScoreboardItem? scoreboard => Partner<BowlingScoreboardItem>(ScoreboardId);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        curType = Params.Split('|').Int(0, or: 1);
        ballNames = Params.Split('|').Piece(1).Texts();
        pins = new([.. Enumerable.Range(1, BowlingPins.Count).Select(number => Child<SkeletalAnimation>($"Front/Pins/{number}"))], Child("Front/Eff"));
        if (data.stringParam?.Split('|') is not [var group, var round, var frame]) return;
        predropGroupName = group;
        curRound = int.TryParse(round, out var saved) ? Math.Clamp(saved, 1, Rounds) : 1;
        curFrame = frame == "2" ? 2 : 1;
        if (curFrame == 2) pins.Hide(group);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        if (item == curBall)
        {
            ShowRolling(false);
            item.SetColliderEnabled(true);
            (curBall, stateType) = (null, SlidingStateType.WaitSlide);
        }
        base.ReleaseAttachItem(item);
    }

    /// <summary>Begins a new game. False while a ball rolls.</summary>
    public bool ResetRound()
    {
        if (curBall != null) return false;
        (curRound, curFrame) = (1, 1);
        Remember();
        ResetPins();
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (pinReset.IsRunning && pinReset.Ends()) pins.ResetPins();
        if (curBall == null) InitCurBall();
        if (curBall == null) return;
        UpdateBallPos(curBall);
        curBall?.ResetArchiveDataPosition();
        depthSystem.SortSelf(true);
    }

    void InitCurBall()
    {
        foreach (var child in childItems)
        {
            if (!child.IsStatic() || Array.IndexOf(ballNames, child.itemData.id) < 0) continue;
            Roll(child);
            return;
        }
    }

    void Roll(BaseItem ball)
    {
        (topLeft, topRight) = (Child("TopLeft").Position.XY, Child("TopRight").Position.XY);
        (bottomLeft, bottomRight) = (Child("BottomLeft").Position.XY, Child("BottomRight").Position.XY);
        dropY = Child("DropPoint").Position.Y;
        curBall = ball;
        ball.SetColliderEnabled(false);
        var at = ball.GetPosition().XY;
        // A ball that was saved in the pit has been counted.
        if (MathF.Abs(at.Y - dropY) < 0.01f)
        {
            Go(SlidingStateType.End);
            return;
        }
        Go(SlidingStateType.Sliding);
        currentTime = (at.Y - topLeft.Y) / (bottomLeft.Y - topLeft.Y);
        var (left, right) = EdgesAt(currentTime);
        initialXRatio = (at.X - left.X) / (right.X - left.X);
        ShowRolling(true);
        if (pinReset.IsRunning) ResetPins();
        if (curRound == 1 && curFrame == 1) scoreboard?.ResetScore(curType);
    }

    void UpdateBallPos(BaseItem ball)
    {
        switch (stateType)
        {
            case SlidingStateType.Sliding:
                currentTime += Clock.FrameTime * Speed;
                var (left, right) = EdgesAt(currentTime);
                ball.SetPosition(float.Lerp(left.X, right.X, initialXRatio), left.Y);
                if (currentTime >= 1) HitPins();
                break;
            case SlidingStateType.RollingDrop:
                currentTime += Clock.FrameTime * DropSpeed;
                ball.SetPositionY(float.Lerp(bottomLeft.Y, dropY, MathF.Min(currentTime, 1)));
                if (currentTime >= 1) CountThrow();
                break;
            case SlidingStateType.End:
                currentTime += Clock.FrameTime;
                if (currentTime > ReturnTime) Return(ball);
                break;
        }
    }

    void HitPins()
    {
        var preFrameDrop = curFrame == 2 ? BowlingPins.Of(predropGroupName) : [];
        predropGroupName = BowlingPins.GetDropGroup(initialXRatio, curFrame);
        pins.Knock(predropGroupName, preFrameDrop);
        Go(SlidingStateType.RollingDrop);
    }

    /// <summary>A round scores the last group that fell, not all the pins that lie.</summary>
    void CountThrow()
    {
        Go(SlidingStateType.End);
        ShowRolling(false);
        var curRoundScore = BowlingPins.Of(predropGroupName).Length;
        scoreboard?.UpdateScoreValue(curType, curRound, curRoundScore);
        if (curRoundScore < BowlingPins.Count && curFrame == 1) curFrame = 2;
        else
        {
            pinReset.Start(PinResetTime);
            (curRound, curFrame) = (curRound % Rounds + 1, 1);
        }
        Remember();
    }

    /// <summary>Without a ball return it comes to lie on the floor before the lane.</summary>
    void Return(BaseItem ball)
    {
        ReleaseAttachItem(ball);
        if (Partner<BallReturnMachineItem>(ReturnId) is { } returnPlatform) returnPlatform.TakeBack(ball);
        else ball.DropDown(ball.GetPosition().XY, needCheckPlatform: false);
    }

    void Go(SlidingStateType next) => (stateType, currentTime) = (next, 0);

    (Vector2 Left, Vector2 Right) EdgesAt(float way)
    {
        way = Math.Clamp(way, 0, 1);
        return (Vector2.Lerp(topLeft, bottomLeft, way), Vector2.Lerp(topRight, bottomRight, way));
    }

    void ShowRolling(bool isRolling)
    {
        if (curBall?.model?.Find("Spine")?.GetComponent<SkeletalAnimation>() is not { } figure) return;
        figure.PlayAnim(curBall.itemData.scriptParams, loop: isRolling);
        Hum(AudioConst.BOWLING_1, on: isRolling);
    }

    void ResetPins()
    {
        pinReset.Stop();
        pins.ResetPins();
    }

    void Remember() => archiveData.stringParam = $"{predropGroupName}|{curRound}|{curFrame}";
}
