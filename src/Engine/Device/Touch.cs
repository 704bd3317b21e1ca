using System.Runtime.InteropServices;

namespace Brambletown.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>
/// One finger on the screen in this frame. The times are those of <see cref="Clock.RealTime"/>, taken when the finger
/// moved and not when the frame saw it: a tap may be shorter than a slow frame.
/// </summary>
/// <param name="Finger">From 0 up; a number is given anew once its finger has gone.</param>
/// <param name="Position">In pixels of the drawing area, from the bottom left.</param>
/// <param name="HasTravelled">It has been further than <see cref="TapWay"/> from where it came down, even if it's back.</param>
public readonly record struct Touch(
    int Finger, TouchPhase Phase, Vector2 Position, double PressedAt, double ChangedAt, bool HasTravelled)
{
    /// <summary>Small hands press long, and shake: so many seconds may a tap last, and so far may it go, as a part of the screen's height.</summary>
    public const float TapTime = 0.5f, TapWay = 15 / 720f;

    /// <summary>Once ended: it was a tap, and neither a drag nor a long press.</summary>
    public bool IsTap => !HasTravelled && HeldFor < TapTime && Phase != TouchPhase.Cancelled;

    /// <summary>Small hands also forget to lift the finger. Where a long press means nothing else, one of so many seconds is a tap.</summary>
    public const float LongestTap = 2;

    /// <summary>Once ended: it was a tap, or a long press on one spot.</summary>
    public bool IsLongTap => !HasTravelled && HeldFor < LongestTap && Phase != TouchPhase.Cancelled;

    /// <summary>Seconds from the press to the last change: once ended, how long the finger was down.</summary>
    public float HeldFor => (float)(ChangedAt - PressedAt);

    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}

/// <summary>
/// All fingers on the screen, the mouse being one of them. A finger at rest is listed in every frame too.
/// </summary>
public static class Touches
{
    public static ReadOnlySpan<Touch> All => CollectionsMarshal.AsSpan(Host.Current.Touches.Present);
}
