using Brambletown.Game;

// "drag cup onto table": a whole drag in one step, with a finger of its own.
sealed partial class PlayedHands
{
    const int DragFinger = -2;

    /// <summary>In seconds: for the way, and then for the item to catch up with the finger.</summary>
    const float DragTime = 0.5f, CatchUpTime = 0.5f;

    /// <summary>The share of what is left of the way by which the finger corrects its aim: in a second, and at most in one frame.</summary>
    const float Correction = 9, MostCorrection = 0.5f;

    /// <summary>When frames are slow the finger aims for longer: until the item is so near, in units, or for so many frames.</summary>
    const float NearEnough = 0.02f, AimFrames = 30;

    /// <summary>What "carry" has left in the hand.</summary>
    Target? carried;

    /// <param name="letsGo">Otherwise the next drag of the same thing goes on from there.</param>
    IEnumerator<int> Drag(Words words, bool letsGo)
    {
        var what = Target.Of(words.Next("what is dragged"));
        if (carried != null && carried.Node != what.Node) throw new FormatException($"'{carried.Name}' is still carried");
        var from = carried != null ? pressed[DragFinger] : what.ToPress();
        var (goal, wayLeft) = ReadGoal(what, from, words);
        if (carried == null)
        {
            carried = what;
            Press(DragFinger, from).MoveNext();
            yield return 1;
        }
        for (var move = Move(DragFinger, goal, DragTime); move.MoveNext();) yield return 1;
        foreach (var frame in Aim(what, wayLeft)) yield return frame;
        if (letsGo)
            for (var drop = Drop(); drop.MoveNext();) yield return 1;
    }

    /// <summary>A lifted item shifts under the finger, and near the edge the view glides: so the finger aims until it fits.</summary>
    IEnumerable<int> Aim(Target what, Func<Vector2>? wayLeft)
    {
        for (var (began, frames) = (Clock.RealTime, 0); ; frames++)
        {
            var way = wayLeft != null && what is { IsWholeItem: true, Item.isDrag: true } ? wayLeft() : Vector2.Zero;
            if (Clock.RealTime - began >= CatchUpTime && (way.Length() < NearEnough || frames >= AimFrames)) yield break;
            var share = MathF.Min(Correction * Clock.FrameTime, MostCorrection);
            if (way != Vector2.Zero) MoveNow(DragFinger, Vector2.Clamp(pressed[DragFinger] + ToPixels(way) * share, Vector2.Zero, Device.ScreenSize));
            yield return 1;
        }
    }

    /// <summary>After the view has jumped. An item follows only a finger that moves, and the next drag aims from where the item is.</summary>
    IEnumerable<int> BringCarriedAlong()
    {
        if (carried == null) yield break;
        var at = pressed[DragFinger];
        MoveNow(DragFinger, at + Vector2.UnitY);
        yield return 1;
        MoveNow(DragFinger, at);
        foreach (var frame in For(CatchUpTime)) yield return frame;
    }

    IEnumerator<int> Drop()
    {
        if (carried == null) throw new FormatException("nothing is carried");
        carried = null;
        return Release(DragFinger);
    }

    /// <summary>Where the finger goes first, and for a goal with a name how far the item still is from it, in the world.</summary>
    static (Vector2 Goal, Func<Vector2>? WayLeft) ReadGoal(Target what, Vector2 from, Words words)
    {
        var how = words.Next("'to', 'onto' or 'by'");
        if (how == "by") return (from + new Vector2(words.Number("a way"), -words.Number("two numbers for a way")) / paper * Device.ScreenSize, null);
        if (how is not ("to" or "onto")) throw new FormatException($"'{how}' is none of 'to', 'onto' and 'by'");
        if (words.IsAtNumber) return (Pixel(words), null);
        var target = Target.Of(words.Next("a goal"));
        target.InWindow();
        Func<Vector2> wayLeft = how == "onto" && what.IsWholeItem && target.IsWholeItem
            ? () => ItemTouchPoint.WayOnto(what.Item!, target.Item!)
            : () => target.Middle - what.Middle;
        return (from + ToPixels(wayLeft()), () => target.Node.IsAlive() ? wayLeft() : Vector2.Zero);
    }

    static Vector2 ToPixels(Vector2 way) => way / Camera.Main!.View.Size * Device.ScreenSize;
}
