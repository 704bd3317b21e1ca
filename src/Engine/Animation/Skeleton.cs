using System.Numerics;

namespace Brambletown.Engine;

/// <summary>The pose of one figure at this moment.</summary>
public sealed class Skeleton
{
    readonly SkeletonData data;
    readonly BonePose[] poses;
    readonly Matrix3x2[] places;

    internal Skeleton(SkeletonData data)
    {
        this.data = data;
        poses = new BonePose[data.bones.Count];
        places = new Matrix3x2[data.bones.Count];
        SetToSetupPose();
    }

    /// <summary>Of the whole figure.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>As it was drawn.</summary>
    public void SetToSetupPose()
    {
        for (var i = 0; i < poses.Length; i++) poses[i] = new(data.bones[i]);
        PlaceBones();
    }

    internal void Pose(AnimationState state)
    {
        var posed = false;
        for (var i = 0; i < state.TrackCount; i++)
        {
            if (state.GetCurrent(i) is not { } entry) continue;
            if (!posed)
                for (var b = 0; b < poses.Length; b++) poses[b] = new(data.bones[b]);
            posed = true;
            var time = entry.AnimationTime;
            foreach (var track in entry.Clip.tracks)
                if (track.bone >= 0 && track.bone < poses.Length) poses[track.bone].Apply(track.channel, track.At(time), data.bones[track.bone]);
        }
        if (posed) PlaceBones();
    }

    /// <summary>From the bone to the figure's node.</summary>
    internal ref readonly Matrix3x2 PlaceOf(int bone) => ref places[bone];

    internal float AlphaOf(int bone) => poses[bone].Alpha;

    void PlaceBones()
    {
        for (var i = 0; i < poses.Length; i++)
        {
            var parent = data.bones[i].parent;
            places[i] = parent >= 0 && parent < i ? poses[i].ToMatrix() * places[parent] : poses[i].ToMatrix();
        }
    }

    struct BonePose(Bone rest)
    {
        float x = rest.x, y = rest.y, rotation = rest.rotation, scaleX = rest.scaleX, scaleY = rest.scaleY;

        public float Alpha { get; private set; } = rest.alpha;

        /// <summary>Seen from the rest pose, so that a higher track replaces what a lower one did to the same value.</summary>
        public void Apply(BoneChannel channel, float value, Bone rest)
        {
            switch (channel)
            {
                case BoneChannel.X: x = rest.x + value; break;
                case BoneChannel.Y: y = rest.y + value; break;
                case BoneChannel.Rotation: rotation = rest.rotation + value; break;
                case BoneChannel.ScaleX: scaleX = rest.scaleX * value; break;
                case BoneChannel.ScaleY: scaleY = rest.scaleY * value; break;
                case BoneChannel.Alpha: Alpha = value; break;
            }
        }

        public readonly Matrix3x2 ToMatrix()
        {
            var (sin, cos) = MathF.SinCos(rotation * (MathF.PI / 180));
            return new(cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY, x, y);
        }
    }
}
