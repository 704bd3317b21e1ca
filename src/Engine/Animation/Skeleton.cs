using System.Numerics;

namespace Brambletown.Engine;

/// <summary>The pose, skins and colours of one figure at this moment.</summary>
public sealed class Skeleton
{
    readonly SkeletonData data;
    readonly BonePose[] poses;
    readonly Matrix3x2[] places;
    readonly float[] alphas;
    readonly Color[] colors;
    readonly bool[] isWorn;

    /// <summary>What the pose was worked out from, track by track: a figure that stands still costs no more than this comparison.</summary>
    readonly List<(SkeletalClip? Clip, float Time)> posedFrom = [];

    internal Skeleton(SkeletonData data)
    {
        this.data = data;
        poses = new BonePose[data.bones.Count];
        places = new Matrix3x2[data.bones.Count];
        alphas = new float[data.bones.Count];
        colors = new Color[data.bones.Count];
        isWorn = new bool[data.parts.Count];
        SetSkin([.. data.startSkins]);
        SetToSetupPose();
    }

    /// <summary>Counts up whenever the figure takes another shape.</summary>
    internal int Changes { get; private set; }

    /// <summary>As it was drawn, in the bones' own colours. The skins stay.</summary>
    public void SetToSetupPose()
    {
        Array.Fill(colors, Color.White);
        posedFrom.Clear();
        Rest();
        PlaceBones();
    }

    /// <summary>
    /// Wears these skins together, and no others: <c>SetSkin("body/fat", "eye/happy")</c>. What belongs to no skin is
    /// always drawn. A name that the figure doesn't have adds nothing.
    /// </summary>
    public void SetSkin(params ReadOnlySpan<string> names)
    {
        for (var i = 0; i < isWorn.Length; i++) isWorn[i] = data.parts[i].skin == "" || names.Contains(data.parts[i].skin);
        Changes++;
    }

    /// <summary>Stands as another one of the same figure does at this moment, in the same skins. It stays so until something is played.</summary>
    public void CopyPose(Skeleton from)
    {
        if (from.data != data) return;
        from.poses.CopyTo(poses, 0);
        from.places.CopyTo(places, 0);
        from.alphas.CopyTo(alphas, 0);
        from.isWorn.CopyTo(isWorn, 0);
        Changes++;
    }

    /// <summary>Tints the pictures on all bones of that name, not those of the bones below them.</summary>
    public void SetColor(string bone, Color color)
    {
        for (var i = 0; i < colors.Length; i++)
            if (data.bones[i].name == bone) colors[i] = color;
    }

    public Color GetColor(string bone) => data.FindBone(bone) is >= 0 and var at ? colors[at] : Color.White;

    /// <summary>Without any animation the pose stays as it is.</summary>
    internal void Pose(AnimationState state)
    {
        if (!NoteTracks(state)) return;
        var isFirst = true;
        foreach (var (clip, time) in posedFrom)
        {
            if (clip == null) continue;
            if (isFirst) Rest();
            isFirst = false;
            foreach (var track in clip.tracks)
                if (track.bone >= 0 && track.bone < poses.Length) poses[track.bone].Apply(track.channel, track.At(time), data.bones[track.bone]);
        }
        if (!isFirst) PlaceBones();
    }

    /// <summary>From the bone to the figure's node.</summary>
    internal ref readonly Matrix3x2 PlaceOf(int bone) => ref places[bone];

    internal float AlphaOf(int bone) => alphas[bone];

    internal Matrix3x2 RestPlaceOf(int bone)
    {
        var (own, parent) = (new BonePose(data.bones[bone]).ToMatrix(), data.bones[bone].parent);
        return parent >= 0 && parent < bone ? own * RestPlaceOf(parent) : own;
    }

    /// <summary>The colour that a part is drawn in; its alpha is 0 while it isn't seen.</summary>
    internal Color ColorOf(int part)
    {
        var (color, bone) = (data.parts[part].color, data.parts[part].bone);
        return isWorn[part] ? color * colors[bone] * Color.White.WithAlpha(alphas[bone]) : Color.Clear;
    }

    /// <summary>Around all parts that pose and skins show, or those of one section; none if there are none.</summary>
    internal Rect? BoundsThrough(Matrix3x2 world, int? section = null)
    {
        var all = default(Rect?);
        for (var i = 0; i < isWorn.Length; i++)
        {
            var part = data.parts[i];
            if (part.sprite == null || !isWorn[i] || alphas[part.bone] <= 0 || part.section != (section ?? part.section)) continue;
            var bounds = part.sprite.Bounds.Through(places[part.bone] * world);
            all = all?.Join(bounds) ?? bounds;
        }
        return all;
    }

    /// <summary>Whether any track shows something else than the last time.</summary>
    bool NoteTracks(AnimationState state)
    {
        var hasChanged = false;
        while (posedFrom.Count < state.TrackCount) posedFrom.Add(default);
        for (var i = 0; i < posedFrom.Count; i++)
        {
            var now = state.GetCurrent(i) is { } entry ? (entry.Clip, entry.AnimationTime) : default;
            hasChanged |= now != posedFrom[i];
            posedFrom[i] = now;
        }
        return hasChanged;
    }

    void Rest()
    {
        for (var i = 0; i < poses.Length; i++) poses[i] = new(data.bones[i]);
    }

    void PlaceBones()
    {
        for (var i = 0; i < poses.Length; i++)
        {
            var parent = data.bones[i].parent;
            (places[i], alphas[i]) = (poses[i].ToMatrix(), poses[i].Alpha);
            if (parent >= 0 && parent < i) (places[i], alphas[i]) = (places[i] * places[parent], alphas[i] * alphas[parent]);
        }
        Changes++;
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
