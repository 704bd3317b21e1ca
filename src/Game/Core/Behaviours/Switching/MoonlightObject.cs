namespace Brambletown.Game;

/// <summary>A place under the open sky isn't grey at night but blue: people and things are lit by the moon.</summary>
public sealed class MoonlightObject : Component
{
    /// <summary>What is left of the moonlight when all lamps are out.</summary>
    static readonly Color lampless = new(0.72f, 0.72f, 0.72f);

    /// <summary>The light at night while all lamps burn.</summary>
    public Color color = Color.White;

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
        // The light tells of each change, also of this one.
        if (isChanging) return;
        isChanging = true;
        var light = LightManager.Instance;
        light.SetSpecifySceneLight(!light.isDayOutdoors, Color.Lerp(lampless, Color.White, Math.Clamp(light.sceneLightVal, 0, 1)) * color);
        isChanging = false;
    }
}
