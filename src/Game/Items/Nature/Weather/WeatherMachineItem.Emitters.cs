/*
 * Makes, places and removes the emitters behind the machine's rain, clouds and flakes. SetWeather
 * switches them through the two Play methods, which create an emitter at the first start and then
 * reuse it. While the machine is open and no ball is in flight, LateTick calls ResetEfcPosition,
 * so the weather follows a moved machine. Emitters draw on one sprite pool, shared by name between
 * machines.
 */
namespace Brambletown.Game;

// The emitters stand in the world by themselves, so that the weather neither tilts nor hides with the machine.
public partial class WeatherMachineItem
{
    public const string POOL_NAME = "weatherParticle";

    /// <summary>Before all items, also a dragged one.</summary>
    const float WeatherZ = -105.5f;

    /// <summary>Enough for rain, clouds and flakes in one view, so that none has to be made while they fall.</summary>
    const int SpritesKept = 400;

    public WeatherEffectObject? weatherEfc { get; private set; }

    public CloudEffectObject? cloudEfc { get; private set; }

    /// <summary>
    /// The emitters aren't children of the machine's node, so they have to be destroyed here with
    /// it.
    /// </summary>
    public override void OnScriptDestroy()
    {
        base.OnScriptDestroy();
        Remove(weatherEfc);
        Remove(cloudEfc);
    }

    void PlayWeatherEfc(bool on)
    {
        // The profile is chosen only at creation; later starts keep it. Switching off before any
        // start creates nothing.
        if (on) weatherEfc ??= CreateEmitter<WeatherEffectObject>("WeatherEfc", "WeatherSprites", itemData.state == Rain ? SetRain : SetFlakes);
        weatherEfc?.isPlay = on;
        ResetEfcPosition();
    }

    void PlayCloundEfc(bool on)
    {
        if (on) cloudEfc ??= CreateEmitter<CloudEffectObject>("CloundEfc", "CloundSprites", SetClouds);
        cloudEfc?.isPlay = on;
        ResetEfcPosition();
        // Comes last, once the emitter exists, plays and has been placed.
        if (on) cloudEfc?.PlayStartAnim();
    }

    /// <summary>Rain comes from above the machine, flakes from above the view.</summary>
    void ResetEfcPosition()
    {
        var at = GetPosition();
        // For flakes maxY is a height in the world, 10.3 wherever the machine stands; for rain it
        // is added to the machine's own, so one at height 1 rains from 9.6.
        var y = itemData.state == Flakes ? maxY : at.Y + maxY;
        weatherEfc?.SetEfcPosition(at.X, y, WeatherZ);
        cloudEfc?.SetEfcPosition(at.X, y, WeatherZ);
    }

    T CreateEmitter<T>(string name, string sprites, Action<T> setProfile) where T : SkyEmitter, new()
    {
        CreateGamePool();
        var efc = new Node(name).AddComponent(setProfile);
        efc.poolName = POOL_NAME;
        efc.SetSprites([.. Child(sprites).GetComponentsInTree<SpriteRenderer>().Select(picture => picture.Sprite)]);
        return efc;
    }

    static void CreateGamePool()
    {
        // Another machine may have made the pool already.
        if (GamePoolManager.Instance.Contains(POOL_NAME)) return;
        var template = Node.NewTemplate("Particle");
        template.AddComponent<SpriteRenderer>();
        GamePoolManager.Instance.InitPrefabPool(POOL_NAME, template, preloadAmount: SpritesKept, limitAmount: 5000, cullAbove: SpritesKept, cullMaxPerPass: 100);
    }

    static void Remove(SkyEmitter? efc)
    {
        // Null if that weather never began. The particles are hidden before their emitter goes.
        efc?.isPlay = false;
        efc?.HideParticles();
        efc?.Node.Destroy();
    }

    static void SetRain(WeatherEffectObject efc)
    {
        (efc.emissionMinInterval, efc.emissionMaxInterval) = (0.08f, 0.1f);
        (efc.emissionMinSpeedX, efc.emissionMaxSpeedX) = (-0.06f, 0.06f);
        (efc.emissionMinSpeedY, efc.emissionMaxSpeedY, efc.accY) = (-7, -9, -2);
        (efc.emissionMinScaleX, efc.emissionMaxScaleX) = (1.5f, 2);
        (efc.emissionMinScaleY, efc.emissionMaxScaleY) = (1, 1.2f);
        (efc.initMinAngle, efc.initMaxAngle) = (-2, 2);
    }

    /// <summary>
    /// The 10.5 units down to targetY take about 13 seconds at 0.8 and 17.5 at 0.6, so with these
    /// lifetimes many flakes fade in the air. Their scale stays at the defaults.
    /// </summary>
    static void SetFlakes(WeatherEffectObject efc)
    {
        (efc.emissionMinInterval, efc.emissionMaxInterval) = (0.4f, 0.5f);
        (efc.emissionMinSpeedX, efc.emissionMaxSpeedX) = (0, 0);
        (efc.emissionMinSpeedY, efc.emissionMaxSpeedY, efc.accY) = (-0.6f, -0.8f, 0);
        (efc.accMinX, efc.accMaxX) = (0.03f, 0.06f);
        (efc.changeSpeedXMinTime, efc.changeSpeedXMaxTime) = (3, 5);
        (efc.lifeTimeMin, efc.lifeTimeMax) = (6, 17);
        (efc.initMinAngle, efc.initMaxAngle) = (-45, 45);
        (efc.minRotateSpeed, efc.maxRotateSpeed) = (-30, 30);
    }

    /// <summary>
    /// Without speed the clouds keep their height and only turn, until their lifetime ends.
    /// </summary>
    static void SetClouds(CloudEffectObject efc)
    {
        (efc.emissionMinInterval, efc.emissionMaxInterval) = (0.2f, 0.3f);
        (efc.emissionMinSpeedX, efc.emissionMaxSpeedX) = (0, 0);
        (efc.emissionMinSpeedY, efc.emissionMaxSpeedY, efc.accY) = (0, 0, 0);
        (efc.emissionMinScale, efc.emissionMaxScale) = (1.5f, 1.8f);
        (efc.lifeTimeMin, efc.lifeTimeMax) = (6, 7);
        (efc.initMinAngle, efc.initMaxAngle) = (-360, 360);
        (efc.minRotateSpeed, efc.maxRotateSpeed) = (-100, 100);
    }
}
