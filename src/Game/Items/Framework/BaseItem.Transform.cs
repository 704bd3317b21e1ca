namespace Brambletown.Game;

// Where the item is, how large, and which way it faces.
public partial class BaseItem
{
    /// <summary>
    /// Moves the item in the world. Drags, slides and floating come through here; falls, glides and sorting move the node
    /// directly.
    /// </summary>
    public virtual void SetPosition(float x, float y, double z) => Node.Position = new(x, y, z);

    public void SetPosition(float x, float y) => SetPosition(x, y, Node.Depth);

    /// <summary>Past the overrides of the others.</summary>
    public void SetPosition(Vector3 position) => Node.Position = position;

    public void SetPositionX(float x) => SetPosition(x, Node.Position.Y);

    public void SetPositionY(float y) => SetPosition(Node.Position.X, y);

    public void SetPositionZ(double z)
    {
        var position = Node.Position;
        SetPosition(position.X, position.Y, z);
    }

    public void SetLocalPosition(float x, float y) => Node.LocalPosition = new(x, y, Node.LocalPosition.Z);

    public void SetLocalPositionX(float x) => Node.LocalPosition = Node.LocalPosition with { X = x };

    public void SetLocalPositionY(float y) => Node.LocalPosition = Node.LocalPosition with { Y = y };

    public Vector3 GetPosition() => Node.Position;

    public Vector3 GetLocalPosition() => Node.LocalPosition;

    public void SetRotationZ(float angle) => Node.Rotation = angle;

    public void SetLocalRotationZ(float angle) => Node.LocalRotation = angle;

    public float GetRotation() => Node.Rotation;

    public float GetLocalRotation() => Node.LocalRotation;

    public Vector3 GetLocalScale() => Node.LocalScale;

    /// <summary>A size, 1 at rest. The sign of x comes from the way the item faces.</summary>
    public void SetLocalScale(float x, float y) => ResetLocalScale(IsMirrored ? -MathF.Abs(x) : MathF.Abs(x), y);

    /// <summary>Applies the present size again, after the item has turned or hangs on something else.</summary>
    public void ResetLocalScale()
    {
        var scale = Node.LocalScale;
        SetLocalScale(scale.X, MathF.Abs(scale.Y));
    }

    /// <summary>The last word on the scale of the node. What lies on its side is mirrored along its height.</summary>
    public virtual void ResetLocalScale(float x, float y)
    {
        var lies = attachType is AttachType.None or AttachType.Place or AttachType.LieLeftPlace or AttachType.LieRightPlace
            && GetLyingDir(targetModelAngle) is 0 or 1;
        if (lies) (x, y) = (y, x);
        Node.SetLocalScaleXY(x * itemData.scale, y * itemData.scale);
        if (readable == null) return;
        foreach (var writing in readable) writing.KeepReadable();
    }

    /// <summary>
    /// The sign that makes it face the way it should. What is worn or held turns with its bearer; everything else faces the
    /// same way in the world, however its parent is turned.
    /// </summary>
    bool IsMirrored
    {
        get
        {
            var isBack = !IsFrontSide();
            if (itemData.selfKeepDir || parentItem != null && parentItem.IsKeepChildDir()) return isBack;
            return attachType switch
            {
                AttachType.LeftHandTake or AttachType.PutHead or AttachType.PutFace or AttachType.PutBody or AttachType.PutLeftHand
                    or AttachType.PutRightHand or AttachType.PutLeftLeg or AttachType.PutRightLeg => isBack,
                AttachType.RightHandTake => !isBack,
                _ => isBack != (Node.Parent?.Scale.X < 0),
            };
        }
    }

    /// <summary>
    /// Turns the item to face that way, if it doesn't yet. Called in a fast drag when the row has <c>canFlip</c>, and by a hand
    /// that takes it.
    /// </summary>
    public virtual void FlipHorizontal(bool turnToFront)
    {
        if (turnToFront == IsFrontSide()) return;
        archiveData.dirX = turnToFront ? 1 : -1;
        ResetLocalScale();
        ResetChildScale();
    }

    /// <summary>Turns it to its other side.</summary>
    public void FlipHorizontal() => FlipHorizontal(!IsFrontSide());

    /// <summary>After the item has turned: everything on it faces as before.</summary>
    public void ResetChildScale()
    {
        foreach (var child in childItems)
        {
            child.ResetLocalScale();
            child.ResetChildScale();
        }
    }
}
