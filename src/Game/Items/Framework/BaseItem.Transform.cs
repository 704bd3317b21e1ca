namespace Brambletown.Game;

// Where the item is, how large, and which way it faces.
public partial class BaseItem
{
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

    /// <summary>A size, 1 at rest. The sign comes from the way the item faces.</summary>
    public void SetLocalScale(float x, float y)
    {
    }

    /// <summary>Applies the present size again, after the item has turned or hangs on something else.</summary>
    public void ResetLocalScale()
    {
    }

    /// <summary>The last word on the scale of the node.</summary>
    public virtual void ResetLocalScale(float x, float y)
    {
    }

    public virtual void FlipHorizontal(bool turnToFront)
    {
    }

    /// <summary>Turns it to its other side.</summary>
    public void FlipHorizontal() => FlipHorizontal(archiveData.dirX < 0);
}
