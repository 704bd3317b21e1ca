namespace Brambletown.Game;

/// <summary>One colour lights everything in a place: it follows lamps, sun, night and rain.</summary>
public sealed class LightManager : Singleton<LightManager>
{
    const string SceneLightColor = "_SceneLightColor";
    const float Rain = 0.96f, Night = 0.5f;

    /// <summary>The least light in which a sun in the sky is believed.</summary>
    const float Dusk = 0.5f;

    /// <summary>The light of a place in which nothing shines.</summary>
    public static readonly Color minSceneLightColor = new(0.357f, 0.443f, 0.502f);

    /// <summary>Day or night.</summary>
    public bool isSun = true;

    /// <summary>Whether the present light follows day and night.</summary>
    public bool needSun;

    /// <summary>From 0 to 1; lamps may go beyond it.</summary>
    public float sceneLightVal;

    /// <summary>Whether somebody has dimmed the whole place, which stands for the night.</summary>
    public bool isDimmed;

    /// <summary>Outdoors the lamps stand in for the sun, so it is night also while most of them are out.</summary>
    public bool isDayOutdoors => isSun && !isDimmed && sceneLightVal >= Dusk;

    /// <summary>The colour that somebody has put in place of the light, if any.</summary>
    public Color? specifySceneLightColor { get; private set; }

    /// <summary>How many things make rain.</summary>
    public int rainItemNum { get; private set; }

    /// <param name="isMute">Tells nobody.</param>
    public void SetSceneLight(float val, bool isMute, bool needSun)
    {
        sceneLightVal = val;
        this.needSun = needSun;
        UpdateSceneLight(isMute);
    }

    /// <summary>Puts a colour in place of the one that follows from the light, or gives it up.</summary>
    public void SetSpecifySceneLight(bool isSpecify, Color color)
    {
        specifySceneLightColor = isSpecify ? color : null;
        UpdateSceneLight(false);
    }

    public void SetRainItemNum(int val)
    {
        rainItemNum = val;
        UpdateSceneLight(false);
    }

    public void Reset()
    {
        rainItemNum = 0;
        specifySceneLightColor = null;
    }

    public void UpdateSceneLight(bool isMute)
    {
        Shader.SetGlobalColor(SceneLightColor, specifySceneLightColor ?? CalculateColor());
        if (!isMute) GlobalEventSystem.Fire(new(GameEvent.SCENE_LIGHT_UPDATE, sceneLightVal));
    }

    Color CalculateColor()
    {
        var color = Color.Lerp(minSceneLightColor, Color.White, Math.Clamp(sceneLightVal, 0, 1));
        var dimmed = (rainItemNum > 0 ? Rain : 1) * (needSun && !isSun ? Night : 1);
        return new(color.R * dimmed, color.G * dimmed, color.B * dimmed, color.A * dimmed);
    }
}
