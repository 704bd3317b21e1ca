namespace Brambletown.Game;

/// <summary>Shrinks its node in narrow windows, so that all of it stays in view.</summary>
public sealed class FitObject : Component
{
    /// <summary>How much room it needs, in units of the canvas.</summary>
    public float width;

    public override void OnCreate()
    {
        GlobalEventSystem.Bind(GameEvent.RESOLUTION_CHANGED, Fit);
        Fit();
    }

    public override void OnDestroyed() => GlobalEventSystem.UnBind(GameEvent.RESOLUTION_CHANGED, Fit);

    void Fit(BaseEvent? evt = null)
    {
        var screen = Device.ScreenSize;
        Node.SetLocalScale(MathF.Min(1, Canvas.Height * screen.X / screen.Y / width));
    }
}
