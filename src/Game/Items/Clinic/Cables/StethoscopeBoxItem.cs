namespace Brambletown.Game;

/// <summary>
/// The case of a stethoscope. It opens while it is carried or held in a hand, and its stethoscope hangs out then. Put down, it
/// closes and has everything back inside.
/// </summary>
[ScriptType(ItemScriptTypeConst.STETHOSCOPE_BOX), Needs("Model/Fold", "Model/Unfold")]
public class StethoscopeBoxItem : BaseItem
{
    public enum State { None, Fold, Unfold }

    StethoscopeItem? stethoscope;

    public State state { get; private set; }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    protected override void OnDragChange() => CheckState();

    /// <summary>After loading, <see cref="ResetState"/> looks at it once everything is inside.</summary>
    protected override void OnParentChange(bool updatePosition)
    {
        if (!updatePosition && state != State.None) CheckState();
    }

    void CheckState() => SetState(isDrag || parentItem is CharacterItem ? State.Unfold : State.Fold);

    void SetState(State val)
    {
        if (val == state) return;
        state = val;
        FeelLike(ShowEither(val == State.Unfold, Child("Unfold"), Child("Fold")));
        if (val == State.Fold && stethoscope.IsAlive()) stethoscope.PutBackPlaceItemImmediately();
        SetChildsVisible(val == State.Unfold);
        if (val == State.Unfold) (childItems.Find(static child => child is RopeItem) as RopeItem)?.ResetJoint();
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is StethoscopeItem tool) stethoscope = tool;
        if (state == State.Fold) item!.SetVisible(false);
        return true;
    }
}
