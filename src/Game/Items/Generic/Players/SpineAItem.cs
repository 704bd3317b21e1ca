namespace Brambletown.Game;

/// <summary>A ringmaster who bows to whoever comes in: the animation in "scriptParams" plays once, and its last pose stays.</summary>
[ScriptType(ItemScriptTypeConst.SPINE_A), Needs("Model/Spine")]
public class SpineAItem : BaseItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Child<SkeletalAnimation>("Spine").PlayAnim(Params.Text(), loop: false);
    }
}
