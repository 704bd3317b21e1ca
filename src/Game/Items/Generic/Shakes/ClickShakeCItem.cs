namespace Brambletown.Game;

/// <summary>While it is on, its first platform jiggles and "Light" is seen. Nothing can be put down on it.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHAKE_C)]
public class ClickShakeCItem : TapSwitchItem
{
    static readonly Vector2 ToTheLeft = new(-0.01f, 0.01f);

    Node? lightTrans, platform;
    Vector2 originalPos;

    protected override bool TapSwitches => platform != null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light");
        platform = platforms?.FirstOrDefault();
        originalPos = platform?.LocalPosition.XY ?? default;
        Switch(IsOn);
    }

    public override bool CanPlaceItem(BaseItem? item) => false;

    /// <summary>It goes by the game's clock, so that all of its kind are in step.</summary>
    public override void Tick()
    {
        if (IsOn) platform.SetLocalXY(originalPos + Vector2.Lerp(ToTheLeft, -ToTheLeft, MathUtil.GetHatValue((float)(Clock.GameTime % 1))));
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        lightTrans.SetObjectActive(on);
        if (!on) platform.SetLocalXY(originalPos);
    }
}
