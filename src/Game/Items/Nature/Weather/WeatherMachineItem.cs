namespace Brambletown.Game;

/// <summary>
/// A tap shoots its "Ball" into the sky, and the weather begins around it: rain from clouds if the row's <c>state</c> is 1, flakes
/// if it is 2. The place is a little darker meanwhile. Another tap ends it, and so does leaving: nothing of it is saved. The
/// pictures are those below "WeatherSprites" and "CloundSprites".
/// </summary>
[ScriptType(ItemScriptTypeConst.WEATHER_MACHINE)]
[Needs("Model/Ball", "Model/EfcPoint", "Model/WeatherSprites")]
public partial class WeatherMachineItem : BaseItem
{
    /// <summary>The ball rises in the barrel, flies, and has arrived.</summary>
    public enum AnimStage { None, Anim1, Anim2, Anim3 }

    const int Rain = 1, Flakes = 2;
    const float LIFT_SPEED = 20, BallTurnSpeed = 180;

    Node ball = null!, muzzle = null!;
    float loadedBallY, curBallY;

    /// <summary>The machine is one of those that the light counts.</summary>
    bool dimsTheLight;

    public AnimStage animStage { get; private set; }

    public bool isOpen { get; private set; }

    /// <summary>How high the ball flies.</summary>
    float maxY => itemData.state == Flakes ? 10.3f : 8.6f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (ball, muzzle) = (Child("Ball"), Child("EfcPoint"));
        loadedBallY = ball.LocalPosition.Y;
        ball.Active = false;
        frontMask?.Find("Light").SetObjectActive(false);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var isRefused = animStage != AnimStage.None || InStorageBox();
        Sound(isRefused ? AudioConst.ERROR : AudioConst.BTN_1);
        if (!isRefused) SetOpen(!isOpen);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isOpen || isDestroy) return;
        if (animStage == AnimStage.None) ResetEfcPosition();
        else if (animStage == AnimStage.Anim3) Arrive();
        else Fly();
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (isOpen && InStorageBox()) SetOpen(false);
    }

    public override void DestroySelf()
    {
        if (isOpen) SetOpen(false);
        base.DestroySelf();
    }

    void SetOpen(bool val)
    {
        isOpen = ball.Active = val;
        animStage = val ? AnimStage.Anim1 : AnimStage.None;
        frontMask?.Find("Light").SetObjectActive(val);
        if (val) SetBallY(loadedBallY);
        else SetWeather(false);
    }

    void SetBallY(float y) => ball.SetLocalY(curBallY = y);

    void Fly()
    {
        SetBallY(curBallY + LIFT_SPEED * Clock.FrameTime);
        ball.LocalRotation += BallTurnSpeed * Clock.FrameTime;
        if (animStage == AnimStage.Anim2 && curBallY >= maxY) animStage = AnimStage.Anim3;
        if (animStage != AnimStage.Anim1 || curBallY < muzzle.LocalPosition.Y) return;
        animStage = AnimStage.Anim2;
        Effect(itemData.effect, muzzle.Position, seconds: 1, nearer: ZAxisConst.ITEM_TICKNESS);
        Sound(AudioConst.EXPLODE_2);
    }

    void Arrive()
    {
        ball.Active = false;
        animStage = AnimStage.None;
        SetWeather(true);
    }

    void SetWeather(bool on)
    {
        if (itemData.state is Rain or Flakes) PlayWeatherEfc(on);
        if (itemData.state == Rain) PlayCloundEfc(on);
        if (on == dimsTheLight) return;
        dimsTheLight = on;
        LightManager.Instance.SetRainItemNum(LightManager.Instance.rainItemNum + (on ? 1 : -1));
    }
}
