namespace Brambletown.Game;

/// <summary>
/// What all games on the <see cref="OperationDisplayerItem"/> share: "BtnBack", which leads to the menu, a part that follows the
/// finger, and a sparkle for whatever is done. Nobody counts, and a game that is finished stays as it is.
/// </summary>
public abstract class OperationGameComponent : OperationComponent
{
    /// <summary>So near to its place, a part slips in by itself.</summary>
    const float Snap = 0.1f;

    SlidingFinger finger;

    /// <summary>What the finger takes along.</summary>
    protected Node? held;

    public sealed override void TouchDown(TouchEventData touchEventData)
    {
        var part = displayer.PartAt(touchEventData);
        if (part?.Name == "BtnBack")
        {
            Sound(AudioConst.BTN_1);
            displayer.ChangeType(OperationDisplayerItem.Type.Main);
        }
        else if (part != null && Touch(part, touchEventData.curPos))
        {
            held = part;
            finger.Begin(touchEventData);
        }
    }

    public sealed override void TouchMove(TouchEventData touchEventData)
    {
        if (held != null && finger.IsIt(touchEventData)) Pull(held, finger.Step(touchEventData));
    }

    public sealed override void TouchUp(TouchEventData touchEventData)
    {
        if (held != null && finger.IsIt(touchEventData)) LetGo();
    }

    /// <summary>A finger comes down on a part, at that point of the world. True if it takes it along.</summary>
    protected abstract bool Touch(Node part, Vector2 point);

    /// <summary>Called in every frame while the finger holds it, with the way that it has come.</summary>
    protected virtual void Pull(Node part, Vector2 way) { }

    /// <summary>The finger lifts, or the part has come to its place.</summary>
    protected virtual void LetGo() => held = null;

    /// <summary>Takes a part along within its bounds. True once it has slipped into its place, where the finger loses it.</summary>
    protected bool PullHome(Node part, Vector2 way, Vector2 home, Vector2 least, Vector2 most)
    {
        var place = Vector2.Clamp(part.LocalPosition.XY + way, least, most);
        var isHome = MathF.Abs(place.X - home.X) <= Snap && MathF.Abs(place.Y - home.Y) <= Snap;
        part.SetLocalXY(isHome ? home : place);
        if (!isHome) return false;
        LetGo();
        Sound(AudioConst.EMBED);
        return true;
    }

    /// <summary>Something is done: a chime, and a sparkle at that point of the world, which ends with the game.</summary>
    protected internal void Complete(Vector3 point)
    {
        Sound(AudioConst.BLINK);
        var nearer = point with { Z = point.Z - ZAxisConst.ITEM_INSIDE_EFC };
        EffectManager.Instance.ShowEffect(EffectConst.BLINK_1, Node, Node.PointToLocal(nearer), lifeTime: 3);
    }

    /// <summary>Shows so many copies of a hidden child, each below another one of the children whose names begin like that.</summary>
    protected IEnumerable<Node> Deal(string demo, string under, int count)
    {
        var free = Node.Children.Where(child => child.Name.StartsWith(under)).ToList();
        for (; count > 0 && free.Count > 0; count--)
        {
            var place = Draw(free);
            var copy = Node.Find(demo)!.Copy(place);
            place.Active = copy.Active = true;
            yield return copy;
        }
    }

    /// <summary>One of a list by chance, which nobody else gets.</summary>
    static T Draw<T>(List<T> from)
    {
        var at = Chance.Range(0, from.Count);
        var drawn = from[at];
        from.RemoveAt(at);
        return drawn;
    }

    /// <summary>Gives each part an area of its own by chance, and tilts it.</summary>
    protected static void Scatter(IEnumerable<Node> parts, params (Vector2 Least, Vector2 Most)[] areas)
    {
        var free = areas.ToList();
        foreach (var part in parts)
        {
            PutInto(part, Draw(free));
            part.SetLocalRotationZ(Chance.Range(-45f, 45f));
        }
    }

    protected static void PutInto(Node part, (Vector2 Least, Vector2 Most) area) =>
        part.SetLocalXY(Chance.Range(area.Least.X, area.Most.X), Chance.Range(area.Least.Y, area.Most.Y));

    protected static void Sound(string name) => AudioManager.Instance.PlaySound(name);
}
