namespace Brambletown.Game;

/// <summary>
/// A machine and the speakers that belong to it, all of one class. The machine alone makes the sound; its speakers show the drag effect
/// while it plays, and a tap on one of them counts for the machine.
/// </summary>
public abstract class SpeakerSystemItem : TapMusicItem
{
    /// <summary>A speaker's machine, once the place is complete.</summary>
    SpeakerSystemItem? machine;

    protected bool IsMachine { get; private set; }

    string[] speakerIds = [];

    protected override TapMusicItem? MusicSource => IsMachine ? this : machine is { isDestroy: false } ? machine : null;

    public override void ResetState()
    {
        base.ResetState();
        if (!IsMachine) return;
        foreach (var id in speakerIds) Partner<SpeakerSystemItem>(id)?.machine = this;
        PlayMusic();
    }

    /// <summary>For <c>Init</c>: this one is a machine, and those are its speakers.</summary>
    protected void SetSpeakers(string[] ids) => (IsMachine, speakerIds) = (true, ids);

    protected override void ShowMusic(bool isPlaying)
    {
        foreach (var id in speakerIds) Partner<SpeakerSystemItem>(id)?.RunDragEffect(isPlaying);
    }
}
