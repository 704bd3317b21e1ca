namespace Brambletown.Game;

/// <summary>A cat that stirs in its sleep: after each pause it plays one of the animations that follow a "|" in "scriptParams".</summary>
[ScriptType(ItemScriptTypeConst.PLAY_SPINE_ITEM), Needs("Model/Spine")]
public class PlaySpineItem : RestlessItem
{
    QvAnimation anim = null!;
    string[] animNames = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child<SkeletalAnimation>("Spine"));
        anim.GotoFirstFrame();
        animNames = Params.Split('|').Piece(1).Names();
    }

    protected override void Stir() => anim.Play(Chance.Pick(animNames), OnCompleteCallBack);
}
