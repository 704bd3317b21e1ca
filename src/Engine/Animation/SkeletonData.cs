using System.Numerics;

namespace Brambletown.Engine;

/// <summary>
/// A figure of parts that turn around their joints, and what it can do. It is shared by all who look like that.
/// </summary>
public sealed class SkeletonData : Asset
{
    /// <summary>Parents before their children.</summary>
    public List<Bone> bones = [];

    /// <summary>What is drawn, far parts first.</summary>
    public List<BonePart> parts = [];

    /// <summary>The first one is what plays when no name is given.</summary>
    public List<SkeletalClip> animations = [];

    /// <summary>The skins that a new figure wears.</summary>
    public List<string> startSkins = [];

    /// <summary>One for each picture page and shader, in the order of the parts; made when first drawn.</summary>
    internal List<Material> Materials { get; } = [];

    public SkeletalClip? Find(string name)
    {
        foreach (var clip in animations)
            if (clip.name == name) return clip;
        return null;
    }

    /// <summary>Its place in the list of bones; -1 if there is none of that name.</summary>
    public int FindBone(string name)
    {
        for (var i = 0; i < bones.Count; i++)
            if (bones[i].name == name) return i;
        return -1;
    }

    public bool HasSkin(string name)
    {
        foreach (var part in parts)
            if (part.skin == name) return name != "";
        return false;
    }

    /// <summary>Around what is seen of a new figure that doesn't move, from its node; none if nothing is.</summary>
    public Rect? BoundsAtRest() => new Skeleton(this).BoundsThrough(Matrix3x2.Identity);

    internal int MaterialOf(BonePart part)
    {
        if (part.sprite?.Texture is not { } page) return -1;
        var shader = Shader.Find(part.shader) ?? Shader.Unlit;
        for (var i = 0; i < Materials.Count; i++)
            if (Materials[i].MainTexture == page && Materials[i].Shader == shader) return i;
        Materials.Add(new(shader, page));
        return Materials.Count - 1;
    }
}

/// <summary>A joint, with its place at rest seen from its parent.</summary>
public sealed class Bone
{
    public string name = "";

    /// <summary>Its place in the list of bones; -1 for the root.</summary>
    public int parent = -1;
    public float x, y, rotation;
    public float scaleX = 1, scaleY = 1;

    /// <summary>Of its pictures and those of the bones below it. With 0 they are only seen in the animations that show them.</summary>
    public float alpha = 1;
}

/// <summary>A picture that hangs on a bone.</summary>
public sealed class BonePart
{
    public string name = "";
    public int bone;
    public Sprite? sprite;
    public Color color = Color.White;

    /// <summary>It is drawn only while the figure wears this skin; always if empty.</summary>
    public string skin = "";

    /// <summary>The name of its shader; unlit if empty.</summary>
    public string shader = "";

    /// <summary>A <see cref="SkeletonPartsRenderer"/> can draw all parts with one number at another depth.</summary>
    public int section;
}

public enum BoneChannel { X, Y, Rotation, ScaleX, ScaleY, Alpha }

/// <summary>How a value gets from one key to the next.</summary>
public enum KeyCurve { Smooth, Linear, Step }

/// <summary>One animation.</summary>
public sealed class SkeletalClip
{
    public string name = "";
    public float length;
    public List<BoneTrack> tracks = [];
    public List<KeyedEvent> events = [];
}

/// <summary>
/// One value of one bone over time. Places and turns are added to the rest pose, scales multiplied with it.
/// Alpha takes the place of the bone's own.
/// </summary>
public sealed class BoneTrack
{
    public int bone;
    public BoneChannel channel;
    public KeyCurve curve;
    public float[] times = [];
    public float[] values = [];

    public float At(float time)
    {
        if (times.Length == 0) return channel is BoneChannel.ScaleX or BoneChannel.ScaleY or BoneChannel.Alpha ? 1 : 0;
        if (time <= times[0]) return values[0];
        if (time >= times[^1]) return values[^1];
        var next = Array.BinarySearch(times, time);
        if (next >= 0) return values[next];
        next = ~next;
        if (curve == KeyCurve.Step) return values[next - 1];
        var t = (time - times[next - 1]) / (times[next] - times[next - 1]);
        if (curve == KeyCurve.Smooth) t = t * t * (3 - 2 * t);
        return values[next - 1] + (values[next] - values[next - 1]) * t;
    }
}

/// <summary>A moment in an animation that the game wants to hear of.</summary>
public sealed class KeyedEvent
{
    public string name = "";
    public float time;
    public int number;
}
