namespace Brambletown.Game;

/// <summary>Its pupils follow the middle of the view, and now and then it blinks. "scriptParams" may say how far they move to a side.</summary>
[Needs("Model/LeftEye/Sprite", "Model/RightEye/Sprite")]
public class FollowEyeItem : BaseItem
{
    /// <summary>From this far away the pupils are at the rim.</summary>
    const float MAX_DIST = 4.8f;

    const float BlinkTime = 0.2f;

    Node leftEye = null!, rightEye = null!, leftEyeSprite = null!, rightEyeSprite = null!;
    float eyeGap, dist, untilBlink;
    Countdown blink;

    float ToViewsMiddle => CameraManager.Instance.GetPosition().X - GetPosition().X;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (leftEye, rightEye) = (Child("LeftEye"), Child("RightEye"));
        (leftEyeSprite, rightEyeSprite) = (Child("LeftEye/Sprite"), Child("RightEye/Sprite"));
        (eyeGap, dist, untilBlink) = (Params.Number(or: 0.14f), ToViewsMiddle, ResetTime());
    }

    /// <summary>The seconds until the next blink.</summary>
    public static float ResetTime() => Chance.Range(8, 20);

    public void SetEye(float val)
    {
        leftEyeSprite.SetLocalX(val);
        rightEyeSprite.SetLocalX(val);
    }

    public void SetEyeScale(Vector3 val) => leftEye.LocalScale = rightEye.LocalScale = val;

    public override void LateTick()
    {
        base.LateTick();
        if (dist != ToViewsMiddle)
        {
            dist = ToViewsMiddle;
            SetEye(eyeGap * Math.Clamp(dist / MAX_DIST, -1, 1));
        }
        if (blink.IsRunning)
        {
            if (blink.Ends()) untilBlink = ResetTime();
            SetEyeScale(new(1, 1 - MathUtil.GetHatValue(blink.Progress), 1));
        }
        else if ((untilBlink -= Clock.FixedStep) <= 0) blink.Start(BlinkTime);
    }
}
