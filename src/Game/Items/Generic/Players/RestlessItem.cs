namespace Brambletown.Game;

/// <summary>Plays by itself after a pause, again and again. "scriptParams" begins with the shortest and the longest pause.</summary>
public abstract class RestlessItem : BaseItem
{
    Countdown timer;
    float minTime, maxTime;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var pause = Params.Split('|').Piece(0);
        (minTime, maxTime) = (pause.Number(0), pause.Number(1));
        OnCompleteCallBack();
    }

    public override void Tick()
    {
        if (timer.Ends()) Stir();
    }

    /// <summary>Begins an animation, at whose end <see cref="OnCompleteCallBack"/> has to be called.</summary>
    protected abstract void Stir();

    protected Action OnCompleteCallBack => field ??= () => timer.Start(Chance.Range(minTime, maxTime));
}
