namespace Brambletown.Game;

/// <summary>A coin ride: a seat on a "Spring" that moves for as long as anything is on it.</summary>
[Silent(Hook.DragSound), Needs("Model/SitPoint", "Model/Spring")]
public abstract class SpringRideItem : BaseItem
{
    public enum State { Static, Shake }

    (Node Part, Vector2 AtRest)[] seatParts = [];
    Node spring = null!;

    public State state { get; protected set; }

    /// <summary>Called in <c>Init</c>, with what moves besides "SitPoint" and "Front". Any of them may be missing.</summary>
    protected void FindSeat(params Node?[] parts)
    {
        spring = Child("Spring");
        seatParts = [.. parts.Append(Child("SitPoint")).Append(frontMask).OfType<Node>().Select(part => (part, part.LocalPosition.XY))];
    }

    protected void ShowSeat(Vector2 offset, float springScale)
    {
        spring.SetLocalScaleY(springScale);
        foreach (var (part, rest) in seatParts) part.SetLocalXY(rest + offset);
    }

    protected abstract void SetState(State val);

    void CheckState() => SetState(childItems.Count > 0 ? State.Shake : State.Static);

    public override void ResetState() => CheckState();

    protected override void OnChildrenChange() => CheckState();
}
