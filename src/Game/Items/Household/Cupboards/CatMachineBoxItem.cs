namespace Brambletown.Game;

/// <summary>A box that stays open or shut as its record says, whoever taps it. What is in a shut one can't be touched.</summary>
[Saves(AttributeName.STATE)]
public class CatMachineBoxItem : GatedItem
{
    public enum State { Close, Open }

    public State state => IsShut ? State.Close : State.Open;

    protected override bool IsShut => archiveData.state == 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        SwitchContents();
    }
}
