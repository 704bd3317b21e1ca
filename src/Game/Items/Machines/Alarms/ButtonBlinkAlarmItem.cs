namespace Brambletown.Game;

/// <summary>
/// An alarm with a big button. While it is on, its lamp pulses from white to dark red and glows in the dark, and so does a
/// second lamp elsewhere in the place, if there is one. "Mask" is the lamp, "Light" what is tinted on it; the second lamp is a
/// "Model" with a "Light".
/// </summary>
[ScriptType(ItemScriptTypeConst.BUTTON_BLINK_ALARM), Saves(AttributeName.STATE), Needs("Model/Btn", "Model/Light", "Model/Mask")]
public class ButtonBlinkAlarmItem : BaseItem
{
    const string SecondLampId = "s123mask19";

    static readonly Color light1Color = Color.White, light2Color = new(88 / 255f, 30 / 255f, 26 / 255f);

    /// <summary>The lamps, and the lights on them.</summary>
    readonly List<SpriteRenderer> lamps = [], lights = [];

    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        AddLamp(Child("Mask"), Child("Light"));
        if (IsOnlyShown) SetState(isOpen);
    }

    public override void ResetState()
    {
        base.ResetState();
        if (lamps.Count == 1 && Scene.Instance.GetItemById(SecondLampId)?.model is { } second) AddLamp(second, second.Find("Light"));
        SetState(isOpen);
    }

    public void SetState(bool isOpen)
    {
        this.isOpen = isOpen;
        Child("Btn").SetObjectActive(isOpen);
        if (!isOpen) Tint(light2Color);
        Hum(itemData.dragSound, isOpen);
        var material = BundleManager.Instance.GetShiningMaterial(isOpen);
        foreach (var lamp in lamps)
            if (lamp.IsAlive()) lamp.Material = material;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isOpen) Tint(Color.Lerp(light1Color, light2Color, ((float)Math.Sin(Math.Tau * Clock.GameTime) + 1) / 2));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(!isOpen);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>The whole place hears it equally loud.</summary>
    public override AudioPlayer GetAudioPlayer(bool is3DAudio, float range) => base.GetAudioPlayer(is3DAudio: false, range);

    void AddLamp(Node lamp, Node? light)
    {
        if (lamp.GetComponent<SpriteRenderer>() is { } body) lamps.Add(body);
        if (light?.GetComponent<SpriteRenderer>() is { } glow) lights.Add(glow);
    }

    void Tint(Color color)
    {
        foreach (var light in lights)
            if (light.IsAlive()) light.SetSpriteColor(color);
    }
}
