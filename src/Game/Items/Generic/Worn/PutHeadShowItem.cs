namespace Brambletown.Game;

/// <summary>A hat whose "Show" is seen only while somebody wears it.</summary>
[ScriptType(ItemScriptTypeConst.PUT_HEAD_SHOW)]
[Needs("Model/Show")]
public class PutHeadShowItem : BaseItem
{
    Node showTrans = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        showTrans = Child("Show");
        showTrans.Active = false;
    }

    protected override void OnParentChange(bool updatePosition) => showTrans.Active = attachType == AttachType.PutHead;
}
