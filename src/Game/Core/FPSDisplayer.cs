namespace Brambletown.Game;

/// <summary>
/// Writes onto its node's label how many frames a second there are: for whoever looks for what is slow. In a drawing:
/// <c>data-add='Label {"FontSize": 40} FPSDisplayer'</c>.
/// </summary>
public sealed class FPSDisplayer : Component
{
    /// <summary>Seconds from one measurement to the next.</summary>
    public float updateInterval = 0.5f;

    Label? label;
    double lastTime;
    int frames;

    public override void OnBegin()
    {
        label = Node.GetComponent<Label>();
        lastTime = Clock.RealTime;
        Show(0);
    }

    public override void Tick()
    {
        frames++;
        var now = Clock.RealTime;
        if (now <= lastTime + updateInterval) return;
        Show(frames / (now - lastTime));
        (frames, lastTime) = (0, now);
    }

    void Show(double fps)
    {
        if (label.IsAlive()) label.Text = $"FPS：{fps:F2}";
    }
}
