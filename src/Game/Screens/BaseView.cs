namespace Brambletown.Game;

/// <summary>
/// A screen or a dialog. It is drawn in the bundle "prefabs/ui/" + its class name, loaded when it is first opened, and may
/// be hidden and shown again. Each time it opens it fires <see cref="ViewEvent.VIEW_OPEN"/>.
/// </summary>
public abstract class BaseView : EventObject
{
    readonly string viewName;
    readonly Node parent;
    ResourceLoader? loader;

    protected BaseView(Node? parent = null)
    {
        viewName = GetType().Name;
        this.parent = parent ?? UIManager.Instance.uiLayer;
    }

    /// <summary>Nothing of the place can be seen behind it.</summary>
    public bool isHideScene { get; protected init; }

    /// <summary>None until it is loaded.</summary>
    public Node? transform { get; private set; }

    public bool IsOpen => transform is { Active: true };

    /// <summary>Its drawing is missing or damaged: what is open is empty, or hidden.</summary>
    public bool IsMissing { get; private set; }

    /// <summary>Loaded and set up.</summary>
    public bool IsInitComplete { get; private set; }

    /// <summary>Among screens the later one lies on top, except over those of a higher order.</summary>
    protected virtual int Order => 0;

    protected string BundleName => $"prefabs/ui/{viewName}";

    public virtual void Open()
    {
        if (transform != null && !IsMissing)
        {
            ActiveView();
            Fire(new(ViewEvent.VIEW_OPEN));
        }
        else if (loader == null)
        {
            loader = new(BundleName, viewName);
            loader.BindEnd(OnLoadComplete);
            loader.Load();
        }
    }

    /// <summary>Hides it, or ends it for good.</summary>
    public virtual void Close(bool isDestroy)
    {
        if (isDestroy)
        {
            // Whoever closes a screen that is still on its way doesn't want it any more.
            loader?.Destroy();
            loader = null;
            UIManager.Instance.RemoveView(this);
            transform.Destroy();
            transform = null;
        }
        else transform.SetObjectActive(false);
        UIManager.Instance.CheckIsHideScene();
    }

    public override void Destroy()
    {
        base.Destroy();
        Close(true);
    }

    /// <summary>Every frame, after all animations, if the screen has a <see cref="ViewLogicObject"/>.</summary>
    public virtual void LateUpdate(float time) { }

    /// <summary>The window has another size. Override it for what anchors can't do.</summary>
    public virtual void InitResolution() { }

    /// <summary>A part of the screen by its path, such as "Content/BtnClose".</summary>
    public Node? GetChild(string name) => transform?.Find(name);

    /// <summary>The same for a part that the screen can't do without.</summary>
    protected Node Part(string path) => GetChild(path) ?? throw new InvalidOperationException($"The drawing of {viewName} has no {path}.");

    /// <summary>Once, when all parts are there: find them and bind the buttons.</summary>
    protected virtual void OnLoaded() { }

    /// <summary>From now on <see cref="LateUpdate"/> is called.</summary>
    protected void StartLogic() => transform!.AddComponent<ViewLogicObject>(logic => logic.SetView(this));

    void ActiveView()
    {
        transform.SetObjectActive(true);
        UIManager.Instance.AddView(this);
    }

    void OnLoadComplete(BaseEvent evt)
    {
        var template = loader!.resource as Node;
        loader.Destroy();
        loader = null;
        IsMissing = template == null;
        // The game waits for its screens: one that can't be drawn opens all the same, and empty. Next time it is tried again.
        if (IsMissing) Log.Error($"{viewName} can't be shown: its drawing is missing.");
        transform.Destroy();
        transform = template?.Copy() ?? new Node(viewName);
        transform.Name = viewName;
        transform.SetParent(parent, keepWorld: false);
        if (Order != 0) transform.AddComponent<RenderGroup>(group => group.Order = Order);
        ActiveView();
        try
        {
            OnLoaded();
            IsInitComplete = true;
        }
        catch (Exception failure)
        {
            // Half a screen could cover the game with buttons that do nothing. If its drawing is missing, that was logged already.
            if (!IsMissing) Log.Failure(viewName, failure);
            IsMissing = true;
            transform.SetObjectActive(false);
        }
        Fire(new(ViewEvent.VIEW_OPEN));
    }
}

/// <summary>Passes the frames on to a screen that moves.</summary>
public sealed class ViewLogicObject : Component
{
    BaseView? baseView;

    public void SetView(BaseView view) => baseView = view;

    public override void LateTick() => baseView?.LateUpdate(Clock.FrameTime);
}
