namespace Brambletown.Game;

/// <summary>A place isn't grey at night: people and things are lit by the moon, also indoors.</summary>
public sealed class MoonlightObject : Component
{
    /// <summary>What is left of the moonlight when all lamps are out.</summary>
    static readonly Color lampless = new(0.72f, 0.72f, 0.72f);

    /// <summary>The light at night while all lamps burn.</summary>
    public Color color = Color.White;

    /// <summary>By day everything is lit by the sun, and a lamp that goes out darkens nothing but itself.</summary>
    public bool isOutdoors;

    /// <summary>What it has put in place of the light.</summary>
    Color? skylight;
    bool isChanging;

    public override void OnBegin()
    {
        GlobalEventSystem.Bind(GameEvent.SCENE_LIGHT_UPDATE, Show);
        Show(null);
    }

    public override void OnDestroyed()
    {
        GlobalEventSystem.UnBind(GameEvent.SCENE_LIGHT_UPDATE, Show);
        LightManager.Instance.SetSpecifySceneLight(false, default);
    }

    void Show(BaseEvent? evt)
    {
        var light = LightManager.Instance;
        // The light tells of each change, also of this one. And a stage that somebody has darkened stays dark.
        if (isChanging || (light.specifySceneLightColor is { } other && other != skylight)) return;
        isChanging = true;
        var lamps = Math.Clamp(light.sceneLightVal, 0, 1);
        // In a room only the sun makes the day, and a lamp less makes it no night.
        var isDay = isOutdoors ? light.isDayOutdoors : light.isSun && !light.isDimmed;
        if (!isDay) skylight = Color.Lerp(lampless, Color.White, lamps) * color;
        else skylight = isOutdoors && lamps < 1 ? Color.White : null;
        light.SetSpecifySceneLight(skylight != null, skylight ?? default);
        isChanging = false;
    }
}
