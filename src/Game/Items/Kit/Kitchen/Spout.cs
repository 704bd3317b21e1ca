namespace Brambletown.Game;

/// <summary>
/// A machine's spout, which pours for six seconds into the nearest cup that stands under it, or into nothing. The model has a
/// white stream "Water" and a guide "WaterOutlet".
/// </summary>
public sealed class Spout
{
    const float PourTime = 6, CupsPerSecond = 0.5f;

    readonly BaseItem machine;
    readonly Predicate<CupItem> takesIt;
    Countdown pour;

    /// <param name="machine">Whose spout it is.</param>
    /// <param name="waterSprite">The stream. It is hidden at first.</param>
    /// <param name="waterOutlet">Where a cup has to be. It may be hidden, or a slot as well.</param>
    /// <param name="skipsFullCups">A full cup leaves the juice to the one behind it.</param>
    public Spout(BaseItem machine, SpriteRenderer waterSprite, BoxCollider waterOutlet, bool skipsFullCups = false)
    {
        (this.machine, this.waterSprite, this.waterOutlet) = (machine, waterSprite, waterOutlet);
        takesIt = skipsFullCups ? static cup => cup.CanAdd() && !cup.isFull() : static cup => cup.CanAdd();
        ShowStream(false);
    }

    public SpriteRenderer waterSprite { get; }

    public BoxCollider waterOutlet { get; }

    /// <summary>Of the stream, and so of what the cup gets.</summary>
    public Color Color { get => waterSprite.Color; set => waterSprite.Color = value; }

    public bool IsPouring => pour.IsRunning;

    /// <summary>From 0 to 1 over the pour.</summary>
    public float Progress => pour.Progress;

    /// <summary>Shows the stream. Its sound takes the machine's audio player, whatever was playing.</summary>
    public void Start()
    {
        pour.Start(PourTime);
        ShowStream(true);
        machine.PlayAudio(AudioConst.WATER_2, isLoop: true);
    }

    /// <summary>Pours for this frame. True once, when it has run dry and stopped.</summary>
    public bool Ends()
    {
        if (!IsPouring) return false;
        if (GetTargetItem() is { } cup)
        {
            cup.AddFill(CupsPerSecond * Clock.FrameTime);
            cup.UpdateMixColor(Color);
        }
        if (!pour.Ends()) return false;
        Stop();
        return true;
    }

    /// <summary>Hides the stream and silences the machine, also in the middle of a pour.</summary>
    public void Stop()
    {
        pour.Stop();
        ShowStream(false);
        machine.RemoveAudioPlayer();
    }

    public void ShowStream(bool isShown) => waterSprite.Node.Active = isShown;

    public CupItem? GetTargetItem() => machine.NearestIn(Area.Upright(waterOutlet), takesIt);
}
