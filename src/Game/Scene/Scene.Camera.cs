namespace Brambletown.Game;

// The view glides along the place: under a finger on the ground, on after a fling, and when something is held at the edge.
public sealed partial class Scene
{
    public enum CameraMoveType
    {
        Static,
        /// <summary>Slowing down after a fling.</summary>
        Interia,
        /// <summary>At one speed, while something is dragged near the edge.</summary>
        Uniform,
        /// <summary>On the way to where a finger has put it.</summary>
        Follow,
    }

    const float MAX_CAMERA_MOVE_V = 80;

    /// <summary>A finger that lets go faster than this flings the view, in units a second.</summary>
    const float FlingSpeed = 15;

    /// <summary>The bands at the left and right in which a dragged thing moves the view, as a share of the screen.</summary>
    const float EdgeShare = 0.2f;

    /// <summary>So many pixels further into a band are one unit a second more.</summary>
    const float EdgePixels = 25;

    /// <summary>
    /// The box of decorations hides a third of the view, so much that comes from there is let go in a band. Only a finger that
    /// stays in it for so many seconds wants to go on.
    /// </summary>
    const float EdgeWait = 0.5f;

    const int Nobody = -1;

    CameraMoveType cameraMoveType;

    /// <summary>Units a second, positive to the right.</summary>
    float cameraMoveV;

    float targetCameraX;

    /// <summary>The finger that moves the view: one at a time.</summary>
    int clrCameraTouchId = Nobody;

    /// <summary>
    /// A finger stops the view: else that would glide on with whoever is under it. One on the ground, or on something that doesn't move,
    /// takes hold of it as soon as it travels.
    /// </summary>
    void CheckTouchClrCamera(TouchEventData touch)
    {
        touch.canClrCameraMove = CheckTouchCanClrCamera(touch);
        if (clrCameraTouchId == Nobody) StopCamera();
    }

    void TakeCamera(TouchEventData touch)
    {
        if (TakesOver(ref clrCameraTouchId, touch)) targetCameraX = cameraManager.curX;
    }

    static bool CheckTouchCanClrCamera(TouchEventData touch) =>
        touch is { inSBArea: false, selectItem: null or { itemData.lockCamera: false } } && touch.selectItem?.CanDrag() != true;

    /// <summary>The place moves along with the finger.</summary>
    void MoveCamera(TouchEventData touch)
    {
        if (clrCameraTouchId != touch.fingerId) return;
        var way = (touch.curTouchPos.X - touch.lastTouchScreenPos.X) * cameraManager.pixelWSize;
        targetCameraX = cameraManager.CalculateX(targetCameraX - way);
        cameraMoveType = CameraMoveType.Follow;
    }

    /// <summary>Where thumbs hold the screen.</summary>
    internal static bool IsAtEdge(TouchEventData touch) => MathF.Abs(touch.curTouchPos.X / Device.ScreenSize.X - 0.5f) > 0.5f - EdgeShare;

    /// <summary>Whoever drags a thing to the edge wants to go on there. A thumb that has come down on one there only holds the screen.</summary>
    void MoveCameraAtEdge(TouchEventData touch)
    {
        if (!IsFree(clrCameraTouchId, touch)) return;
        var (x, width) = (touch.curTouchPos.X, Device.ScreenSize.X);
        var band = width * EdgeShare;
        // At the right the open drawer may be the goal.
        if (x > band && (x < width - band || storageBox is { isOpen: true }) || !touch.hasTravelled || touch.selectItem is not { isDrag: true })
        {
            // What another finger has flung glides on.
            if (clrCameraTouchId == touch.fingerId) StopCamera();
            if (touch.edgeWait > 0) touch.edgeWait = EdgeWait;
            return;
        }
        if (touch.edgeWait > 0)
        {
            touch.edgeWait -= Clock.FrameTime;
            return;
        }
        if (touch.selectItem.isDIYCanDestroy)
        {
            // It is held over the bin there.
            cameraMoveV = 0;
            return;
        }
        clrCameraTouchId = touch.fingerId;
        cameraMoveType = CameraMoveType.Uniform;
        cameraMoveV = (x <= band ? x - band : x - (width - band)) / EdgePixels;
    }

    void ReleaseCamera(TouchEventData touch)
    {
        if (clrCameraTouchId != touch.fingerId) return;
        if (!touch.canClrCameraMove) cameraMoveType = CameraMoveType.Static;
        else if (MathF.Abs(cameraMoveV) > FlingSpeed) cameraMoveType = CameraMoveType.Interia;
        else MoveCamera(touch);
        clrCameraTouchId = Nobody;
    }

    void StopCamera()
    {
        cameraMoveType = CameraMoveType.Static;
        cameraMoveV = 0;
        clrCameraTouchId = Nobody;
    }

    void LateUpdateCamera()
    {
        var (x, time) = (cameraManager.curX, Clock.FrameTime);
        if (cameraMoveType == CameraMoveType.Interia) SlowDown(time);
        else if (cameraMoveType == CameraMoveType.Follow)
        {
            var way = targetCameraX - x;
            cameraMoveV = Math.Clamp(way / time, -MAX_CAMERA_MOVE_V, MAX_CAMERA_MOVE_V);
            // Its speed is remembered: a finger that lets go now flings the view.
            if (MathF.Abs(way) <= MAX_CAMERA_MOVE_V * time) cameraMoveType = CameraMoveType.Static;
            if (way != 0) cameraManager.SetPositionX(cameraMoveType == CameraMoveType.Static ? targetCameraX : x + cameraMoveV * time);
            return;
        }
        if (cameraMoveType != CameraMoveType.Static) cameraManager.SetPositionX(x + cameraMoveV * time);
    }

    /// <summary>In proportion to the speed, and at the end evenly. However long the frame, the speed never passes zero.</summary>
    void SlowDown(float time)
    {
        const float slow = 20, still = 2, evenly = 60;
        var speed = MathF.Abs(cameraMoveV) * (1 - 2 * time);
        if (speed < slow) speed = speed < still ? 0 : speed - evenly * time;
        if (speed > 0) cameraMoveV = MathF.CopySign(speed, cameraMoveV);
        else StopCamera();
    }
}
