namespace Brambletown.Game;

/// <summary>
/// A source that is turned on and off. While it is open its stream is seen and heard, the row's <c>dragEfc</c> shows at
/// "DragEfc", and vessels can be filled.
/// </summary>
public abstract class ValveItem : WaterDispenserItem
{
    public StateEnum state { get; private set; }

    public bool IsOpen => state == StateEnum.Open;

    protected virtual bool ShowsEffect => IsOpen;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        needUpdateWater = false;
    }

    /// <summary>Anything but 1 closes it. Each class calls it at the end of its <c>Init</c>.</summary>
    public virtual void SetState(int val)
    {
        state = val == (int)StateEnum.Open ? StateEnum.Open : StateEnum.Close;
        waterOutlet.Active = water.Active = IsOpen;
        Hum(AudioConst.WATER_2, on: IsOpen);
        RunDragEffect(on: ShowsEffect);
        NoteState();
    }

    protected void Toggle() => SetState((int)(IsOpen ? StateEnum.Close : StateEnum.Open));

    /// <summary>Brings <c>archiveData</c> up to date, for the classes that save it.</summary>
    protected virtual void NoteState() => archiveData.state = (int)state;
}
