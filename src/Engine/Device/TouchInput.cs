namespace Brambletown.Engine;

/// <summary>Who is reporting a finger, in the words of the one who reports it.</summary>
readonly record struct FingerKey(ulong Device, ulong Finger)
{
    public static readonly FingerKey Mouse = new(ulong.MaxValue, 0);

    /// <summary>A finger of a test or a playtest; real devices don't have the number 0.</summary>
    public static FingerKey Played(int finger) => new(0, (ulong)finger);
}

/// <summary>
/// The one road for every finger, be it on a screen, a mouse, in a test or in a playtest. They report at any moment;
/// the game sees one step of each finger per frame, and none is left out.
/// </summary>
sealed class TouchInput
{
    /// <summary>Seconds and pixels within which a mouse press and a finger's are one.</summary>
    const double EchoTime = 0.1;
    const float EchoDistance = 10;

    readonly List<Finger> fingers = [];
    (Vector2 Position, double Time) lastLifted = (default, double.NegativeInfinity);

    public List<Touch> Present { get; } = [];

    public void Press(FingerKey key, Vector2 position, double time)
    {
        // Some touch screens under X11 send a mouse button with each finger that nothing marks as such.
        if (key == FingerKey.Mouse)
        {
            if (IsEcho(position, time)) return;
        }
        else if (Held(FingerKey.Mouse) is { } mouse && IsNear(mouse.Start, position) && time - mouse.PressedAt < EchoTime)
        {
            mouse.Lift(mouse.Position, time, cancelled: true);
        }
        Held(key)?.Lift(position, time, cancelled: true);
        fingers.Add(new(key, position, time));
    }

    public void Move(FingerKey key, Vector2 position, double time) => Held(key)?.Move(position, time);

    public void Release(FingerKey key, Vector2 position, double time)
    {
        if (Held(key) is not { } finger) return;
        finger.Lift(position, time, cancelled: false);
        if (key != FingerKey.Mouse) lastLifted = (position, time);
    }

    public void Cancel(FingerKey key, double time)
    {
        if (Held(key) is { } finger) finger.Lift(finger.Position, time, cancelled: true);
    }

    /// <summary>The window has lost its focus: what happens to these fingers will never be heard.</summary>
    public void CancelAll(double time)
    {
        foreach (var finger in fingers)
            if (!finger.IsLifted) finger.Lift(finger.Position, time, cancelled: true);
    }

    /// <summary>The fingers of this frame.</summary>
    public void Read()
    {
        fingers.RemoveAll(static f => f.IsDone);
        Present.Clear();
        foreach (var finger in fingers)
        {
            if (finger.HasBegun) Present.Add(finger.Next());
            // Two quick taps in one slow frame: the second begins after the first has ended, with the same number.
            else if (!IsWaiting(finger)) Present.Add(finger.Begin(LowestFree()));
        }
    }

    Finger? Held(FingerKey key)
    {
        foreach (var finger in fingers)
            if (finger.Key == key && !finger.IsLifted) return finger;
        return null;
    }

    bool IsWaiting(Finger newcomer)
    {
        foreach (var finger in fingers)
            if (finger.Key == newcomer.Key) return finger != newcomer;
        return false;
    }

    bool IsEcho(Vector2 position, double time)
    {
        foreach (var finger in fingers)
            if (finger.Key != FingerKey.Mouse && !finger.IsLifted && IsNear(finger.Position, position)) return true;
        return time - lastLifted.Time < EchoTime && IsNear(lastLifted.Position, position);
    }

    static bool IsNear(Vector2 a, Vector2 b) => Vector2.Distance(a, b) <= EchoDistance;

    int LowestFree()
    {
        for (var number = 0; ; number++)
        {
            var taken = false;
            foreach (var finger in fingers) taken |= finger.Number == number;
            if (!taken) return number;
        }
    }

    sealed class Finger
    {
        public readonly FingerKey Key;
        public readonly Vector2 Start;
        public readonly double PressedAt;
        Vector2 shown;
        double changedAt;
        bool hasTravelled, cancelled;

        public Finger(FingerKey key, Vector2 start, double pressedAt)
        {
            (Key, Start, PressedAt) = (key, start, pressedAt);
            (Position, shown, changedAt) = (start, start, pressedAt);
        }

        public Vector2 Position { get; private set; }
        public int Number { get; private set; } = -1;
        public bool HasBegun => Number >= 0;
        public bool IsLifted { get; private set; }

        /// <summary>Its end has been shown, or it was taken back before anybody saw it.</summary>
        public bool IsDone { get; private set; }

        public void Move(Vector2 to, double time)
        {
            (Position, changedAt) = (to, time);
            hasTravelled |= Vector2.Distance(to, Start) > Touch.TapWay * Host.Current.Drawing.Size.Y;
        }

        public void Lift(Vector2 at, double time, bool cancelled)
        {
            Move(at, time);
            (IsLifted, this.cancelled, IsDone) = (true, cancelled, cancelled && !HasBegun);
        }

        /// <summary>Where it was pressed, even if it has gone on since: that is where the thing lies that is meant.</summary>
        public Touch Begin(int number)
        {
            Number = number;
            return new(Number, TouchPhase.Began, Start, PressedAt, PressedAt, HasTravelled: false);
        }

        public Touch Next()
        {
            // The view may have become smaller under a finger that rests. What that holds would be let go out of sight.
            var at = Vector2.Min(Position, Host.Current.Drawing.Size);
            var phase = IsLifted ? cancelled ? TouchPhase.Cancelled : TouchPhase.Ended
                : shown != at ? TouchPhase.Moved
                : TouchPhase.Stationary;
            shown = at;
            IsDone = IsLifted;
            return new(Number, phase, shown, PressedAt, changedAt, hasTravelled);
        }
    }
}
