namespace Brambletown.Game;

/// <summary>
/// Elves who peep out and hide again: all skeletons with "Spine" in their names play forwards after one pause, and backwards
/// after the next. Chance decides how they are found.
/// </summary>
[ScriptType(ItemScriptTypeConst.PLAY_SPINE_B)]
public class PlaySpineBItem : RestlessItem
{
    readonly List<QvAnimation> anims = [];

    /// <summary>Open is the last pose. It changes when they set out.</summary>
    public StateEnum curState { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        curState = (StateEnum)Chance.Range(0, 2);
        Collect(Child(""));
        if (anims.Count == 0) LogBadData("no node of the model has \"Spine\" in its name");
        foreach (var anim in anims)
            if (curState == StateEnum.Open) anim.GotoLastFrame();
            else anim.GotoFirstFrame();
    }

    protected override void Stir()
    {
        foreach (var anim in anims)
        {
            Action? onComplete = anim == anims[0] ? OnCompleteCallBack : null;
            if (curState == StateEnum.Open) anim.PlayReversed(onComplete: onComplete);
            else anim.Play(onComplete: onComplete);
        }
        curState = curState == StateEnum.Open ? StateEnum.Close : StateEnum.Open;
    }

    void Collect(Node node)
    {
        if (node.Name.Contains("Spine", StringComparison.Ordinal)) anims.Add(new(node));
        foreach (var child in node.Children) Collect(child);
    }
}
