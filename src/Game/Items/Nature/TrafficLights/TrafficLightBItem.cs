/*
 * Gives the base light one sprite for its green half, which the base fades while green gives way
 * to red and switches on or off afterwards.
 */
namespace Brambletown.Game;

/// <summary>A pedestrian light whose green figure, "GreenLight", stands still.</summary>
[ScriptType(ItemScriptTypeConst.TRAFFIC_LIGHT_B), Needs("Model/GreenLight")]
public class TrafficLightBItem : PedestrianLightItem
{
    SpriteRenderer greenLight = null!;

    public override void SetGreenLightAlpha(float alpha) => greenLight.SetSpriteAlpha(alpha);

    protected override void FindGreenLight() => greenLight = Child<SpriteRenderer>("GreenLight");

    protected override void ShowGreenLight(bool on) => greenLight.Node.Active = on;
}
