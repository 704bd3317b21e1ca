namespace Brambletown.Game;

public abstract partial class SpriteEmitter
{
    /// <summary>One copy of the sprite: it grows while it fades in, moves, and fades out.</summary>
    private protected abstract class Particle(Node node)
    {
        readonly SpriteRenderer? spriteRenderer = node.GetComponent<SpriteRenderer>();
        float timer, lifetime, scale, rotateSpeed, appearTime, disappearTime;

        protected Vector2 speed;

        public bool isActive { get; private set; }

        protected Node Node => node;

        /// <summary>Times the square of its age, this is added to its upward speed.</summary>
        protected virtual float accY => 0;

        protected virtual bool Turns => true;

        public void Reset(Vector2 speed, float scale, float lifetime)
        {
            (this.speed, this.scale, this.lifetime, timer, isActive) = (speed, scale, lifetime, 0, true);
            (appearTime, disappearTime) = Fades(lifetime);
            PlaceAtStart();
            Show(size: 0, alpha: 0);
            rotateSpeed = Turns ? Chance.Range(4, 10) : 0;
            node.SetRotationZ(Chance.Range(-45, 45));
            node.SetObjectActive(true);
        }

        public void Update(float time)
        {
            if ((timer += time) > lifetime)
            {
                node.SetObjectActive(isActive = false);
                return;
            }
            Move(new Vector2(speed.X, speed.Y + accY * timer * timer) * time);
            if (timer < appearTime) Show(scale * timer / appearTime, timer / appearTime);
            else Show(scale, timer > disappearTime ? (lifetime - timer) / (lifetime - disappearTime) : 1);
            node.SetLocalRotationZ(node.LocalRotation + rotateSpeed * time);
        }

        public void Destroy() => node.Destroy();

        /// <summary>The ages at which it is whole, and at which it begins to fade.</summary>
        protected abstract (float Appeared, float Disappears) Fades(float lifetime);

        protected abstract void PlaceAtStart();

        protected virtual void Move(Vector2 step) => node.SetLocalXY(node.LocalPosition.XY + step);

        void Show(float size, float alpha)
        {
            node.SetLocalScaleXY(size);
            spriteRenderer.SetSpriteAlpha(alpha);
        }
    }
}
