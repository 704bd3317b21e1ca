namespace Brambletown.Game;

/// <summary>Four spots of jam. They are wiped away with a ball of cotton wool, which a finger takes along.</summary>
public class Game3Component : OperationGameComponent
{
    /// <summary>So far has the finger to wipe until a spot is gone.</summary>
    const float WipeWay = 10;

    static readonly Vector2 least = new(-2, -2.94f), most = new(2, 3.76f);

    readonly List<SpriteRenderer> wounds = [];

    public override void OnCreate()
    {
        for (var i = 1; i <= 4; i++)
            if (Node.Find($"Wound{i}")?.GetComponent<SpriteRenderer>() is { } wound) wounds.Add(wound);
        Scatter(wounds.Select(static wound => wound.Node),
            (new(-1.6f, 0.7f), new(-0.8f, 3)), (new(1, 0.7f), new(1.7f, 3)),
            (new(-1.6f, -1.8f), new(-0.8f, 0.3f)), (new(1, -1.8f), new(1.7f, 0.3f)));
    }

    protected override bool Touch(Node part, Vector2 point)
    {
        if (part.Name != "CottonBall") return false;
        Sound(AudioConst.BTN_1);
        return true;
    }

    protected override void Pull(Node part, Vector2 way)
    {
        var wound = WoundAt(part.Position.XY);
        if (wound == null) Hum(false);
        else if (wound.Color.A > 0) Wipe(wound, way.Length());
        part.SetLocalXY(Vector2.Clamp(part.LocalPosition.XY + way, least, most));
    }

    protected override void LetGo()
    {
        base.LetGo();
        Hum(false);
    }

    void Wipe(SpriteRenderer wound, float way)
    {
        Hum(true);
        wound.SetSpriteAlpha(MathF.Max(wound.Color.A - way / WipeWay, 0));
        if (wound.Color.A <= 0) Complete(wound.Node.Position);
    }

    void Hum(bool on) => displayer.HumInGame(AudioConst.WIPE_1, on);

    /// <summary>One that is still to be wiped comes first.</summary>
    SpriteRenderer? WoundAt(Vector2 point)
    {
        SpriteRenderer? clean = null;
        foreach (var wound in wounds)
        {
            if (!wound.Node.GetComponent<Collider>()!.Contains(point)) continue;
            if (wound.Color.A > 0) return wound;
            clean = wound;
        }
        return clean;
    }
}
