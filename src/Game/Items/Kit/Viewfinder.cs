namespace Brambletown.Game;

/// <summary>
/// Lets the view of an item's camera follow the item, turned like it, but never over the edges of the place. Make it in
/// <c>Init</c>, call <see cref="CheckCamera"/> in <c>ResetState</c> and <see cref="Follow"/> in <c>LateTick</c>.
/// </summary>
/// <param name="item">Who carries the camera.</param>
/// <param name="camera">Where it is drawn now is where it looks from, as long as there is room.</param>
/// <param name="z">Its depth.</param>
public sealed class Viewfinder(BaseItem item, TextureCamera camera, double z = ZAxisConst.ITEM_CAMERA_Z)
{
    /// <summary>Less than this, squared, is no motion.</summary>
    const float Still = 1e-10f;

    const float Top = 2 * CameraManager.orthographicSize;

    readonly Vector2 originalCameraPoint = camera.Node.LocalPosition.XY;
    Vector2 lastPosition;
    float lastAngle;

    /// <summary>Places the view anew if the item has moved or turned, and then answers true.</summary>
    public bool Follow()
    {
        var hasMoved = Vector2.DistanceSquared(item.GetPosition().XY, lastPosition) >= Still || item.Node.Rotation != lastAngle;
        if (hasMoved) CheckCamera();
        BaseItem.KeepCameraInFront(camera, z);
        return hasMoved;
    }

    /// <summary>Places the view at the camera's own point, or as near to it as the place allows.</summary>
    public void CheckCamera()
    {
        (lastPosition, lastAngle) = (item.GetPosition().XY, item.Node.Rotation);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(camera.Angle));
        (sin, cos) = (MathF.Abs(sin), MathF.Abs(cos));
        var (halfWidth, halfHeight) = (camera.HalfWidth * cos + camera.HalfHeight * sin, camera.HalfWidth * sin + camera.HalfHeight * cos);
        var point = camera.Node.Parent?.PointToWorld(originalCameraPoint) ?? originalCameraPoint;
        camera.Node.SetXYZ(Within(point.X, halfWidth, Scene.Instance.GetMapBorder()), Within(point.Y, halfHeight, Top), z);
    }

    static float Within(float middle, float half, float end) => middle - half < 0 ? half : MathF.Min(middle, end - half);
}
