namespace Brambletown.Game;

/// <summary>
/// Two hanging balls: after a tap they knock each other out in turn, less far each time. The row may give their angle at rest
/// and the widest one.
/// </summary>
[ScriptType(ItemScriptTypeConst.SWING_BALL)]
[Needs("Model/BallLeft", "Model/BallRight")]
public class SwingBallItem : BaseItem
{
    const float Speed = 4, Decay = 0.9f, LeastStroke = 0.8f;

    Node leftBall = null!, rightBall = null!;
    float restAngle = 8, firstStroke = 12;

    /// <summary>How far this stroke goes, in degrees, and where in it the ball is, from 0 to pi.</summary>
    float shakeAngle, phase;
    bool isLeftsTurn;

    public bool isShake => shakeAngle > 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (leftBall, rightBall) = (Child("BallLeft"), Child("BallRight"));
        if (Params.Count == 2) (restAngle, firstStroke) = (Params.Number(0), Params.Number(1) - Params.Number(0));
        leftBall.SetLocalRotationZ(-restAngle);
        rightBall.SetLocalRotationZ(restAngle);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isShake) return;
        Sound(AudioConst.BTN_1);
        (shakeAngle, phase, isLeftsTurn) = (firstStroke, 0, false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isShake) return;
        // Smaller strokes are quicker, so a ball always moves at about the same speed.
        phase = MathF.Min(phase + Clock.FrameTime * Speed * firstStroke / shakeAngle, MathF.PI);
        var angle = restAngle + shakeAngle * MathF.Sin(phase);
        if (isLeftsTurn) leftBall.SetLocalRotationZ(-angle);
        else rightBall.SetLocalRotationZ(angle);
        if (phase < MathF.PI) return;
        (phase, isLeftsTurn) = (0, !isLeftsTurn);
        shakeAngle = shakeAngle * Decay > LeastStroke ? shakeAngle * Decay : 0;
    }
}
