namespace Brambletown.Game;

/// <summary>
/// A pedestrian light whose green figure walks, with a grey copy behind it. The road light on top shows the opposite colour,
/// and yellow while they change.
/// </summary>
[ScriptType(ItemScriptTypeConst.TRAFFIC_LIGHT_C_ITEM)]
[Needs("Model/GreenLightAnim", "Model/GreenLightGrayAnim", "Model/Red", "Model/Yellow", "Model/Green")]
public class TrafficLightCItem : PedestrianLightItem
{
    FrameAnimation greenLightAnim = null!, greenLightGrayAnim = null!;
    SpriteRenderer greenLight = null!;
    Node topRedLight = null!, topYellowLight = null!, topGreendLight = null!;

    public override void SetGreenLightAlpha(float alpha) => greenLight.SetSpriteAlpha(alpha);

    protected override void FindGreenLight()
    {
        (greenLightAnim, greenLightGrayAnim) = (Child<FrameAnimation>("GreenLightAnim"), Child<FrameAnimation>("GreenLightGrayAnim"));
        greenLight = Child<SpriteRenderer>("GreenLightAnim");
        (topRedLight, topYellowLight, topGreendLight) = (Child("Red"), Child("Yellow"), Child("Green"));
    }

    protected override void ShowGreenLight(bool on)
    {
        ShowEither(on, greenLightAnim.Node, greenLightGrayAnim.Node);
        greenLightAnim.Rewind();
        greenLightGrayAnim.Rewind();
        if (on) greenLightAnim.Play(isLoop: true);
        ShowEither(on, topRedLight, topGreendLight);
        topYellowLight.Active = false;
    }

    protected override void OnHandOver()
    {
        (topRedLight.Active, topYellowLight.Active, topGreendLight.Active) = (false, true, false);
        if (!isRedLightOn) return;
        // The grey figure keeps in step, as it shows through while the green one blinks.
        greenLightGrayAnim.Node.Active = true;
        greenLightGrayAnim.JumpToFrame(greenLightAnim.curFrame);
        greenLightGrayAnim.Play(greenLightAnim.curFrame, isLoop: true, greenLightAnim.timer);
    }
}
