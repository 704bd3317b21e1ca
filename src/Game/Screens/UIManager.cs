namespace Brambletown.Game;

/// <summary>The canvas with all screens that were opened, the latest on top.</summary>
public sealed class UIManager : Singleton<UIManager>
{
    /// <summary>So little that nothing of the place is drawn behind a screen which covers it.</summary>
    const float NothingSeen = 0.1f;

    readonly List<BaseView> views = [];

    UIManager()
    {
        canvas = Node.FindAnywhere("Canvas") ?? Canvas.SetUp().Node;
        // Away from the place, so that neither reaches into the other.
        canvas.SetLocalXY(0, 20);
        uiLayer = canvas.Find("UILayer")!;
        uiCamera = canvas.Find("UICamera")!.GetComponent<Camera>()!;
    }

    public Node canvas { get; }

    /// <summary>Screens hang below it.</summary>
    public Node uiLayer { get; }

    public Camera uiCamera { get; }

    /// <summary>Half the width that can be seen.</summary>
    public float wSize => uiCamera.HalfWidth;

    /// <summary>The screen comes on top.</summary>
    public void AddView(BaseView view)
    {
        views.Remove(view);
        views.Add(view);
        CheckIsHideScene();
    }

    public void RemoveView(BaseView view) => views.Remove(view);

    public void CheckIsHideScene() =>
        CameraManager.Instance.SetCameraFar(views.Exists(view => view is { isHideScene: true, IsOpen: true }) ? NothingSeen : 0);

    /// <summary>From a point of the screen to one of the canvas.</summary>
    public Vector2 SceneToUIPoint(Vector2 point) => canvas.PointToLocal(uiCamera.ScreenToWorld(point).XY);

    public bool IsPointerOverUI(Vector2 pos) => Canvas.HasWidgetAt(pos);

    /// <summary>Can this be seen, with so much of room to the left and right?</summary>
    public bool InCameraX(float x, float errVal) => MathF.Abs(x - uiCamera.Node.Position.X) < wSize + errVal;
}
