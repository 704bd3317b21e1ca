namespace Brambletown.Game;

/// <summary>
/// A bicycle or a scooter. Its tyres turn while it is dragged, a tap on "Front/Light" shows or hides that lamp's "Object", and any
/// other tap changes an empty one into a variant.
/// </summary>
[ScriptType(ItemScriptTypeConst.RIDE)]
public class RideItem : MountItem
{
    Tyres tyres = null!;
    Node? light;

    public bool isShowLight { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        depthSystem.isFrontBackSameTickness = true;
        tyres = new(Child(""));
        if (model?.Find("Front/Light") is { } lamp) light = Button(lamp);
        IsShowLight(true);
    }

    public void IsShowLight(bool val)
    {
        isShowLight = val;
        light?.Find("Object").SetObjectActive(val);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag) tyres.Roll();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (light != null && ButtonAt(touchEventData) == light)
        {
            IsShowLight(!isShowLight);
            Sound(AudioConst.BTN_1);
        }
        else if (!ChangeIfEmpty()) base.QuicklyTouch(touchEventData);
    }
}
