namespace Brambletown.Game;

/// <summary>
/// A door with an <see cref="EscalatorItem"/> attached to it: a tap opens and closes it, but it stays open while anybody is on
/// the escalator. The door is a flip-book on "Back", or a skeleton in it, so riders stand before it.
/// </summary>
[ScriptType(ItemScriptTypeConst.ESCALTOR_DOOR_A), Needs("Model/Open", "Model/Close")]
public class EscalatorDoorAItem : ContainerItem
{
    EscalatorItem? escalator;

    bool HasRiders => escalator is { childItems.Count: > 0 };

    public override void ResetState()
    {
        escalator = childItems.OfType<EscalatorItem>().FirstOrDefault();
        if (HasRiders) state = State.Open;
        base.ResetState();
    }

    public override void ChangeState()
    {
        if (IsShut || !HasRiders) base.ChangeState();
    }

    protected override QvAnimation? FindAnim() => AnimOn(backMask) ?? backMask?.GetChildren().Select(AnimOn).FirstOrDefault(found => found != null);
}
