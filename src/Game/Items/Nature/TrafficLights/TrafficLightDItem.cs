/*
 * Supplies the green half of a light whose timing lies in the base class. The base finds the parts
 * in Init, sends an alpha for each frame of blinking, and calls ShowGreenLight once the change is
 * over. The figures thus keep moving through the blinking, about 3.2 seconds (7π / 6.9).
 */
namespace Brambletown.Game;

/// <summary>A pedestrian light whose green is a background with two moving figures. The one behind doesn't blink.</summary>
[ScriptType(ItemScriptTypeConst.TRAFFIC_LIGHT_D), Needs("Model/GreenLight/BG", "Model/GreenLight/AnimFront", "Model/GreenLight/AnimBack")]
public class TrafficLightDItem : PedestrianLightItem
{
    QvAnimation greenLightFrontAnim = null!, greenLightBackAnim = null!;
    SpriteRenderer greenLightBG = null!;

    public override void SetGreenLightAlpha(float alpha)
    {
        greenLightBG.SetSpriteAlpha(alpha);
        greenLightFrontAnim.SetAlpha(alpha);
    }

    protected override void FindGreenLight()
    {
        greenLightBG = Child<SpriteRenderer>("GreenLight/BG");
        (greenLightFrontAnim, greenLightBackAnim) = (new(Child("GreenLight/AnimFront")), new(Child("GreenLight/AnimBack")));
    }

    protected override void ShowGreenLight(bool on)
    {
        greenLightBG.Node.Active = on;
        foreach (var figure in (ReadOnlySpan<QvAnimation>)[greenLightFrontAnim, greenLightBackAnim])
        {
            figure.SetObjectActive(on);
            // Both are rewound together, so they set out in step at the next green.
            figure.GotoFirstFrame();
            if (on) figure.Play(isLoop: true);
        }
    }
}
