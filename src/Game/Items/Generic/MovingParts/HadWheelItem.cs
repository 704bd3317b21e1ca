namespace Brambletown.Game;

/// <summary>
/// While it is dragged, all parts with "Tyre" in their names turn. A tap on "Front/Light", if it has one, switches that lamp: its child
/// "Object" is seen while it is on, as it is at first, and its flip-book "Aima" begins to play.
/// </summary>
[ScriptType(ItemScriptTypeConst.HAD_WHEEL)]
public class HadWheelItem : BaseItem
{
    Tyres tyres = null!;
    Node? light;

    public bool isShowLight { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tyres = new(Child(""));
        light = model?.Find("Front/Light");
        if (light == null) return;
        OnTap(light, () =>
        {
            IsShowLight(!isShowLight);
            Sound(AudioConst.BTN_1);
        });
        IsShowLight(true);
    }

    public void IsShowLight(bool val)
    {
        isShowLight = val;
        light?.Find("Object").SetObjectActive(val);
        if (light?.Find("Aima")?.GetComponent<FrameAnimation>() is not { } flashing) return;
        if (val) flashing.Play(flashing.isLoop);
        else flashing.Rewind();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag) tyres.Roll();
    }
}
