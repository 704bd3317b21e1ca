namespace Brambletown.Game;

/// <summary>What looks different at night, such as the view from a window: it shows its child "Day" or its child "Night".</summary>
[Needs("Day", "Night")]
public sealed class DayNightObject : Component
{
    /// <summary>The least light in which a sun in the sky is believed.</summary>
    const float Dusk = 0.5f;

    /// <summary>Outdoors the lamps stand in for the sun, so it is night also while most of them are out.</summary>
    public bool isOutdoors;

    public override void OnBegin()
    {
        GlobalEventSystem.Bind(GameEvent.SCENE_LIGHT_UPDATE, Show);
        Show(null);
    }

    public override void OnDestroyed() => GlobalEventSystem.UnBind(GameEvent.SCENE_LIGHT_UPDATE, Show);

    void Show(BaseEvent? evt)
    {
        var light = LightManager.Instance;
        var isDay = light.isSun && (!isOutdoors || light.sceneLightVal >= Dusk);
        Node.Find("Day").SetObjectActive(isDay);
        Node.Find("Night").SetObjectActive(!isDay);
    }
}
