namespace Brambletown.Game;

/// <summary>Hair before the face or behind the head.</summary>
public sealed class Hair : CharacterComponent
{
    public enum Dir { Front, Back }

    public readonly CharacterItem.Type type;
    public readonly Dir dir;

    public int hairId;
    public Color color;

    /// <summary>How it hangs without wind.</summary>
    public readonly Vector3 originalScale;
    public readonly float originalAngle;

    /// <summary>How far it reaches up from its node.</summary>
    public float hairHeight;

    public Hair(Node node, Dir dir, CharacterItem.Type type) : base(node)
    {
        (this.dir, this.type) = (dir, type);
        (originalScale, originalAngle) = (node.LocalScale, node.LocalRotation);
        ResetDepth();
    }

    /// <summary>Before the face, or behind the head.</summary>
    public void ResetDepth() => SetRank(transform, dir == Dir.Front ? -14 : 14);

    public void SetHair(int id, string prefix)
    {
    }

    public void SetHairColor(Color val)
    {
    }

    public void SetHairVisible(bool val) => transform.SetObjectActive(val);

    public bool IsVisibled() => transform.Active;
}
