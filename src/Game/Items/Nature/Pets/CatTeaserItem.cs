namespace Brambletown.Game;

/// <summary>A wand to tease a cat with: its "Ball" swings to and fro while it is dragged.</summary>
[ScriptType(ItemScriptTypeConst.CAT_TEASER), Needs("Model/Ball")]
public class CatTeaserItem : BaseItem
{
    /// <summary>Degrees, and degrees a second. The ball rests at the right angle.</summary>
    const float LeftAngle = 30, RightAngle = -30, Speed = 180;

    Node ball = null!;
    float ballAngle = RightAngle;
    bool isMoveRight;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ball = Child("Ball");
        ball.SetLocalRotationZ(ballAngle);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag && ballAngle == RightAngle) return;
        var goal = isMoveRight || !isDrag ? RightAngle : LeftAngle;
        ballAngle = MathUtil.Toward(ballAngle, goal, Speed * Clock.FrameTime);
        if (ballAngle == goal) isMoveRight = goal == LeftAngle;
        ball.SetLocalRotationZ(ballAngle);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        isMoveRight = false;
    }
}
