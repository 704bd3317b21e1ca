using System.Numerics;

namespace Brambletown.Engine;

/// <summary>
/// Moves its node along with a bone, as if it were fixed to it where it stands when the figure is at rest: a hat's
/// slot on a nodding head. Depth and scale stay its own. Disabled, it leaves the node where it is.
/// </summary>
public sealed class BoneFollower : Component
{
    Vector2 restPosition;
    float restRotation;
    SkeletalAnimation? followed;
    int bone;

    /// <summary>Read, like the bone, when the follower becomes enabled and shown.</summary>
    [Setting] public SkeletalAnimation? Figure { get; set; }

    [Setting] public string Bone { get; set; } = "";

    /// <summary>Without this it stays upright, like the gondola of a big wheel.</summary>
    [Setting] public bool Turns { get; set; } = true;

    public override void OnCreate() => (restPosition, restRotation) = (Node.LocalPosition.XY, Node.LocalRotation);

    internal override void Enter()
    {
        bone = Figure?.Data?.FindBone(Bone) ?? -1;
        followed = bone < 0 ? null : Figure;
        followed?.Followers.Add(this);
        Follow();
    }

    internal override void Exit() => followed?.Followers.Remove(this);

    internal void Follow()
    {
        if (followed?.Skeleton is not { } skeleton) return;
        if (!Matrix3x2.Invert(Node.Parent?.ToWorld ?? Matrix3x2.Identity, out var fromWorld)) return;
        var figureToParent = followed.Node.ToWorld * fromWorld;
        if (!Matrix3x2.Invert(skeleton.RestPlaceOf(bone) * figureToParent, out var toBone)) return;
        // How the bone has moved from its rest, as the node's parent sees it.
        var moved = toBone * skeleton.PlaceOf(bone) * figureToParent;
        Node.LocalPosition = new(Vector2.Transform(restPosition, moved), Node.LocalPosition.Z);
        // Measured by what is up, which a bone that flips to the other side leaves as it is.
        if (Turns) Node.LocalRotation = restRotation + MathF.Atan2(-moved.M21, moved.M22) * (180 / MathF.PI);
    }
}
