namespace Brambletown.Engine;

/// <summary>Small hands press whichever button of the mouse they find, also two at once: together they are one finger.</summary>
sealed class MouseButtons
{
    /// <summary>Those that are down, a bit each.</summary>
    uint held;

    /// <summary>True if the finger comes down with it.</summary>
    public bool Press(int button)
    {
        var isFirst = (held & ~Bit(button)) == 0;
        held |= Bit(button);
        return isFirst;
    }

    /// <summary>True if the finger lifts with it.</summary>
    public bool Release(int button)
    {
        held &= ~Bit(button);
        return held == 0;
    }

    /// <summary>Nobody will tell when they are released.</summary>
    public void Forget() => held = 0;

    static uint Bit(int button) => 1u << button;
}
