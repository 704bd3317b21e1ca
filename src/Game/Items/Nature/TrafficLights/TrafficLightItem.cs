namespace Brambletown.Game;

/// <summary>A road light. Once it is started it goes through red, yellow and green, each steady at first and then blinking.</summary>
[ScriptType(ItemScriptTypeConst.TRAFFIC_LIGHT), Saves(AlwaysState = true), Needs("Model/Light/Red", "Model/Light/Yellow", "Model/Light/Green")]
public class TrafficLightItem : LightShowItem
{
    public enum LightType { Red, Yellow, Green }

    const float LIGHT_TIME = 6, LIGHT_TWINKLE_TIME = 3, BlinkTime = 0.5f;

    /// <summary>By <see cref="LightType"/>.</summary>
    Node[] lights = [];
    LightType color;

    /// <summary>Seconds in this colour.</summary>
    float animTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lights = [Child("Light/Red"), Child("Light/Yellow"), Child("Light/Green")];
        ShowState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        animTimer += Clock.FrameTime;
        if (animTimer >= LIGHT_TIME + LIGHT_TWINKLE_TIME)
        {
            animTimer -= LIGHT_TIME + LIGHT_TWINKLE_TIME;
            SetLight((LightType)(((int)color + 1) % lights.Length));
        }
        else if (animTimer >= LIGHT_TIME) lights[(int)color].Active = (int)((animTimer - LIGHT_TIME) / BlinkTime) % 2 == 0;
    }

    /// <summary>Shows that light alone; all are dark for none.</summary>
    public void SetLight(LightType? type)
    {
        color = type ?? LightType.Red;
        for (var i = 0; i < lights.Length; i++) lights[i].Active = i == (int?)type;
    }

    protected override void ShowState()
    {
        animTimer = 0;
        SetLight(isPlayAnim ? LightType.Red : null);
    }
}
