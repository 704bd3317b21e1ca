namespace Brambletown.Game;

/// <summary>Something that flies to and fro over the map. Draw it facing right: it is mirrored for the way back.</summary>
public abstract class MapViewFlier : Component
{
    /// <summary>Where it flies, from its parent's 0,0. Always set them: this is far above every map.</summary>
    public float minX = -1350, maxX = 200, minY = 1400, maxY = 1440;

    /// <summary>In canvas units a second.</summary>
    public float speedX = 80;

    public bool IsMoveRight
    {
        get;
        private protected set
        {
            field = value;
            Node.Face(value ? 1 : -1);
        }
    }

    /// <summary>The end that it flies to.</summary>
    private protected float EndX => IsMoveRight ? maxX : minX;

    private protected float RandomY() => Chance.Range(minY, maxY);

    /// <summary>Anywhere in the air at first, on its way to either end.</summary>
    public override void OnBegin()
    {
        Node.SetLocalXY(Chance.Range(minX, maxX), RandomY());
        IsMoveRight = Chance.Range(0, 2) == 0;
    }
}
