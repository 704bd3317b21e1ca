/*
 * Carries one particle from Start, through an Update in each frame, to End, after which the
 * emitter starts the same object again. Update works on plain numbers, and only Show and Hide deal
 * with the pooled node. The emitter's ActiveCount has to agree with isActive, as Emit relies on it
 * to know whether a free particle is left.
 */
namespace Brambletown.Game;

public abstract partial class SkyEmitter
{
    /// <summary>A drop, a flake or a cloud: it moves, sways and turns, and after its lifetime it shrinks and fades.</summary>
    /// <param name="efc">Whose settings it follows.</param>
    /// <param name="margin">So far outside the view it still has its sprite.</param>
    private protected abstract class Particle(SkyEmitter efc, float margin)
    {
        const float FadeTime = 2;

        Node? node;
        SpriteRenderer? spriteRender;
        Sprite? sprite;
        Vector2 speed;
        float age, accX, changeSpeedXTimer, angle, rotateSpeed;

        /// <summary>In the world.</summary>
        protected Vector3 position;
        /// <summary>
        /// Start leaves this alone, so each kind sets its own; at zero nothing is seen.
        /// </summary>
        protected Vector2 scale;
        protected Color color = Color.White;

        /// <summary>The age at which it begins to fade.</summary>
        protected float lifeTime;

        public bool isActive { get; private set; }

        public virtual void Start()
        {
            isActive = true;
            // Only an ended particle may be started, or it would be counted twice.
            efc.ActiveCount++;
            sprite = efc.sprites.Length > 0 ? Chance.Pick(efc.sprites) : null;
            position = efc.efcPoint + new Vector3(Chance.Range(efc.emissionMinX, efc.emissionMaxX), 0, 0);
            speed = new(Chance.Range(efc.emissionMinSpeedX, efc.emissionMaxSpeedX), Chance.Range(efc.emissionMinSpeedY, efc.emissionMaxSpeedY));
            age = 0;
            // With an infinite lifetime, "whole" in Update stays 1 and the particle never fades.
            lifeTime = efc.lifeTimeMax > 0 ? Chance.Range(efc.lifeTimeMin, efc.lifeTimeMax) : float.PositiveInfinity;
            // The cast makes the range one of fractions, not of whole degrees.
            angle = Chance.Range((float)efc.initMinAngle, efc.initMaxAngle);
            rotateSpeed = Chance.Range((float)efc.minRotateSpeed, efc.maxRotateSpeed);
            Push(Chance.Range(0, 2) == 0 ? 1 : -1);
        }

        public void Update(float time)
        {
            age += time;
            // With a lifetime of 4 this is 1 up to age 4, 0.5 at age 5 and 0 at age 6, which ends
            // it.
            var whole = MathF.Min(1 - (age - lifeTime) / FadeTime, 1);
            if (whole <= 0 || !Step(time))
            {
                End();
                return;
            }
            speed.X += accX * time;
            // Twice the first push, as the speed gained must be undone before it can build up the
            // other way. After 0.1 for one second, -0.2 for the next takes the gain from 0.1 to
            // -0.1.
            if (efc.changeSpeedXMinTime > 0 && (changeSpeedXTimer -= time) <= 0) Push(accX > 0 ? -2 : 2);
            position += new Vector3(speed.X, speed.Y + efc.accY * age * age, 0) * time;
            angle += rotateSpeed * time;
            var view = CameraManager.Instance;
            if (view.InCameraX(position.X, margin) && view.InCameraY(position.Y, margin)) Show(whole);
            else Hide();
        }

        public void End()
        {
            // HideParticles also ends those that have ended already, and they mustn't be counted
            // down again.
            if (isActive) efc.ActiveCount--;
            isActive = false;
            Hide();
        }

        /// <summary>What its kind does besides. False ends it.</summary>
        protected abstract bool Step(float time);

        void Push(float times)
        {
            accX = times * Chance.Range(efc.accMinX, efc.accMaxX);
            changeSpeedXTimer = Chance.Range(efc.changeSpeedXMinTime, efc.changeSpeedXMaxTime);
        }

        void Show(float whole)
        {
            if (node == null)
            {
                // If the pool gives nothing, the particle moves on unseen and asks again in the
                // next frame.
                if ((node = GamePoolManager.Instance.Spawn(efc.poolName)) == null) return;
                node.SetParent(efc.Node, keepWorld: false);
                spriteRender = node.GetComponent<SpriteRenderer>();
                spriteRender?.Sprite = sprite;
            }
            node.Position = position;
            node.LocalRotation = angle;
            node.LocalScale = new(scale.X * whole, scale.Y * whole, 1);
            spriteRender?.Color = color.WithAlpha(color.A * whole);
        }

        void Hide()
        {
            // The node is forgotten once it is given back, since the pool may lend it to another.
            if (node != null) GamePoolManager.Instance.Despawn(node);
            (node, spriteRender) = (null, null);
        }
    }
}
