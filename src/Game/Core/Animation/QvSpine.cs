namespace Brambletown.Game;

/// <summary>
/// Plays the animations of skeletons directly, track by track. A missing skeleton or animation does nothing and gives none.
/// Like <see cref="QvTransform"/>, all of them can be written behind the skeleton.
/// </summary>
public static class QvSpine
{
    extension(SkeletalAnimation? skelAnim)
    {
        /// <summary>Has it drawn with another shader. The figure's own materials, which others share, stay as they are.</summary>
        public void ChangeSpineShader(Shader? shader)
        {
            if (!skelAnim.IsAlive() || shader == null) return;
            foreach (var source in skelAnim.SourceMaterials)
            {
                var drawn = source.Copy();
                drawn.Shader = shader;
                skelAnim.Overrides.Set(source, drawn);
            }
        }

        /// <summary>Sets a colour of the shader that <see cref="ChangeSpineShader"/> gave it, such as that of its outline.</summary>
        public void ChangeShaderColor(string name, Color color)
        {
            if (!skelAnim.IsAlive()) return;
            foreach (var (_, drawn) in skelAnim.Overrides.All) drawn.SetColor(name, color);
        }

        public TrackEntry? PlayAnim(string name, bool loop, float timeScale = 1, bool reverse = false) =>
            skelAnim.PlayAnim(name, loop, 0, timeScale, reverse);

        /// <summary>A whole number in third place is the track: write 1f for a speed.</summary>
        public TrackEntry? PlayAnim(string name, bool loop, int trackIndex, float timeScale = 1, bool reverse = false)
        {
            var entry = skelAnim.Begin(trackIndex, name, loop);
            if (entry != null) (entry.TimeScale, entry.IsReversed) = (timeScale, reverse);
            return entry;
        }

        /// <summary>Freezes what plays, as it is or at its beginning.</summary>
        public void StopAnim(bool isJumpToStart = false)
        {
            if (skelAnim?.State?.GetCurrent(0) is not { } entry) return;
            entry.TimeScale = 0;
            if (isJumpToStart) entry.TrackTime = 0;
        }

        /// <summary>Plays it once.</summary>
        /// <param name="needClear">Ends what plays on the track even if there is no such animation.</param>
        public TrackEntry? SetAnimation(int trackIndex, string animName, bool needClear)
        {
            if (needClear) skelAnim?.State?.ClearTrack(trackIndex);
            return skelAnim.Begin(trackIndex, animName, loop: false);
        }

        public TrackEntry? SetAnimationToFirstFrame(int trackIndex, string animName, bool needClear)
        {
            var entry = skelAnim.SetAnimation(trackIndex, animName, needClear);
            if (entry != null) (entry.TimeScale, entry.TrackTime) = (0, 0);
            return entry;
        }

        public TrackEntry? SetAnimationToLastFrame(int trackIndex, string animName, bool needClear)
        {
            var entry = skelAnim.SetAnimation(trackIndex, animName, needClear);
            if (entry != null) (entry.TimeScale, entry.TrackTime) = (0, entry.AnimationEnd);
            return entry;
        }

        /// <summary>Begins an animation; one that the figure doesn't have is a mistake in the content.</summary>
        internal TrackEntry? Begin(int trackIndex, string name, bool loop) =>
            skelAnim?.State is { } state ? skelAnim.Checked(state.SetAnimation(trackIndex, name, loop), name) : null;

        /// <summary>The same in place of all that plays, and without garbage.</summary>
        internal TrackEntry? StartOver(string name, bool loop) =>
            skelAnim?.State is { } state ? skelAnim.Checked(state.StartOver(name, loop), name) : null;

        TrackEntry? Checked(TrackEntry? entry, string name)
        {
            if (entry == null) Log.Error($"{skelAnim} has no animation '{name}'.");
            return entry;
        }
    }

    /// <summary>Wears these skins and no others; one that the figure doesn't have is a mistake in the content.</summary>
    public static void SetSkin(this SkeletalAnimation? skelAnim, params ReadOnlySpan<string> names)
    {
        // Not in the block above: there the first compilers of .NET 10, which Linux distributions bring, warn of every call.
        if (skelAnim is not { Data: { } data, Skeleton: { } skeleton }) return;
        foreach (var name in names)
            if (!data.HasSkin(name)) Log.Error($"{skelAnim} has no skin '{name}'.");
        skeleton.SetSkin(names);
    }

    /// <summary>Lets several of a kind not move in step.</summary>
    public static void RandomTime(TrackEntry? trackEntry)
    {
        if (trackEntry != null) trackEntry.TrackTime = Chance.Range(0, trackEntry.AnimationEnd);
    }
}
