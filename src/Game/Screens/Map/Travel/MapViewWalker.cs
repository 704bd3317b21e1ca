namespace Brambletown.Game;

/// <summary>A <see cref="MapViewAnimal"/> that wanders: each time it walks to another spot of its meadow.</summary>
public abstract class MapViewWalker : MapViewAnimal
{
    /// <summary>Its meadow, from its parent's 0,0.</summary>
    public float minX, maxX, minY, maxY;

    /// <summary>In canvas units a second.</summary>
    public float speed = 10;

    Vector2 targetPoint;

    public override void OnBegin()
    {
        Face(isLeft: Chance.Range(0, 2) == 0);
        Node.SetLocalXY(RandomPoint());
        base.OnBegin();
    }

    /// <summary>The side to which it is drawn: -1 is the left one.</summary>
    private protected abstract int DrawnDir { get; }

    private protected override void SetOut()
    {
        targetPoint = RandomPoint();
        Face(isLeft: targetPoint.X < Node.LocalPosition.X);
        base.SetOut();
    }

    private protected override bool GoOn()
    {
        Node.SetLocalXY(MathUtil.Toward(Node.LocalPosition.XY, targetPoint, speed * Clock.FrameTime));
        return Node.LocalPosition.XY == targetPoint;
    }

    void Face(bool isLeft) => Node.Face(isLeft ? -DrawnDir : DrawnDir);

    Vector2 RandomPoint() => new(Chance.Range(minX, maxX), Chance.Range(minY, maxY));
}
