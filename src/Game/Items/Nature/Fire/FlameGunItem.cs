namespace Brambletown.Game;

/// <summary>
/// A tap turns its "Fire" on and off. Dragged about with the flame on, it browns the food in its "CheckArea", and lights the
/// matches and torches there.
/// </summary>
[ScriptType(ItemScriptTypeConst.FLAME_GUN), Silent(Hook.DragSound)]
[Needs("Model/Fire", "Model/CheckArea")]
public class FlameGunItem : TapSwitchItem
{
    readonly List<BaseItem> targetItems = [];
    BoxCollider checkColl = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        checkColl = Child<BoxCollider>("CheckArea");
        checkColl.Node.Active = false;
        Switch(IsOn);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag || !IsOn) return;
        foreach (var item in ItemsIn(Area.Upright(checkColl), targetItems))
        {
            if (item.CanBurn()) item.Burn(Clock.FrameTime);
            else if (item is FireSourceItem { IsBurning: false } source) source.SetState(FireItem.State.Show);
        }
    }

    protected override void Switch(bool on)
    {
        Child("Fire").Active = IsOn = on;
        Hum(itemData.dragSound, on);
    }
}
