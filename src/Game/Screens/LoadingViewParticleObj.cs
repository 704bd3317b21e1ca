namespace Brambletown.Game;

/// <summary>A piece of confetti. It is used again as soon as it has left the screen.</summary>
sealed class LoadingViewParticleObj(Node parent)
{
    readonly Image img = new Node("Particle", parent).AddComponent<Image>(static image => image.TakesTouches = false);

    /// <summary>Where it has left the screen: right of this, or below it.</summary>
    Vector2 target;

    /// <summary>Units a second, and degrees.</summary>
    Vector2 speed;
    float rotateSpeed;

    public bool isActive { get; private set; }

    public void Init(Sprite sprite, Vector2 position, Color color, Vector2 target)
    {
        (img.Sprite, img.Color) = (sprite, color);
        img.UseNativeSize();
        img.Node.SetLocalXY(position);
        img.Node.LocalRotation = Chance.Range(0, 360);
        img.Node.LocalScale = new(Chance.Range(1, 1.4f), Chance.Range(1, 1.4f), 1);
        this.target = target;
        speed = new(Chance.Range(40, 90), Chance.Range(-59, -29));
        rotateSpeed = Chance.Range(-120, -60);
        img.Node.Active = isActive = true;
    }

    public void Update()
    {
        if (!isActive) return;
        var node = img.Node;
        node.SetLocalXY(node.LocalPosition.XY + speed * Clock.FrameTime);
        node.LocalRotation += rotateSpeed * Clock.FrameTime;
        if (node.LocalPosition.X < target.X && node.LocalPosition.Y > target.Y) return;
        node.Active = isActive = false;
    }
}
