namespace Brambletown.Game;

/// <summary>A bed that tucks in whoever lies in it: its front shows "State1" while it is empty, and "State2" otherwise.</summary>
[ScriptType(ItemScriptTypeConst.BED_A), Needs("Model/Front/State1", "Model/Front/State2")]
public class BedAItem : BaseItem
{
    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    protected override void OnChildrenChange() => CheckState();

    void CheckState() => ShowEither(IsNull(), frontMask?.Find("State1"), frontMask?.Find("State2"));
}
