namespace Brambletown.Game;

/// <summary>A <see cref="Blink"/> of all children at once, each around its own middle. It counts its wait in frames.</summary>
public sealed class MultipleBlinkObject : Blink
{
    Node[] childs = [];

    private protected override float WaitStep => Clock.FixedStep;

    public override void OnBegin()
    {
        base.OnBegin();
        childs = Node.GetChildren();
    }

    public override void SetLocalScale(Vector3 val)
    {
        foreach (var child in childs) child.LocalScale = val;
    }
}
