namespace Brambletown.Game;

/// <summary>Keeps its node in view in narrow windows, or lets it fill wide ones, by its scale.</summary>
public sealed class FitObject : Component
{
    /// <summary>How much room it needs, in units of the canvas: where there is less, it shrinks.</summary>
    public float width;

    /// <summary>How far it is drawn: where there is more to fill, it grows.</summary>
    public float reach = float.PositiveInfinity;

    public override void OnCreate()
    {
        GlobalEventSystem.Bind(GameEvent.RESOLUTION_CHANGED, Fit);
        Fit();
    }

    public override void OnDestroyed() => GlobalEventSystem.UnBind(GameEvent.RESOLUTION_CHANGED, Fit);

    void Fit(BaseEvent? evt = null)
    {
        var window = Canvas.Height * Device.ScreenSize.X / Device.ScreenSize.Y;
        Node.SetLocalScale(window < width ? window / width : window > reach ? window / reach : 1);
    }
}
