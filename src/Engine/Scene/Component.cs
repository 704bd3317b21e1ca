namespace Brambletown.Engine;

/// <summary>
/// Gives a node a look, a shape or a behaviour. Override only the callbacks you need: a component without
/// <see cref="Tick"/> costs nothing per frame. Public fields are settings, which a template presets; so are
/// properties marked with <see cref="SettingAttribute"/>.
/// </summary>
public abstract partial class Component
{
    [Flags]
    enum State : byte { None = 0, Created = 1, Running = 2, Inside = 4, Begun = 8, Waiting = 16, Gone = 32 }

    State state;
    bool enabled = true;

    /// <summary>How often it was hidden, disabled or destroyed: what it had begun ends with that.</summary>
    internal int TimesWithdrawn { get; private set; }

    protected Component() => Kind = ComponentKind.Of(GetType());

    internal ComponentKind Kind { get; }

    /// <summary>Counts up with every component of a run; callbacks go round in this order.</summary>
    internal long Serial { get; private set; }

    public Node Node { get; internal set; } = null!;

    internal bool Exists => (state & State.Gone) == 0;

    /// <summary>The component's own switch; it keeps its state while off and goes on from there.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Refresh();
        }
    }

    /// <summary>Enabled, on a node that is shown.</summary>
    public bool IsActive => enabled && Exists && Node.IsShown;

    /// <summary>Once, inside the call that adds the component or copies its node, hidden or not.</summary>
    public virtual void OnCreate() { }

    /// <summary>Each time it becomes enabled and shown.</summary>
    public virtual void OnActivated() { }

    /// <summary>Once, before its first step, after whoever added it has set it up.</summary>
    public virtual void OnBegin() { }

    /// <summary>Every frame.</summary>
    public virtual void Tick() { }

    /// <summary>Every frame, after everybody's <see cref="Tick"/> and all animations.</summary>
    public virtual void LateTick() { }

    /// <summary>Something has begun to touch a collider of this node, or of the body on it.</summary>
    public virtual void OnContactEnter(Collider other) { }

    /// <summary>The contact has ended. The other collider may be gone; its node and layer can still be read.</summary>
    public virtual void OnContactExit(Collider other) { }

    /// <summary>Each time it becomes disabled or hidden, also before <see cref="OnDestroyed"/>.</summary>
    public virtual void OnDeactivated() { }

    /// <summary>Once, also for a node that was never shown: give back here what was taken.</summary>
    public virtual void OnDestroyed() { }

    /// <summary>True when the window is minimised or closing, false when it is back.</summary>
    public virtual void OnAppPause(bool pause) { }

    public virtual void OnAppFocus(bool focus) { }

    /// <summary>
    /// The node's place has changed. It is told once: again only after somebody has read the new place. So whoever
    /// keeps a note of it reads the place when the note is worked off.
    /// </summary>
    internal virtual void OnMoved(Moved change) { }

    /// <summary>The node hangs under another one now, where it was in the world or with its old local values.</summary>
    internal virtual void OnHung(bool keptWorld) { }

    /// <summary>For the engine's own components: take part in drawing, contacts and the like.</summary>
    internal virtual void Enter() { }

    /// <summary>The opposite of <see cref="Enter"/>; it comes at once when the node is destroyed.</summary>
    internal virtual void Exit() { }

    /// <summary>Once the settings are in place: the first callbacks.</summary>
    internal void Create()
    {
        if (Node.IsTemplate || state != State.None) return;
        state = State.Created;
        Serial = Host.Current.NextSerial();
        Call(static c => c.OnCreate());
        Refresh();
    }

    /// <summary>Compares what should be with what is; calling it once too often does no harm.</summary>
    internal void Refresh()
    {
        if ((state & State.Created) == 0 || (state & State.Gone) != 0) return;
        var run = IsActive;
        if (run == ((state & State.Running) != 0)) return;
        if (run)
        {
            state |= State.Running | State.Inside;
            Enter();
            Call(static c => c.OnActivated());
            if ((state & State.Inside) != 0) Host.Current.Callbacks.Add(this);
        }
        else
        {
            Withdraw();
            state &= ~State.Running;
            Call(static c => c.OnDeactivated());
        }
    }

    /// <summary>Out of everything that the frame walks over, without a word to the component yet.</summary>
    internal void Withdraw()
    {
        if ((state & State.Inside) == 0) return;
        state &= ~State.Inside;
        TimesWithdrawn++;
        Host.Current.Callbacks.Remove(this);
        Exit();
    }

    internal bool HasBegun
    {
        get => (state & State.Begun) != 0;
        set => state = value ? state | State.Begun : state & ~State.Begun;
    }

    internal bool IsWaiting
    {
        get => (state & State.Waiting) != 0;
        set => state = value ? state | State.Waiting : state & ~State.Waiting;
    }

    /// <summary>Takes part in the frame: shown, enabled and not on its way out.</summary>
    internal bool IsInside => (state & State.Inside) != 0;

    internal void Finish()
    {
        if ((state & State.Gone) != 0) return;
        var (created, ran) = ((state & State.Created) != 0, (state & State.Running) != 0);
        state = (state | State.Gone) & ~State.Running;
        if (ran) Call(static c => c.OnDeactivated());
        if (created) Call(static c => c.OnDestroyed());
    }

    /// <summary>A failure in one component is logged once and stops nobody else.</summary>
    internal void Call(Action<Component> callback) => Call(static (c, callback) => callback(c), callback);

    internal void Call<T>(Action<Component, T> callback, T with)
    {
        try
        {
            callback(this, with);
        }
        catch (Exception failure)
        {
            Log.Failure(this, failure);
        }
    }

    public override string ToString() => $"{GetType().Name} of {Node}";
}
