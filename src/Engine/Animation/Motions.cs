namespace Brambletown.Engine;

/// <summary>All that moves by itself: skeletons, tweens, particles, ropes, and what goes back to a pool later.</summary>
sealed class Motions
{
    public Round<SkeletalAnimation> Skeletons { get; } = new();
    public Round<Tween> Tweens { get; } = new();
    public Round<ParticleEmitter> Emitters { get; } = new();
    public Round<NodePool> Pools { get; } = new();
    public Round<Rope> Ropes { get; } = new();

    public void Advance(float time)
    {
        Skeletons.ForEach(time, static (skeleton, time) => skeleton.Advance(time));
        Tweens.ForEach(time, static (tween, time) => tween.Advance(time));
        Emitters.ForEach(time, static (emitter, time) => emitter.Advance(time));
        Pools.ForEach(time, static (pool, time) => pool.Advance(time));
    }

    /// <summary>After all else has moved, or a rope's end would lag a frame behind what it is tied to.</summary>
    public void AdvanceRopes(float time) => Ropes.ForEach(time, static (rope, time) => rope.Advance(time));

    /// <summary>
    /// A list whose members may come and go while it is walked over: newcomers wait for the next time, and nobody is
    /// called after having left.
    /// </summary>
    public sealed class Round<T> where T : class
    {
        readonly List<T?> members = [];
        bool hasGaps;

        public int Count => members.Count;

        /// <summary>None where a member has left since the last walk.</summary>
        public T? this[int at] => members[at];

        public void Add(T member) => members.Add(member);

        public void Remove(T member)
        {
            var at = members.IndexOf(member);
            if (at < 0) return;
            members[at] = null;
            hasGaps = true;
        }

        public void ForEach(float time, Action<T, float> step)
        {
            var count = members.Count;
            for (var i = 0; i < count; i++)
            {
                if (members[i] is not { } member) continue;
                try
                {
                    step(member, time);
                }
                catch (Exception failure)
                {
                    Log.Failure(member, failure);
                }
            }
            if (hasGaps) members.RemoveAll(static m => m == null);
            hasGaps = false;
        }
    }
}
