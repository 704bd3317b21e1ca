namespace Brambletown.Game;

// How bright the place is: its own light, the sun and every lamp together.
public sealed partial class Scene
{
    /// <summary>The lamps that are on, by their index.</summary>
    readonly Dictionary<string, float> openLamps = [];

    /// <summary>How much of the sun there is, and a factor by which things darken or brighten everything.</summary>
    float sunPercent, sceneLightPercent = 1;

    /// <summary>The night sky, in a place that has one among its things.</summary>
    StarItem? star;

    public void ChangeSceneLightPercent(float percent)
    {
        sceneLightPercent = percent;
        ResetLight();
    }

    public void OpenLamp(string index, float val)
    {
        openLamps[index] = val;
        ResetLight();
    }

    public void CloseLamp(string index)
    {
        if (openLamps.Remove(index)) ResetLight();
    }

    public void ChangeSunLight(float percent)
    {
        sunPercent = percent;
        ResetLight();
        if (percent >= 1 && star.IsAlive()) star.SetStarVisible(false);
    }

    /// <summary>A night begins with new stars. They stay until the sun is all there again.</summary>
    public void ChangeSunState(bool isSun)
    {
        if (isSun || !star.IsAlive()) return;
        star.InitStars();
        star.SetStarVisible(true);
    }

    /// <summary>A place begins by day, unless it has a sun that was left at night.</summary>
    void InitSky()
    {
        var sun = items.OfType<SunItem>().FirstOrDefault();
        star = items.OfType<StarItem>().FirstOrDefault();
        sun?.InitWidth(map!.sceneLayerBorder);
        star?.InitWidth(map!.sceneLayerBorder);
        var isSun = sun?.state != SunItem.State.Moon;
        ChangeSunLight(isSun ? 1 : 0);
        ChangeSunState(isSun);
    }

    public void ResetLight()
    {
        var light = (mapData?.basicLight ?? 0) + sunPercent * (mapData?.sunLight ?? 0);
        foreach (var lamp in openLamps.Values) light += lamp;
        LightManager.Instance.isDimmed = sceneLightPercent < 1;
        LightManager.Instance.SetSceneLight(sceneLightPercent * light, isMute: false, needSun: true);
    }

    void ResetLights()
    {
        sunPercent = 0;
        sceneLightPercent = 1;
        star = null;
        openLamps.Clear();
        LightManager.Instance.Reset();
    }
}
