namespace Brambletown.Game;

/// <summary>A <see cref="SpriteEmitter"/> whose particles sink from a line and bounce between two walls, like specks in a beam of light.</summary>
public sealed class ParticleEffectB : SpriteEmitter
{
    /// <summary>What each particle is a copy of.</summary>
    public Node? obj;

    /// <summary>The ends of the line, where the walls begin.</summary>
    public float startLeftX, startRightX;

    /// <summary>How far each wall goes outward for a unit downward.</summary>
    public float leftSlope, rightSlope;

    private protected override Particle? NewParticle() => obj.IsAlive() ? new ParticleObjectB(obj.Copy(Node), this) : null;

    sealed class ParticleObjectB(Node node, ParticleEffectB efc) : Particle(node)
    {
        const float Bounce = 0.8f;

        protected override bool Turns => false;

        protected override (float, float) Fades(float lifetime) => (0.2f * lifetime, 0.7f * lifetime);

        protected override void PlaceAtStart() => Node.SetLocalXYZ(Chance.Range(efc.startLeftX, efc.startRightX), 0, 0);

        protected override void Move(Vector2 step)
        {
            var (x, y) = (Node.LocalPosition.X + step.X, MathF.Min(Node.LocalPosition.Y + step.Y, 0));
            if (x <= efc.startLeftX + y * efc.leftSlope) speed.X = Bounce * MathF.Abs(speed.X);
            else if (x >= efc.startRightX - y * efc.rightSlope) speed.X = -Bounce * MathF.Abs(speed.X);
            Node.SetLocalXY(x, y);
        }
    }
}
