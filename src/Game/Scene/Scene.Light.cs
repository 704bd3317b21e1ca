namespace Brambletown.Game;

// How bright the place is: its own light, the sun and every lamp together.
public sealed partial class Scene
{
    /// <summary>The lamps that are on, by their index.</summary>
    readonly Dictionary<string, float> openLamps = [];

    /// <summary>How much of the sun there is, and a factor by which things darken or brighten everything.</summary>
    float sunPercent, sceneLightPercent = 1;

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
    }

    public void ResetLight()
    {
        var light = (mapData?.basicLight ?? 0) + sunPercent * (mapData?.sunLight ?? 0);
        foreach (var lamp in openLamps.Values) light += lamp;
        LightManager.Instance.SetSceneLight(sceneLightPercent * light, isMute: false, needSun: true);
    }

    void ResetLights()
    {
        sunPercent = 0;
        sceneLightPercent = 1;
        openLamps.Clear();
        LightManager.Instance.Reset();
    }
}
