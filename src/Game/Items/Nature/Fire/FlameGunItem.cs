namespace Brambletown.Game;

/// <summary>
/// A tap turns its "Fire" on and off. Dragged about with the flame on, it browns the food in its "CheckArea", and lights the
/// matches and torches there.
/// </summary>
[ScriptType(ItemScriptTypeConst.FLAME_GUN), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/Fire", "Model/CheckArea")]
public class FlameGunItem : BaseItem
{
    public enum State { Close, Open }

    readonly List<BaseItem> targetItems = [];
    BoxCollider checkColl = null!;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        checkColl = Child<BoxCollider>("CheckArea");
        checkColl.Node.Active = false;
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        Child("Fire").Active = val == State.Open;
        Hum(itemData.dragSound, on: val == State.Open);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Open ? State.Close : State.Open);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag || state != State.Open) return;
        foreach (var item in ItemsIn(Area.Upright(checkColl), targetItems))
        {
            if (item.CanBurn()) item.Burn(Clock.FrameTime);
            else if (item is FireSourceItem { IsBurning: false } source) source.SetState(FireItem.State.Show);
        }
    }
}
