namespace Brambletown.Game;

/// <summary>
/// Something that drifts through a rectangle, from where it was drawn. When it has left, it comes back anywhere on the
/// opposite side.
/// </summary>
public abstract class Drift : Component
{
    /// <summary>Units in a second, to the right or upward.</summary>
    public float speed;

    /// <summary>Another speed for each way through, between the next two.</summary>
    public bool randomSpeed;

    public float minSpeed, maxSpeed;
    public float minX, maxX, minY, maxY;

    Vector2 at;

    /// <summary>0 along x, 1 along y.</summary>
    private protected abstract int Axis { get; }

    public override void OnBegin()
    {
        at = Node.LocalPosition.XY;
        RandomSpeed();
    }

    public override void LateTick()
    {
        var (along, across) = (Axis, 1 - Axis);
        var (min, max) = (new Vector2(minX, minY), new Vector2(maxX, maxY));
        at[along] += speed * Clock.FrameTime;
        if (at[along] > max[along] || at[along] < min[along])
        {
            at[along] = at[along] > max[along] ? min[along] : max[along];
            at[across] = Chance.Range(min[across], max[across]);
            RandomSpeed();
        }
        Node.SetLocalXY(at);
    }

    void RandomSpeed()
    {
        if (randomSpeed) speed = Chance.Range(minSpeed, maxSpeed);
    }
}
