using System.Runtime.InteropServices;

namespace Brambletown.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>
/// One finger on the screen in this frame. The times are those of <see cref="Clock.RealTime"/>, taken when the finger
/// moved and not when the frame saw it: a tap may be shorter than a slow frame.
/// </summary>
/// <param name="Finger">From 0 up; a number is given anew once its finger has gone.</param>
/// <param name="Position">In pixels of the drawing area, from the bottom left.</param>
public readonly record struct Touch(
    int Finger, TouchPhase Phase, Vector2 Position, double PressedAt, double ChangedAt, bool IsMouse)
{
    /// <summary>Seconds from the press to the last change: once ended, how long the finger was down.</summary>
    public float HeldFor => (float)(ChangedAt - PressedAt);

    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}

/// <summary>
/// All fingers on the screen, the left mouse button being one of them. A finger at rest is listed in every frame too.
/// </summary>
public static class Touches
{
    public static ReadOnlySpan<Touch> All => CollectionsMarshal.AsSpan(Host.Current.Touches.Present);
}
