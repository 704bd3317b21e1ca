namespace Brambletown.Game;

/// <summary>
/// Moves the camera along a place, from its left edge to its right one, and tells how far it is. It also notices when the
/// window has another size.
/// </summary>
public sealed class CameraManager : Singleton<CameraManager>
{
    public const float CAMERA_Z = -170, CAMERA_FAR = 400;

    /// <summary>Half of what can be seen of a place, from top to bottom.</summary>
    public const float orthographicSize = 5.12f;

    const float ShakeInterval = 0.03f;

    /// <summary>An item that takes pictures uses the camera: others have to wait.</summary>
    public bool isSceneCameraUsed;

    /// <summary>Fired in every frame in which the view moves, so it is made once.</summary>
    readonly BaseEvent posChanged = new(GameEvent.CAMERA_POS_CHANGED);

    float screenWidth, screenHeight;
    float borderLeft, borderRight;
    float curY;
    bool isShake;
    Vector2 shakeVal;
    float shakeTimer;

    CameraManager()
    {
        camera = Camera.Main;
        if (camera == null) Log.Error("请设置主相机对象 (there is no main camera)");
        else camera.HalfHeight = orthographicSize;
        SetCameraFar(CAMERA_FAR);
        InitResolution();
    }

    public Camera? camera { get; }

    /// <summary>Where the camera would stand between two pixels. What moves it slowly has to go on from here.</summary>
    public float curX { get; private set; }

    /// <summary>How far the camera may go.</summary>
    public float minX { get; private set; }
    public float maxX { get; private set; }

    /// <summary>Half the width that can be seen.</summary>
    public float wSize { get; private set; }

    /// <summary>The width of a pixel in the place.</summary>
    public float pixelWSize { get; private set; }

    /// <summary>The width of the screen by its height: it decides how panels are laid out.</summary>
    public float whScale { get; private set; }

    /// <summary>How far the camera is from the left (0) to the right (1) end of the place; 0 in one that fits the screen.</summary>
    public float percent => maxX == wSize ? 0 : (GetPosition().X - wSize) / (maxX - wSize);

    public void Update()
    {
        if (Device.ScreenSize != new Vector2(screenWidth, screenHeight)) OnResolutionChanged();
        UpdateCameraShake();
    }

    public void SetPosition(float x, float y, bool needFireEvt)
    {
        (curX, curY) = (x, y);
        // By whole pixels from the left end of the place: so the picture needn't be painted anew, but only moved. Of the right end
        // a part of a pixel may be missing.
        var pixels = (x - minX) / pixelWSize;
        var across = minX + (x == maxX ? MathF.Floor(pixels) : MathF.Round(pixels)) * pixelWSize;
        camera?.Node.SetXYZ(across + ToPixel(shakeVal.X), y + ToPixel(shakeVal.Y), CAMERA_Z);
        if (needFireEvt) Fire(posChanged);
    }

    float ToPixel(float val) => MathF.Round(val / pixelWSize) * pixelWSize;

    /// <summary>Only as far as the place goes.</summary>
    public void SetPositionX(float x) => SetPosition(CalculateX(x), curY, true);

    public void SetPositionY(float y) => SetPosition(curX, y, true);

    public float CalculateX(float x) => x < minX ? minX : x > maxX ? maxX : x;

    /// <summary>The left end of the place, its ground at the bottom of the screen.</summary>
    public void ResetPosition() => SetPosition(wSize, orthographicSize, true);

    public void ResetData() => isSceneCameraUsed = false;

    public Vector3 GetPosition() => camera?.Node.Position ?? Vector3.Zero;

    public float GetBorderLeft() => minX - wSize;

    /// <summary>Both borders are edges in the place, and hold in a window of any size.</summary>
    public void SetBorderLeft(float val)
    {
        borderLeft = val;
        minX = wSize + val;
        InitMaxX();
    }

    public float GetBorderRight() => maxX + wSize;

    public void SetBorderRight(float val)
    {
        borderRight = val;
        InitMaxX();
    }

    public void InitMaxX() => maxX = MathF.Max(borderRight - wSize, minX);

    /// <summary>Can this be seen, with so much of room to the left and right?</summary>
    public bool InCameraX(float x, float errVal) => MathF.Abs(x - GetPosition().X) < wSize + errVal;

    public bool InCameraY(float y, float errVal) => MathF.Abs(y - GetPosition().Y) < orthographicSize + errVal;

    public bool InCamera(Vector3 position, float errVal) => InCameraX(position.X, errVal);

    public void IsShake(bool val)
    {
        isShake = val;
        shakeTimer = 0;
        if (val) return;
        shakeVal = Vector2.Zero;
        SetPosition(curX, curY, false);
    }

    /// <summary>Nothing deeper is drawn; 0 is as far as usual.</summary>
    public void SetCameraFar(float val)
    {
        if (camera != null) camera.Far = val > 0 ? val : CAMERA_FAR;
    }

    void InitResolution()
    {
        (screenWidth, screenHeight) = (Device.ScreenSize.X, Device.ScreenSize.Y);
        whScale = screenWidth / screenHeight;
        wSize = whScale * orthographicSize;
        pixelWSize = 2 * wSize / screenWidth;
        SetBorderLeft(borderLeft);
    }

    void OnResolutionChanged()
    {
        InitResolution();
        GlobalEventSystem.Fire(new(GameEvent.RESOLUTION_CHANGED));
    }

    void UpdateCameraShake()
    {
        if (!isShake || (shakeTimer += Clock.FrameTime) <= ShakeInterval) return;
        shakeTimer = 0;
        shakeVal = new(Shaken(), Shaken());
        SetPosition(curX, curY, false);

        static float Shaken() => Chance.Range(0.01f, 0.016f) * (Chance.Range(0, 2) == 0 ? -1 : 1);
    }
}
