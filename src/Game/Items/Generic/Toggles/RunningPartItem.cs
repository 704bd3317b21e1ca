namespace Brambletown.Game;

/// <summary>While it is on, the node that "scriptParams" names is seen, and the row's drag sound runs.</summary>
[Silent(Hook.DragSound)]
public abstract class RunningPartItem : TapSwitchItem
{
    Node part = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        part = Child(Params.Text(or: "Show"));
        Switch(IsOn);
    }

    protected void Run(bool on)
    {
        part.Active = IsOn = on;
        Hum(itemData.dragSound, on);
    }
}
