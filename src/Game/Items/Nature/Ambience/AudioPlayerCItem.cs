namespace Brambletown.Game;

/// <summary>
/// Plays its first sound now and then. "scriptParams" is how far it is heard, and the seconds between two plays, or the
/// fewest and the most of them.
/// </summary>
[ScriptType(ItemScriptTypeConst.AUDIO_PLAYER_C)]
public class AudioPlayerCItem : AmbientSoundItem
{
    float minInterval = 60, maxInterval = 60;
    Countdown pause;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params is { Count: 2 or 3 } values) (range, minInterval, maxInterval) = (values.Number(0), values.Number(1), values.Number(values.Count - 1));
        if (FirstSound == null) LogBadData("it has no dragSound to play");
        else if (!IsOnlyShown) Wait();
    }

    void Wait() => pause.Start(Chance.Range(minInterval, maxInterval));

    /// <summary>Without the base: it never moves.</summary>
    public override void LateTick()
    {
        if (!pause.Ends()) return;
        Wait();
        PlayAudio(FirstSound, isLoop: false);
    }
}
