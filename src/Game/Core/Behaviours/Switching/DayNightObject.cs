namespace Brambletown.Game;

/// <summary>What looks different at night, such as the view from a window: it shows its child "Day" or its child "Night".</summary>
[Needs("Day", "Night")]
public sealed class DayNightObject : Component
{
    /// <summary>It is night also while most lamps are out.</summary>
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
        var isDay = isOutdoors ? light.isDayOutdoors : light.isSun;
        Node.Find("Day").SetObjectActive(isDay);
        Node.Find("Night").SetObjectActive(!isDay);
    }
}
