namespace Brambletown.Game;

/// <summary>What burns or is out, and is saved so. The row's <c>dragEfc</c> is the smoke of a flame that is put out.</summary>
[Saves(AttributeName.STATE)]
public abstract class FireItem : BaseItem
{
    public enum State { Hide, Show }

    const float SmokeTime = 3;
    const double SmokeNearer = 0.00001;

    public bool IsBurning => GetState() == State.Show;

    public State GetState() => (State)archiveData.state;

    /// <summary>Lights it or lets it be out, without hiss and smoke.</summary>
    public abstract void SetState(State val);

    /// <summary>Puts it out with a hiss and smoke, if it burns and is of a kind that can be put out.</summary>
    public abstract void FireOut();

    protected void ShowSmoke(Node? flame)
    {
        if (flame != null) Effect(itemData.dragEfc, flame.Position, SmokeTime, nearer: SmokeNearer);
    }
}
