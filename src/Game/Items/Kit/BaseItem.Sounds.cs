namespace Brambletown.Game;

// Short sounds, which are heard everywhere, and the item's own loop, which is heard from where it stands.
public partial class BaseItem
{
    /// <summary>Plays a sound once; nothing for none.</summary>
    protected static void Sound(string? name) => AudioManager.Instance.PlaySound(name);

    /// <summary>Plays one of a row's list, by chance, or the other one if there is no list.</summary>
    protected static void Sound(string[]? oneOf, string? or = null) => Sound(oneOf is { Length: > 0 } ? Chance.Pick(oneOf) : or);

    /// <summary>Plays a certain entry of a row's list, or the other one if that is missing or empty.</summary>
    protected static void Sound(string[]? list, int at, string? or = null) =>
        Sound(list?.ElementAtOrDefault(at) is { Length: > 0 } name ? name : or);

    /// <summary>The first of a row's list for opening and the second for closing, or its only one for both.</summary>
    protected static void DoorSound(string[]? list, bool opening, string? or = null) => Sound(list, at: opening || list?.Length < 2 ? 0 : 1, or);

    /// <summary>
    /// Loops a sound on the item's <see cref="audioPlayer"/>, or ends that loop and gives the player back. Only a change does
    /// anything, so it may be called in every frame.
    /// </summary>
    protected void Hum(string? name, bool on)
    {
        if (string.IsNullOrEmpty(name) || on == (LoopingSound == name)) return;
        if (!on) RemoveAudioPlayer();
        else if (!IsOnlyShown && !isDestroy) PlayAudio(name, isLoop: true);
    }

    /// <summary>The same with one of a row's list, chosen by chance when the loop begins.</summary>
    protected void Hum(string[]? oneOf, bool on)
    {
        if (oneOf is { Length: > 0 }) Hum(Array.IndexOf(oneOf, LoopingSound) >= 0 ? LoopingSound : on ? Chance.Pick(oneOf) : null, on);
    }

    string? LoopingSound => audioPlayer?.source is { IsPlaying: true, Loop: true, Clip: { } clip } ? clip.Name : null;
}
