namespace Brambletown.Game;

/// <summary>A weak spot in a pipe. A tap makes it spray the row's <c>effect</c> at "Efc", until a tool has mended it.</summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayClickSound), Needs("Model/Efc")]
public class WaterLeakPointItem : BaseItem
{
    public enum State { Hide, Show }

    Node anchor = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anchor = Child("Efc");
        anchor.SetLocalZ(-ZAxisConst.ITEM_INSIDE_EFC);
        SetState((State)data.state);
    }

    public bool IsLeak() => archiveData.state == (int)State.Show;

    public virtual void SetState(State val)
    {
        archiveData.state = (int)val;
        LoopEffect(itemData.effect, anchor, on: IsLeak());
        Hum(itemData.dragSound?.FirstOrDefault(), on: IsLeak());
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (IsLeak()) return;
        Sound(AudioConst.BTN_1);
        SetState(State.Show);
    }
}
