namespace Brambletown.Game;

/// <summary>A target of a <see cref="GameMachine9Item"/>. While it is down, neither a finger nor the hammer meets it.</summary>
public sealed class GameMachine9BtnObject : PopUpTarget
{
    /// <summary>Where it is hit. This doesn't move.</summary>
    public readonly Node trans;

    readonly BoxCollider? coll;

    public GameMachine9BtnObject(Node trans, Node obj, float minY, float maxY) : base(obj, minY, maxY)
    {
        this.trans = trans;
        coll = trans.GetComponent<BoxCollider>();
        coll?.Enabled = false;
    }

    public override void PlayUpAnim()
    {
        base.PlayUpAnim();
        coll?.Enabled = true;
    }

    protected override void OnSunk()
    {
        base.OnSunk();
        coll?.Enabled = false;
    }
}
