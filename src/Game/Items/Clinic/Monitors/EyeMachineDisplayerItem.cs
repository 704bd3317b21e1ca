namespace Brambletown.Game;

/// <summary>
/// A screen for testing eyes, with a slider for each of them. The picture on it is blurred, the more the farther the sliders are
/// from where chance wants them. Whoever runs the test switches the screen on and chooses the picture.
/// </summary>
[Saves(AttributeName.FLOAT_PARAM_1, AttributeName.FLOAT_PARAM_2)]
[Needs("Model/Displayer/BlurImage", "Model/BtnLeft/Scale", "Model/BtnRight/Scale")]
public class EyeMachineDisplayerItem : BaseItem
{
    const float MaxY = 0.8f, TargetDistance = 0.8f;
    const float BlurPerUnit = 0.006f, MostBlur = 0.01f;

    Node displayer = null!, btnLeft = null!, btnRight = null!, leftScale = null!, rightScale = null!;
    SpriteRenderer blurImage = null!;
    SpriteAssets spriteAssets = null!;
    SlidingFinger leftFinger, rightFinger;
    float targetLeftY, targetRightY;

    public float leftScaleY { get => archiveData.floatParam1; private set => archiveData.floatParam1 = value; }

    public float rightScaleY { get => archiveData.floatParam2; private set => archiveData.floatParam2 = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (displayer, blurImage, spriteAssets) = (Child("Displayer"), Child<SpriteRenderer>("Displayer/BlurImage"), Child<SpriteAssets>(""));
        (btnLeft, btnRight) = (Button("BtnLeft"), Button("BtnRight"));
        (leftScale, rightScale) = (Child("BtnLeft/Scale"), Child("BtnRight/Scale"));
        SetDisplayerActive(false);
        SetImageId(0);
        SetLeftScaleY(leftScaleY);
        SetRightScaleY(rightScaleY);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        // The same finger may have pushed the other slider before.
        if (leftFinger.IsIt(touchEventData)) leftFinger = default;
        if (rightFinger.IsIt(touchEventData)) rightFinger = default;
        var button = ButtonAt(touchEventData);
        if (button == btnLeft) leftFinger.Begin(touchEventData);
        else if (button == btnRight) rightFinger.Begin(touchEventData);
        else return;
        Sound(AudioConst.BTN_1);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (leftFinger.IsIt(touchEventData)) SetLeftScaleY(leftScaleY + leftFinger.Step(touchEventData).Y);
        if (rightFinger.IsIt(touchEventData)) SetRightScaleY(rightScaleY + rightFinger.Step(touchEventData).Y);
    }

    public void SetLeftScaleY(float y)
    {
        leftScale.SetLocalY(leftScaleY = Math.Clamp(y, -MaxY, MaxY));
        CheckBlurImage();
    }

    public void SetRightScaleY(float y)
    {
        rightScale.SetLocalY(rightScaleY = Math.Clamp(y, -MaxY, MaxY));
        CheckBlurImage();
    }

    /// <summary>Switches the screen on or off.</summary>
    public void SetDisplayerActive(bool val) => displayer.Active = val;

    /// <summary>Shows the picture with that name, out of focus; none for 0.</summary>
    public void SetImageId(int id)
    {
        blurImage.Node.Active = id != 0;
        if (id == 0) return;
        blurImage.Sprite = spriteAssets.GetSprite($"{id}");
        (targetLeftY, targetRightY) = (NewTarget(leftScaleY), NewTarget(rightScaleY));
        CheckBlurImage();
    }

    /// <summary>So far above or below the slider, wherever there is room.</summary>
    static float NewTarget(float y)
    {
        var way = Chance.Range(0, 2) == 0 ? TargetDistance : -TargetDistance;
        return MathF.Abs(y + way) <= MaxY ? y + way : y - way;
    }

    void CheckBlurImage()
    {
        var distance = MathF.Abs(targetLeftY - leftScaleY) + MathF.Abs(targetRightY - rightScaleY);
        GameUtil.SetRendererMaterialFloat(blurImage, ShaderConst.PARAM_OFFSET, MathF.Min(distance * BlurPerUnit, MostBlur));
    }
}
