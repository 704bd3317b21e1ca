namespace Brambletown.Game;

/// <summary>A vault: a puzzle opens it, never a tap on its door. It keeps its shape, and what it holds is out of reach until then.</summary>
public abstract class VaultItem : OpenableItem
{
    /// <summary>False for one that has its puzzle on its own front.</summary>
    protected virtual bool IsUntouchableWhileShut => true;

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        if (IsUntouchableWhileShut) SetColliderEnabled(!IsShut);
        if (update) PlaceDoors();
    }

    public override void SetColliderEnabled(bool val) => base.SetColliderEnabled(val && !(IsShut && IsUntouchableWhileShut));

    /// <summary>Puts the doors where the state has them, at once.</summary>
    protected abstract void PlaceDoors();

    protected override void TakeShape(Node? template) { }

    /// <summary>The parts of the puzzle, which scriptParams name. Those that aren't in the place are left out.</summary>
    protected List<T> FindLocks<T>() where T : BaseItem => [.. Params.Texts().Select(Partner<T>).OfType<T>()];

    protected void PlaceDoor(FrameAnimation door)
    {
        door.Rewind();
        if (!IsShut) door.GotoLastFrame();
    }
}
