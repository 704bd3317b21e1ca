namespace Brambletown.Game;

/// <summary>A place under the open sky isn't grey at night but blue: people and things are lit by the moon.</summary>
public sealed class MoonlightObject : Component
{
    /// <summary>What is left of the moonlight when all lamps are out.</summary>
    static readonly Color lampless = new(0.72f, 0.72f, 0.72f);

    /// <summary>The light at night while all lamps burn.</summary>
    public Color color = Color.White;

    /// <summary>What it has put in place of the light.</summary>
    Color? moonlight;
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
        if (isChanging || (light.specifySceneLightColor is { } other && other != moonlight)) return;
        isChanging = true;
        moonlight = light.isDayOutdoors ? null : Color.Lerp(lampless, Color.White, Math.Clamp(light.sceneLightVal, 0, 1)) * color;
        light.SetSpecifySceneLight(moonlight != null, moonlight ?? default);
        isChanging = false;
    }
}
