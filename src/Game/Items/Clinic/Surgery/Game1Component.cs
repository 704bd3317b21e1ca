namespace Brambletown.Game;

/// <summary>Four or five germs look out of the boxes. One that is touched floats off, and leaves its box clean.</summary>
public class Game1Component : OperationGameComponent
{
    public override void OnCreate()
    {
        foreach (var germ in Deal("GermDemo", "Box", Chance.Range(4, 6)))
        {
            germ.SetLocalXY(Chance.Range(-0.4f, 0.4f), 0.6f);
            germ.AddComponent<GermObject>(made => made.clr = this);
        }
    }

    protected override bool Touch(Node part, Vector2 point)
    {
        if (part.TryGetComponent(out GermObject? germ)) germ.PlayDestoryAnim();
        return false;
    }
}
