/*
 * Shows one pose node at a time, chosen from drag state and parent: drag and parent changes and
 * resets all end in SetState, which needs the poses that Init collects.
 */
namespace Brambletown.Game;

/// <summary>An arrow or a dart: it lies about, flies while it is dragged, and sticks in a target at one of four slants.</summary>
[ScriptType(ItemScriptTypeConst.ARROW), Needs("Model/Normal", "Model/Drag", "Model/LU", "Model/LD", "Model/RU", "Model/RD")]
public class ArrowItem : BaseItem
{
    public enum State { Normal, Drag, LU, LD, RU, RD }

    Node[] poses = [];

    public State state { get; private set; }

    /// <summary>
    /// False without a parent, or when the parent has no list of place types.
    /// </summary>
    bool IsInTarget => parentItem?.itemData.canPlaceTypes?.Contains((short)PlaceTypeConst.ARROW) == true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // Enum order makes each state's number the index of its node.
        poses = [.. Enum.GetNames<State>().Select(name => Child(name))];
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    protected override void OnDragChange()
    {
        if (isDrag) SetState(State.Drag);
        else CheckState();
    }

    protected override void OnParentChange(bool updatePosition)
    {
        CheckState();
        if (!updatePosition && IsInTarget) Sound(AudioConst.ARROW_1);
    }

    public void SetState(State val)
    {
        state = val;
        for (var i = 0; i < poses.Length; i++) poses[i].Active = i == (int)val;
        FeelLike(poses[(int)val]);
    }

    /// <summary>
    /// LU is 2, so adding 0 to 3 gives LU to RD; each call in a target draws the slant anew.
    /// </summary>
    void CheckState() => SetState(IsInTarget ? State.LU + Chance.Range(0, 4) : State.Normal);
}
