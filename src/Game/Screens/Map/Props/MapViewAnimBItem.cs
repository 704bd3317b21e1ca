namespace Brambletown.Game;

/// <summary>
/// A merry-go-round. Its children "Chair", four of them, go round on a flat ring, and whichever of its children is lower on
/// the screen is nearer: so the chairs pass before the pole and behind it.
/// </summary>
[Needs("Chair")]
public sealed class MapViewAnimBItem : Component
{
    /// <summary>Half the width and height of the ring, and how high it lies, in canvas units.</summary>
    const float Wide = 44.7f, High = 14.45f, Middle = 5.85f;

    /// <summary>Radians a second.</summary>
    const float Speed = 0.5f;

    /// <summary>From back to front.</summary>
    Node[] childs = [];

    List<Node> chairs = [];
    float animTimer;

    public override void OnBegin()
    {
        childs = Node.GetChildren();
        chairs = [.. childs.Where(child => child.Name == "Chair")];
    }

    public override void Tick()
    {
        animTimer = (animTimer + Speed * Clock.FrameTime) % MathF.Tau;
        for (var i = 0; i < chairs.Count; i++)
        {
            var (sin, cos) = MathF.SinCos(animTimer + i * MathF.PI / 2);
            chairs[i].SetLocalXY(Wide * sin, Middle + High * cos);
        }
        Sort();
    }

    /// <summary>They are nearly always in order: then nothing changes.</summary>
    void Sort()
    {
        for (var i = 1; i < childs.Length; i++)
            for (var at = i; at > 0 && childs[at - 1].LocalPosition.Y < childs[at].LocalPosition.Y; at--)
            {
                (childs[at - 1], childs[at]) = (childs[at], childs[at - 1]);
                childs[at - 1].SiblingIndex = at - 1;
            }
    }
}
