namespace Brambletown.Game;

/// <summary>
/// Three open seams. Each touch sets a stitch there; with the last one the seam closes. "Wound1" needs five, "Wound2" four and "Wound3"
/// three.
/// </summary>
public class Game2Component : OperationGameComponent
{
    readonly Dictionary<Node, int> missing = [];
    Node sutureDemo = null!;

    public override void OnCreate()
    {
        sutureDemo = Node.Find("SutureDemo")!;
        for (var i = 1; i <= 3; i++) missing.Add(Node.Find($"Wound{i}")!, 6 - i);
        Scatter(missing.Keys,
            (new(-0.9f, 1.8f), new(-0.7f, 2.3f)), (new(0.7f, 1.8f), new(0.9f, 2.3f)),
            (new(-0.9f, -1.2f), new(-0.7f, -0.8f)), (new(0.7f, -1.2f), new(0.9f, -0.8f)));
    }

    protected override bool Touch(Node part, Vector2 point)
    {
        if (missing.GetValueOrDefault(part) == 0) return false;
        Sound(AudioConst.SUTURE);
        CreateSuture(part, point);
        if (--missing[part] > 0) return false;
        part.GetComponent<SpriteRenderer>()!.Enabled = false;
        part.Find("Complete").SetObjectActive(true);
        Complete(part.Position);
        return false;
    }

    void CreateSuture(Node wound, Vector2 point)
    {
        var suture = sutureDemo.Copy(wound);
        suture.SetXY(point);
        suture.SetLocalRotationZ(Chance.Range(80, 100));
        suture.Active = true;
    }
}
